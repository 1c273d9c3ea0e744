#pragma once

#include "core/engine/boot/game_start.h"
#include "core/engine/utility/item_pairs.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class FriendPrivateSaveModel;
class FriendsManager;
class FriendsSocketRequest;
class GiftFromFriendUnitCloudComponent;
struct InputModel;
class IPlayerIdentity;

/// The building with which the friends feature begins. It shows how many gifts wait; a tap takes one, or opens the
/// friends' window when there is none.
///
/// The server counts the gifts that were taken and the player's state those that were paid, and it pays the
/// difference. So each is paid once, whichever answer is lost and whenever the game ends.
class BaseFriendGiftsUnitBehaviour : public BaseUnitBehaviour {
public:
    static constexpr auto Key = "FriendGifts";

    bool IsAnyGiftsFromFriends() const;
    void OnClick() override;

protected:
    static constexpr auto defaultRewardIdKey = "DefaultFriendGiftId";

    virtual std::string GetDefaultGiftTeplateId() = 0;
    /// For one gift, from `giftTemplateId`.
    virtual ItemPairs GetReward() = 0;

    void Init() override;
    void Setup() override;

    std::string giftTemplateId;

private:
    void CatchUp();
    void PayTakenGifts(Vec2 position);
    void TellSender(int userId);
    Task<> UpdateGiftsCountAsync();

    bool _isAwaitingAnswer = false;
    Ref<GiftFromFriendUnitCloudComponent> _cloud;
    GameStart _gameStart;
    Inject<FriendsManager> _friends;
    Inject<FriendsSocketRequest> _friendsSocketRequest;
    Inject<FriendPrivateSaveModel> _saved;
    Inject<BasePlayerModel> _player;
    Inject<IPlayerIdentity> _identity;
    Inject<InputModel> _input;
};

}  // namespace Ombrel::Engine
