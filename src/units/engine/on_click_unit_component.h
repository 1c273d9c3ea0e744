#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/component.h"
#include "kit/scene/motion/tween.h"
#include "map/engine/input/input_handler.h"

namespace Ombrel::Engine {

class UnitStateMachine;

/// Takes the taps on one view of a unit, and answers them with a little bounce. `UnitStateMachine::WireClicks` gives
/// one to each view; a template only needs its own for other values.
class OnClickUnitComponent : public Component, public ITouchable, public IClickable {
public:
    /// `anchor` is the object whose height decides between overlapping units.
    void Init(Engine::UnitStateMachine& stateMachine, SceneObject& anchor);
    void SetOnClickCallback(std::function<void()> callback) { _onClick = std::move(callback); }
    void SetOnTouchCallback(std::function<void()> callback) { _onTouch = std::move(callback); }

    void OnTouchDown() override;
    void OnClick() override;
    float GetY() const override;

    /// Null while the unit is in its pool.
    Engine::UnitStateMachine* UnitStateMachine() const { return _stateMachine.Get(); }

    /// One that is playing is not started again.
    void Bump();
    /// Brings the view to rest, for those who are about to change its scale.
    void EndBump() { _bump.Complete(); }

    bool MuteClicks = false;

private:
    float _bumpDuration = 0.6f;
    Ease _bumpEase = Ease::OutSine;
    Vec2 _largeUnitPunch{0, -0.1f};
    Vec2 _smallUnitPunch{0, -0.15f};
    int _vibrato = 6;
    float _elasticity = 6;

    std::function<void()> _onClick;
    std::function<void()> _onTouch;
    Ref<Engine::UnitStateMachine> _stateMachine;
    Ref<SceneObject> _anchor;
    Tween _bump;

    RECORD_FRIEND(OnClickUnitComponent);
};
RECORD(OnClickUnitComponent, _bumpDuration, _bumpEase, _largeUnitPunch, _smallUnitPunch, _vibrato, _elasticity)

}  // namespace Ombrel::Engine
