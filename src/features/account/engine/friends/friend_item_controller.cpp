/*
 * Puts rows of the friends' window on reusable cards and turns presses on them into the rows'
 * actions. The model announces its rows, LayOut takes enough cards from the pool, Fill adds what
 * the tab allows, and Setup shows the result. A change of one player goes straight to Fill for
 * that player's card. ShowList has to come before HideList, which uses the cards it was given.
 */
#include "features/account/engine/friends/friend_item_controller.h"

#include "assets/engine/pictures/i_picture_delivery_service.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/utility/lists.h"
#include "flow/engine/commands/location_commands.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/friends/friends_private_model.h"
#include "ui/components/engine/buttons/disabled_button_component.h"

namespace Ombrel::Engine {
namespace {

constexpr int LevelsPerTownPicture = 4;
constexpr auto DefaultAvatar = "default_avatar";

}  // namespace

COMPONENT(FriendItemController)

// ---- A card

void FriendItemController::OnCreate() {
    // Buttons are wired once for the card's whole life. The pointer to member is resolved at the
    // press, so the same wiring serves whichever row the card holds then.
    const auto wire = [this](Button& button, FriendRow::Action FriendRow::* action) {
        Keep(button.Clicked.On([this, action] {
            // A copy, since the deed may give this card another row.
            if (const FriendRow::Action deed = _row.*action) deed();
        }));
    };
    wire(*_inviteButton, &FriendRow::OnInviteButtonClick);
    wire(*_sendButton, &FriendRow::OnSendButtonClick);
    wire(*_acceptButton, &FriendRow::OnAcceptButtonClick);
    wire(*_removeButton, &FriendRow::OnRemoveButtonClick);
    wire(*_requestHelpDeclineButton, &FriendRow::OnDeclineHelpRequest);
    for (const Ref<Button>& button : {_visitButton, _requestHelpButton}) Keep(button->Clicked.On([this] { Visit(); }));

    _sendButton->Object().Get<DisabledButtonComponent>()->SetActionOnClick(
        [this] { _signals->Fire(ShotFlyTextSignal{"friends:no_gifts_left", _sendButton->Object().WorldPosition()}); });
}

void FriendItemController::OnEnable() {
    if (_friends.TryGet()) KeepWhileRunning(_friends->GiftsAmountChanged.On([this] { ShowAllowance(); }));
}

void FriendItemController::Setup(FriendRow row) {
    _row = std::move(row);
    Object().SetName(Format("Friend{0}", _row.Id));
    _nameText->SetRich(false);
    _nameText->SetText(_row.Name);
    _levelText->SetText(std::to_string(_row.Level));
    // Integer division moves to the next picture every 4 levels: levels 1 to 3 give index 0, level
    // 4 gives 1, level 9 gives 2.
    _town->SetSprite(GetCorrectItemFromIndex(_townPictures, _row.Level / LevelsPerTownPicture));
    _giftSent->SetActive(_row.IsShowSentGift);
    _requestSent->SetActive(_row.IsShowRequestSent);

    _inviteButton->Object().SetActive(_row.OnInviteButtonClick != nullptr);
    _acceptButton->Object().SetActive(_row.OnAcceptButtonClick != nullptr);
    // For a bot the button stays hidden even if the tab has set an action.
    _sendButton->Object().SetActive(_row.OnSendButtonClick && !_row.IsBot);
    _removeButton->Object().SetActive(_row.OnRemoveButtonClick && !_row.IsBot);
    _requestHelpDeclineButton->Object().SetActive(_row.OnDeclineHelpRequest != nullptr);
    _requestHelpButton->Object().SetActive(_row.IsShowHelpVisit);
    ShowAllowance();
    ShowAvatar();
    OnFriendItemDataChange.Fire();
}

void FriendItemController::ShowAllowance() {
    // What is enabled here is the look of a disabled button, so the test is the reverse of what
    // one expects: with 0 gifts left it is on, with 1 or more it is off.
    _sendButton->Object().Get<DisabledButtonComponent>()->SetEnabled(_friends->GiftsAmount() < 1);
}

void FriendItemController::ShowAvatar() {
    // Shown first, so that a reused card does not keep the previous player's face until the new
    // picture arrives.
    _portrait->SetSprite(_pictures->GetSpriteFromQuery(DefaultAvatar));
    // The picture may come late, when the card is gone or has another row. It is dropped unless
    // the card still exists and its avatar is still the one that was asked for.
    _pictures->SetSpriteCallbackWithQuery(_row.Avatar, [self = Ref(this)](SpriteRef picture, const std::string& query) {
        if (self && picture && self->_row.Avatar == query) self->_portrait->SetSprite(std::move(picture));
    });
}

void FriendItemController::Visit() {
    if (const FriendRow::Action visit = _row.OnVisitButtonClick) visit();
    OnVisitEvent.Fire();
}

// ---- A list

void BaseFriendsListController::ShowList(FriendsWindowModel& model, Cards& cards) {
    _cards = &cards;
    _whileShown += model.OnDataChanged.On([this, &model] { LayOut(model.Data()); });
    _whileShown += model.OnItemChanged.On([this](const FriendRow& row) {
        for (const Ref<FriendItemController>& card : _shown)
            if (card->FriendItemData().Id == row.Id) Fill(*card, row);
    });
    // Comes last, since it fires OnDataChanged at once and that event does the first layout.
    model.SelectTab(_tabType);
}

void BaseFriendsListController::HideList() {
    _whileShown.Clear();
    _shown.clear();
    // The cards keep rows whose actions point to this list, so they are switched off before the
    // list can be destroyed.
    _cards->DeactivateAll();
}

// Works on a copy, so rows added by the tab neither reach the model nor pile up with each layout.
void BaseFriendsListController::LayOut(std::vector<FriendRow> rows) {
    FuncOnShowList(rows);
    _shown = _cards->GetPoolCollectionWithCount(static_cast<int>(rows.size()));
    // Cards that stay are not switched off in between, which would end a press on one of them.
    for (std::size_t index = 0; const Ref<FriendItemController>& card : _cards->GetCollection()) {
        // With 3 rows and 5 cards the first three are shown and filled; the index then stays at 3
        // and the other two go off.
        card->Object().SetActive(index < rows.size());
        if (index < rows.size()) Fill(*card, std::move(rows[index++]));
    }
}

void BaseFriendsListController::Fill(FriendItemController& card, FriendRow row) {
    row.GameEventAlertKey = _gameEventAlertKey;
    OnSetupItem(row);
    // The host is copied after OnSetupItem, so what the tab has set, such as LookAt, goes along
    // with the visit.
    row.OnVisitButtonClick = [this, host = FriendItemData(row)] {
        _signals->Fire(RegisterCommandSignal{std::make_shared<VisitFriendCommand>(host)});
    };
    card.Setup(std::move(row));
}

}  // namespace Ombrel::Engine
