#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/motion/tween.h"
#include "map/engine/input/input_handler.h"
#include "units/engine/clouds/resize_component.h"

namespace Ombrel::Engine {

class TownEditing;
class UnitStateMachine;

/// The bubble above a unit. A behaviour gets it with `GetCloudAsync`, fills it and calls `Enable`.
class BaseCloudUnitComponent : public ResizeComponent, public IClickable {
public:
    /// For a unit, or for any other object; with `takesLayer` the cloud goes onto that object's layer.
    void Init(Engine::UnitStateMachine& stateMachine, Vec2 worldPosition, SceneObject& parent);
    void Init(SceneObject& target, Vec2 worldPosition, SceneObject& parent, bool takesLayer);

    /// Null for the cloud of a plain object.
    Engine::UnitStateMachine* UnitStateMachine() const { return _stateMachine.Get(); }

    /// Pops up, also out of a closing. Over a hidden unit it stays out of sight until the unit is shown.
    virtual void Enable();
    /// Shrinks away. `onClosed` is not called when the cloud is enabled again first.
    virtual void Disable(std::function<void()> onClosed);
    /// As above; one that is not open is just switched off.
    void Disable();

    /// An open cloud goes out of sight and comes back, without any motion. `isForced` opens it first.
    virtual void Hide();
    virtual void Show(bool isForced = false);

    /// Moves the town as far as it takes for the HUD to leave the open bubble free.
    void BringIntoView();

    /// While the town is rearranged, a tap on the bubble is one on its unit.
    void OnClick() final;
    float GetY() const override;

    void Release() final;

    std::function<void()> OnClickEvent;

protected:
    /// A tap in free play.
    virtual void OnTapped();

    /// The cloud goes back to its pool.
    virtual void OnReleased() {}

    /// Shrinks away, calls `change` and pops up again, and counts as open all the while.
    void Reopen(std::function<void()> change);

    Inject<SignalBus> _signals;

private:
    /// While the town is rearranged, what stands behind the bubble can be seen through it.
    void OnUpdate() override;

    enum class Phase { Closed, Open, Closing };

    bool IsTownRearranged() const;
    bool IsUnitHidden() const;
    void PlayOpening();
    void AnimateScale(Vec2 scale, float seconds, const Curve& curve, std::function<void()> onEnd);

    /// Added to its unit's height when a tap has to choose.
    int offsetGetY = 0;

    Inject<TownEditing> _editing;
    Ref<Engine::UnitStateMachine> _stateMachine;
    Ref<SceneObject> _target;
    Phase _phase = Phase::Closed;
    bool _isVeiled = false;
    Tween _scaling;

    RECORD_FRIEND(BaseCloudUnitComponent);
};
RECORD_DERIVED(BaseCloudUnitComponent, ResizeComponent, offsetGetY)

}  // namespace Ombrel::Engine
