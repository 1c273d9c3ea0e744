#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class FriendDigTreasureIndicatorController;
class IFriendsManager;
class IFriendsTreasureManager;
class IRewardTemplateProvider;
class LocationManager;
class TimeConvertUtil;
class TimeManager;
class TilemapGridService;
class UnitComponentsPool;

struct FriendTreasureSettings : BaseSettingsScheme {
    /// A tap does something else here already, so that it cannot explain the digging.
    bool HasOwnTap = false;
};
RECORD_DERIVED(FriendTreasureSettings, BaseSettingsScheme, HasOwnTap)

/// A place in a friend's town at which the player digs by pressing and holding.
class FriendTreasureUnitBehaviour : public TypedUnitBehaviour<FriendTreasureSettings> {
public:
    static constexpr auto Key = "FriendTreasure";

    bool IsAllowedInputState(InputGameState state) const override {
        return HasFlag(state, InputGameState::MapOverview);
    }
    void OnTouchDown() override;
    void OnClick() override;

protected:
    void Release() override { EndPress(); }

private:
    Task<> PressAsync();
    void EndPress();
    void Dig();
    int OwnerId() const;
    bool MayDig() const;

    Inject<IFriendsTreasureManager> _treasure;
    Inject<IFriendsManager> _friends;
    Inject<UnitComponentsPool> _pool;
    Inject<TilemapGridService> _grid;
    Inject<IRewardTemplateProvider> _rewards;
    Inject<LocationManager> _locations;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _durations;

    bool _isPressed = false;
    Subscriptions _whilePressed;
    Ref<FriendDigTreasureIndicatorController> _indicatorComponent;
};

}  // namespace Ombrel::Engine
