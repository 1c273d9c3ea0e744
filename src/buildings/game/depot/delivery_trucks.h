// The depot's trucks as the town shows them. Nothing here changes what the depot saves.
#pragma once

#include "kit/animation/state_animator.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
class AmbientRandom;
class CarCitizenController;
class ICityActor;
class UnitController;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// A truck in its bay. Its chart has the flag "Show" and the states "Shown" and "Hidden".
class DeliveryUnitTruck : public Component {
public:
    /// Each may be empty.
    std::function<void()> OnShowComplete, OnHideComplete;

    void Show(bool isImmediate) { SetShown(true, isImmediate); }
    void Hide(bool isImmediate) { SetShown(false, isImmediate); }

    /// For the cues at the ends of its clips.
    void ShowAnimationComplete();
    void HideAnimationComplete();

private:
    void OnEnable() override;
    void SetShown(bool isShown, bool isImmediate);

    Ref<StateAnimator> animator;
    bool _isShown = false;

    RECORD_FRIEND(DeliveryUnitTruck);
};
RECORD(DeliveryUnitTruck, animator)

/// For each line the truck in its bay and the one on the road. A line without a bay has neither, and in a town without
/// an exit the trucks only come and go in their bays.
class DeliveryTrucks {
public:
    /// `owner` holds this object.
    void Initialize(Component& owner, UnitController& depot);
    /// Leaves the bays empty and the roads clear.
    void Release();

    /// Shows the truck in its bay and takes it off the road, or else empties the bay.
    void Actualize(int line, bool isAtHome);
    /// Leaves its bay, and then drives out of town.
    void Depart(int line);
    /// Drives in from an exit, and then shows in its bay.
    void DriveIn(int line);
    bool IsOnRoad(int line) const { return HasBay(line) && _bays[line].OnRoad; }

    static Vec2Int LoadingPoint(Vec2Int depotCell, bool isFlipped, int line);

private:
    struct Bay {
        Ref<DeliveryUnitTruck> Truck;
        Ref<ICityActor> OnRoad;
        /// Tells a truck that is still being made that it is no longer wanted.
        int Journey = 0;
    };

    bool HasBay(int line) const { return line < std::ssize(_bays) && _bays[line].Truck; }
    void FinishPendingDeparture(int line);
    void Drive(int line, bool isComingBack);
    void RemoveFromRoad(int line);

    Ref<Component> _owner;
    UnitController* _depot = nullptr;
    std::vector<Bay> _bays;
    Inject<SignalBus> _signals;
    Inject<UnitsManager> _units;
    Inject<CarCitizenController> _traffic;
    Inject<AmbientRandom> _random;
};

}  // namespace Ombrel::Tuppet
