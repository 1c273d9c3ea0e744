#pragma once

#include "kit/base/wiring/inject.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Engine {

class UnitComponentsPool;
class UnitController;

/// Marks where the cloud of a unit stands, for those who point at it.
class CloudPointHelper : public Component {
public:
    Vec2 Position() const { return Object().WorldPosition(); }
    void SetPosition(Vec2 position) { Object().SetWorldPosition(position); }
};

/// A construction that is packed in a box, above which its cloud belongs.
class IBoxedConstruction {
public:
    virtual bool IsBoxComponentExists() const = 0;
    virtual Vec2 BoxComponentCloudPosition() const = 0;

protected:
    ~IBoxedConstruction() = default;
};

/// Keeps the one cloud of a unit, or of any other object: fetches it, places it and passes its taps on. It is a member
/// of its owner, who calls `Release` before letting it go.
class CloudUnitHelper {
public:
    explicit CloudUnitHelper(UnitController& unit);
    explicit CloudUnitHelper(SceneObject& target) : _target(target) {}
    CloudUnitHelper(const CloudUnitHelper&) = delete;

    /// A cloud of another key goes back to its pool first. Null when the key has no template, which is logged.
    Task<Ref<BaseCloudUnitComponent>> GetCloudAsync(std::string key);
    BaseCloudUnitComponent* CurrentCloud() const { return _cloud.Get(); }

    /// A listener hears the present cloud's taps for as long as it lives. Each has one callback: its last.
    void SetClickListener(Ref<Referable> listener, std::function<void()> onClick);

    /// The one that the template has, or a new one.
    CloudPointHelper& CloudPoint();
    /// Above the unit's picture; lower for a building site and for land that is being opened.
    Vec2 CalculateCloudPosition() const;
    void UpdateCloudPosition(std::optional<Vec2> worldPosition = {});

    /// Whether the cloud moves when its unit is turned, as it does unless told.
    void SetFlipableCloud(bool isFlipable) { _isFlipable = isFlipable; }

    /// Sends the cloud back to its pool, and forgets the listeners.
    void ReleaseCloud();
    /// Also removes the cloud point that it made.
    void Release();

private:
    struct Listener {
        Ref<Referable> Owner;
        std::function<void()> OnClick;
    };

    void TellListeners();

    Inject<UnitComponentsPool> _pool;
    Ref<UnitController> _unit;
    Ref<SceneObject> _target;
    Ref<CloudPointHelper> _cloudPoint;
    Ref<SceneObject> _ownCloudPoint;
    Ref<BaseCloudUnitComponent> _cloud;
    std::vector<Listener> _listeners;
    bool _isFlipable = true;
    Subscription _flipped;
};

}  // namespace Ombrel::Engine
