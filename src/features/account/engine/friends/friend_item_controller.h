// The cards of the friends' window, and the base of the lists that fill them.
#pragma once

#include "core/engine/views/pool_repository_controller.h"
#include "features/account/engine/friends/friends_window_model.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class FriendsPrivateModel;
class FriendsSocketRequest;
class IPictureDeliveryService;

/// One card. It takes the name "Friend" and the player's id, by which tutorials find it.
class FriendItemController : public Component {
public:
    void Setup(FriendRow row);
    const FriendRow& FriendItemData() const { return _row; }

    Event<> OnFriendItemDataChange;
    Event<> OnVisitEvent;

private:
    void OnCreate() override;
    void OnEnable() override;
    void Visit();
    void ShowAllowance();
    void ShowAvatar();

    Ref<Label> _nameText, _levelText;
    Ref<Image> _portrait, _town;
    /// By rising level, a picture for every few levels.
    std::vector<SpriteRef> _townPictures;
    Ref<SceneObject> _giftSent, _requestSent;
    Ref<Button> _inviteButton, _sendButton, _acceptButton, _removeButton, _visitButton, _requestHelpButton,
        _requestHelpDeclineButton;

    FriendRow _row;
    Inject<FriendsPrivateModel> _friends;
    Inject<IPictureDeliveryService> _pictures;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(FriendItemController);
};
RECORD(FriendItemController, _nameText, _levelText, _portrait, _town, _townPictures, _giftSent, _requestSent,
       _inviteButton, _sendButton, _acceptButton, _removeButton, _visitButton, _requestHelpButton,
       _requestHelpDeclineButton)

/// One tab, for as long as it is shown. All tabs share the model and the cards.
class BaseFriendsListController {
public:
    using Cards = PoolRepositoryController<FriendItemController>;

    virtual ~BaseFriendsListController() = default;

    void ShowList(FriendsWindowModel& model, Cards& cards);
    void HideList();

protected:
    BaseFriendsListController(FriendsTabType tab, std::string alertKey)
        : _tabType(tab), _gameEventAlertKey(std::move(alertKey)) {}

    /// May add rows.
    virtual void FuncOnShowList(std::vector<FriendRow>& /*rows*/) {}
    /// Gives the row the deeds of this tab; each can be visited anyway.
    virtual void OnSetupItem(FriendRow& /*row*/) {}

    Inject<FriendsSocketRequest> _requests;

private:
    void LayOut(std::vector<FriendRow> rows);
    void Fill(FriendItemController& card, FriendRow row);

    FriendsTabType _tabType;
    std::string _gameEventAlertKey;
    Cards* _cards = nullptr;
    std::vector<Ref<FriendItemController>> _shown;
    Subscriptions _whileShown;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
