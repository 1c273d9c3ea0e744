#pragma once

#include "core/engine/signals/map_signals.h"
#include "kit/base/wiring/event.h"
#include "units/engine/locations/friend_item_data.h"

namespace Ombrel::Engine {

/// Remembers whose town is shown. While a visit loads, the data is already the new friend's and the mode still the
/// old one. Only the location manager changes it.
class LocationFriendChooseController {
public:
    Event<> OnFriendItemDataInGuestChanged;
    Event<LocationMode> OnUpdateStateLocation;

    /// Of the last visit, also after going home; null before the first.
    const std::shared_ptr<FriendItemData>& GetFriendItemData() const { return _currentFriendItemData; }
    LocationMode GetCurrentLocationMode() const { return _mode; }
    bool IsHomeLocation() const { return _mode == LocationMode::Home; }

    /// -1 at home.
    int GetPlayerId() const { return IsHomeLocation() || !_currentFriendItemData ? -1 : _currentFriendItemData->Id; }
    bool IsValidToChangeId(int requestId) const { return requestId != GetPlayerId(); }

    void SetFriendItemData(std::shared_ptr<FriendItemData> data);
    void SetReturnToHomeLocation();
    void SetUpdateLocationState(const LocationLoadedSignal& signal);

private:
    std::shared_ptr<FriendItemData> _currentFriendItemData;
    LocationMode _mode = LocationMode::Home;
};

}  // namespace Ombrel::Engine
