/*
 * Looks up the help request of one line and carries it between the player, the server and the
 * depot. Attach must come first, since the lookups read the depot and the line it stores. At home
 * Ask, Withdraw and Receive change the player's own requests, while in a friend's town Send offers
 * goods for the owner's request. Receive and Send share one flag, so a second call is dropped
 * while an answer is awaited.
 */
#include "features/trade/game/depot/depot_line_help.h"

#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/game/halvyn_game_events.h"
#include "flow/engine/friends/friend_services.h"
#include "state/engine/friends/friend_private_save_model.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/player_identity.h"
#include "state/game/player_model.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Tuppet {

void DepotLineHelp::Attach(DeliveryUnitBehaviour& depot, int line) {
    _depot = depot;
    _line = line;
}

bool DepotLineHelp::HasFriendsToAsk() const { return _depot->IsHome() && _friendsManager->Ready(); }

std::optional<ProfileHelpSchema> DepotLineHelp::Request() const {
    const bool isHome = _depot->IsHome();
    if (isHome && !HasFriendsToAsk()) return std::nullopt;
    const ProfileHelpSchema place{
        .InstanceId = _depot->GetUnitIndex(), .LocationId = _locations->CurrentLocation(), .Index = _line};
    // The list read in a friend's town holds requests from others too, so the owner must match and
    // the depot must agree to show it. At home the place alone decides.
    for (const ProfileHelpSchema& request : isHome ? _friends->Data().Help : _friends->HelpCollection())
        if (request.IsForSamePlace(place) &&
            (isHome || (request.RequestingUserId == _locations->LocationOwnerId() && _depot->Shows(request))))
            return request;
    return std::nullopt;
}

// A line has one request, so if it is for box 3, asking about box 1 gives nothing.
std::optional<ProfileHelpSchema> DepotLineHelp::RequestFor(int box) const {
    std::optional<ProfileHelpSchema> request = Request();
    const Value* asked = request ? request->UnitData.Find(DeliveryFriends::BoxKey) : nullptr;
    return asked && *asked == Value(box) ? request : std::nullopt;
}

std::string DepotLineHelp::AvatarOf(int userId) const {
    // Sender 0 means that nobody else is named, so the player's own picture is used. An id without
    // a profile gives an empty string.
    if (userId == 0 || userId == _identity->UserId()) return _player->Avatar();
    const ProfileSchema* profile = _friends->Profiles().Find(userId);
    return profile ? profile->Avatar : std::string();
}

bool DepotLineHelp::CanAsk() const {
    const auto& order = _depot->DeliveryActorParams().at(_line).OrderData;
    // A received request is forgotten, so Request alone would allow a second one. The
    // LoadedByFriend box is what still tells that this order has had its help.
    return HasFriendsToAsk() && !Request() && order && !order->Has(OrderState::LoadedByFriend);
}

// If box 2 has asked, box 0 gets the text about one crate a trip. Box 2 gets the one about making
// friends when the list is empty, and otherwise the one that says they were asked.
std::string DepotLineHelp::WhyNotAskKey(int box) const {
    if (!RequestFor(box)) return "delivery:one_crate_a_trip";
    return _friends->Data().Friends.empty() ? "delivery:make_friends" : "delivery:friends_asked";
}

void DepotLineHelp::Ask(int box, std::function<void()> onRefused) {
    ProfileHelpSchema request{.RequestingUserId = _identity->UserId(),
                              .InstanceId = _depot->GetUnitIndex(),
                              .LocationId = _locations->CurrentLocation(),
                              .Index = _line};
    request.UnitData.Set(DeliveryFriends::BoxKey, box);
    request.UnitData.Set(DeliveryFriends::OrderKey, _depot->DeliveryActorParams().at(_line).OrderData->Id);
    // The list and the depot are changed before the server answers. A refusal takes both back,
    // through Forget and OnRequestHelpFailed.
    _friends->OwnHelpRequests().push_back(request);
    _depot->OnRequestHelp(_line, box);

    // Built now, while the depot is sure to exist, because the answer may come after it is gone.
    const auto asked = GameEventSignal(HalvynGameEvents::delivery_help_request).Add(EventParams::ID, _depot->UnitId());
    _server->RequestHelp(request, [=, this, self = Ref(this), depot = _depot](bool isAccepted) {
        if (!self) return;
        if (isAccepted) return void(_signals->Fire(GameEventSignal(asked)));
        Forget(request);
        if (!depot) return;
        depot->OnRequestHelpFailed(_line, box);
        onRefused();
    });
}

void DepotLineHelp::Withdraw(int box) {
    const std::optional<ProfileHelpSchema> request = RequestFor(box);
    if (!request) return;
    Forget(*request);
    // The request is a copy, so it can still be sent after Forget has erased the listed one.
    _server->RejectHelp(*request);
}

void DepotLineHelp::Receive(int box, std::function<void()> onReceived) {
    const std::optional<ProfileHelpSchema> request = RequestFor(box);
    // The order of the two tests matters. Without a request the flag is not touched; if it were
    // set first, no answer would come to clear it, and later help would be blocked.
    if (!request || std::exchange(_isAwaitingAnswer, true)) return;
    _server->ReceiveHelp(*request, [=, this, self = Ref(this), depot = _depot](bool isAccepted) {
        if (!self) return;
        _isAwaitingAnswer = false;
        if (!isAccepted) return Log::Error("Cannot recieve help from friend!!!");
        // Forgotten before onReceived runs, so that a redraw goes by the order and not by a
        // request already used up.
        Forget(*request);
        if (!depot) return;
        depot->OnHelpReceived(_line, box, request->SendingUserId);
        onReceived();
    });
}

bool DepotLineHelp::NeedsAnswer() const {
    return !_depot->IsHome() && _locations->LocationOwnerId() != FriendsPrivateModel::BotUserId;
}

void DepotLineHelp::Send(int box, bool usesTicket, std::function<void()> onAccepted) {
    const std::optional<ProfileHelpSchema> request = Request();
    if (!request) return Log::Error("Cant find help schema for send help");
    if (std::exchange(_isAwaitingAnswer, true)) return;
    // Written before the call, so that the price and the pay are on record even if the answer is
    // not heard here.
    _saved->SetUnsettled(
        {_friends->Data().HelpsGiven, _depot->PriceOf(_line, box, usesTicket), _depot->PayFor(_line, box)});
    _server->SendHelp(*request, [self = Ref(this), depot = _depot, onAccepted](bool isAccepted) {
        if (!self) return;
        self->_isAwaitingAnswer = false;
        if (!isAccepted || !depot) return;
        // Cleared just before onAccepted, which settles the help itself. Left in place, the same
        // help could be settled twice.
        self->_saved->SetUnsettled({});
        onAccepted();
    });
}

void DepotLineHelp::Forget(const ProfileHelpSchema& request) {
    // Matches by place and not by box, which is enough because a line has one request at a time.
    std::erase_if(_friends->OwnHelpRequests(), [&](const auto& own) { return own.IsForSamePlace(request); });
}

}  // namespace Ombrel::Tuppet
