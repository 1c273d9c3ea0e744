/*
 * Holds the visited friend and the location mode, and fires an event after a new value is stored.
 */
#include "units/engine/locations/location_friend_choose_controller.h"

namespace Ombrel::Engine {

void LocationFriendChooseController::SetFriendItemData(std::shared_ptr<FriendItemData> data) {
    _currentFriendItemData = std::move(data);
    OnFriendItemDataInGuestChanged.Fire();
}

void LocationFriendChooseController::SetReturnToHomeLocation() {
    // Set before the event fires, so a listener that asks for the mode already sees Home.
    _mode = LocationMode::Home;
    SetFriendItemData(nullptr);
}

void LocationFriendChooseController::SetUpdateLocationState(const LocationLoadedSignal& signal) {
    _mode = signal.LocationMode;
    OnUpdateStateLocation.Fire(_mode);
}

}  // namespace Ombrel::Engine
