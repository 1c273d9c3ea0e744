/*
 * Keeps a depot's help requests in step with the friends' data, and runs the daily order of the
 * built-in friend. `Actualize` has to come first: it stores the depot, subscribes to updates and
 * starts two tasks, one that checks the built-in friend's order and one that reloads a visited
 * town until its open requests are on show. At home, `Settle` compares received and requested help
 * with the boxes of each line, and `TellOfHelp` brings the alerts into line. `Release` ends the
 * subscriptions and both tasks.
 */
#include "buildings/game/depot/delivery_friends.h"

#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/game/halvyn_game_events.h"
#include "economy/engine/orders/order_manager.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/engine/friends/friend_services.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/stage.h"
#include "net/engine/socket/socket_service.h"
#include "state/engine/friends/friend_private_save_model.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/bot_private_model.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/locations/location_provider.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int BotId = FriendsPrivateModel::BotUserId;
constexpr double SecondsBeforeBotCheck = 10;
constexpr double SecondsBeforeNextLook = 2;
constexpr auto HelpedAlert = "port_helped";

// Such a box is still to be filled, whether or not help has been asked for it.
bool IsOpen(OrderState box) { return box == OrderState::WaitLoad || box == OrderState::NeedHelp; }

}  // namespace

void DeliveryFriends::Actualize(DeliveryUnitBehaviour& depot) {
    // Drops the subscriptions and tasks of an earlier call, so that a second one does not handle
    // each signal twice.
    Release();
    _depot = &depot;
    IsAtBots() ? ShowBotLine() : void(_botCheck.Start(CheckBotLater()));
    _subscriptions += _signals->On<OnLocalMidnightSignal>([this] {
        if (!IsAtBots()) _botCheck.Start(CheckBotLater());
    });
    _subscriptions += _manager->OnUpdateState.On([this] { Settle(); });
    _subscriptions += _gameStart.Then([this] { Settle(); });
    _subscriptions += _friends->OnHelpListChanged.On([this] {
        TellOfHelp();
        // The running task is dropped, so that there is one loop and its waits begin at 2 seconds
        // again.
        _following.Clear();
        _following.Start(FollowOwner());
    });
    _following.Start(FollowOwner());
}

void DeliveryFriends::Release() {
    _subscriptions.Clear();
    _botCheck.Clear();
    _following.Clear();
}

bool DeliveryFriends::IsAtBots() const { return _locations->LocationOwnerId() == BotId; }

// ---- In a friend's town

bool DeliveryFriends::IsOwnerCalling(bool isShown) const {
    if (!_depot || _depot->IsHome()) return false;
    return std::ranges::any_of(_friends->HelpCollection(), [&](const ProfileHelpSchema& request) {
        // A sender of 0 means that nobody has answered the request yet.
        if (request.RequestingUserId != _locations->LocationOwnerId() || request.SendingUserId != 0) return false;
        // The built-in friend's request counts as shown, so `FollowOwner` never reloads his town.
        // For others, passing the request's own index makes `IsForLine` compare only the unit and
        // the location.
        return IsAtBots() ? isShown : IsForLine(request, request.Index) && _depot->Shows(request) == isShown;
    });
}

// While somebody visits him, the owner sends the truck, and calls for a crate of its next order. The server hears of
// that order seconds after the call.
Task<> DeliveryFriends::FollowOwner() {
    // Waits 2, 3, then 4.5 seconds and so on, and ends when no unanswered request of the owner is
    // missing from the depot on the screen.
    for (double wait = SecondsBeforeNextLook; IsOwnerCalling(false); wait *= 1.5) {
        co_await Delay(wait);
        const LocationModels town =
            co_await _towns->LoadUserLocationModels(_locations->LocationOwnerId(), _locations->CurrentLocation(), true);
        if (const auto depot = town.Units->Get(_depot->GetUnitIndex())) _depot->FollowOwner(*depot);
    }
}

// ---- The built-in friend

bool DeliveryFriends::IsBotOrderCurrent() const {
    return _bot->OrderData() && _bot->OrderData()->Count() > 0 &&
           !_bot->NextBotOrderTime().IsDue(_time->LocalTime(), TimeManager::LongestWaitForMidnight);
}

Task<> DeliveryFriends::CheckBotLater() {
    co_await Delay(SecondsBeforeBotCheck);
    // A new order asks for help by itself in `MakeBotOrder`. A current one is asked for again only
    // while its first box, the one left to the player, is open.
    if (!IsBotOrderCurrent()) co_return void(MakeBotOrder());
    if (IsOpen(_bot->OrderData()->State.front())) AskForBot();
}

void DeliveryFriends::ShowBotLine() {
    if (!IsBotOrderCurrent() && !MakeBotOrder()) return;
    _depot->SetActorData(0, {.State = DeliveryActorState::WaitForSend, .OrderData = _bot->OrderData()});
}

// Orders are drawn from what the town on the screen can make, which during a visit is not the player's.
ItemPairs DeliveryFriends::DrawBotGoods() {
    const auto drawn =
        _depot->IsHome() ? _orders->NewOrder(_depot->Settings().OrdersType, _depot->GetUnitIndex(), false) : nullptr;
    if (!drawn)
        return _bot->OrderData() ? _bot->OrderData()->Required : ItemPairs{{"wheat", 3}, {"carrot", 1}, {"corn", 2}};
    // Only the goods are wanted, so the drawn order is taken out of the order manager again.
    _orders->RemoveOrder(drawn);
    return drawn->Required;
}

bool DeliveryFriends::MakeBotOrder() {
    // A depot that is not open gives no goods, and so no order; `ShowBotLine` then leaves the line
    // as it is.
    ItemPairs goods = _depot->IsOpen() ? DrawBotGoods() : ItemPairs();
    if (goods.empty()) return false;

    // The first box is the one left open, so shuffling decides which goods the player is asked
    // for. Of wheat, carrot and corn, one stays open and two count as loaded.
    _random->Shuffle(goods);
    DeliveryOrderData order{.Required = goods,
                            .Loaded = std::vector(goods.size(), true),
                            .PrepareReward = std::vector(goods.size(), ItemPairs{{"xp", 10}}),
                            .State = std::vector(goods.size(), OrderState::Loaded)};
    order.AfterReading();
    order.Loaded.front() = false;
    order.State.front() = OrderState::NeedHelp;
    _bot->SetOrderData(std::make_shared<DeliveryOrderData>(std::move(order)));
    _bot->SetState(DeliveryActorState::WaitForSend);
    // The order lasts until the next local midnight, after which `IsBotOrderCurrent` lets a new
    // one be made.
    _bot->SetNextBotOrderTime(_time->LocalNextMidnight());
    AskForBot();
    return true;
}

void DeliveryFriends::AskForBot() {
    _friends->AddHelpRequest({.RequestingUserId = BotId});
    _signals->Fire(LastingAlert({BaseGameEvents::NewFriendsAlert, BaseGameEvents::HelpAsked, std::to_string(BotId)}));
}

// ---- After lost answers

void DeliveryFriends::Settle() {
    if (!_manager->Ready() || !_gameStart.HasCome()) return;
    // Comes before the check for home, because help is given in a friend's town and has to be
    // settled there too.
    SettleGivenHelp();
    if (!_depot->IsHome()) return;
    for (int line = 0; line < std::ssize(_depot->DeliveryActorParams()); ++line) SettleLine(line);
    TellOfHelp();
}

void DeliveryFriends::SettleGivenHelp() {
    const UnsettledHelp help = _saved->Unsettled();
    // A higher count of given help shows that the saved help went through: with 4 before, 5
    // settles it, while 4 leaves it saved for a later update.
    if (help.Price.empty() || _friends->Data().HelpsGiven <= help.HelpsGivenBefore) return;
    // Cleared before anything is paid, so that a further update cannot charge the same help twice.
    // If the goods are no longer in stock, neither price nor reward is booked.
    _saved->SetUnsettled({});
    if (!_stock->HasItems(help.Price)) return;
    _stock->TakeItems(help.Price, DeliveryWindowParams::WindowName);
    const Vec2 middle = _depot->GetStage().ScreenSize() / 2;
    for (const ItemPairs& items : {help.Reward, _depot->CountBox(help.Price, help.Reward, true, middle)})
        if (!items.empty()) _signals->Fire(RewardSignal(items, DeliveryWindowParams::WindowName).AddPosition(middle));
}

void DeliveryFriends::SettleLine(int line) {
    // Walks over a copy, so that the loop holds even if `OnHelpReceived` changes the list. A box
    // that is already filled is no longer open, so the same help is not counted again.
    for (const ProfileHelpSchema& received : std::vector(_friends->Data().HelpReceived))
        if (const auto box = IsForLine(received, line) ? OpenBoxOf(received) : std::nullopt)
            _depot->OnHelpReceived(line, *box, received.SendingUserId);

    FriendsPrivateModel::HelpRequests& own = _friends->OwnHelpRequests();
    const auto asked = std::ranges::find_if(own, [&](const auto& request) { return IsForLine(request, line); });
    if (asked != own.end()) {
        // A request that still fits an open box stays. An outdated one is withdrawn only while
        // connected, as the server has to hear of it; otherwise it waits for a later update.
        if (OpenBoxOf(*asked) || !_socket->Connected()) return;
        // Copied, because erasing makes the iterator invalid and the server call still needs the
        // request.
        const ProfileHelpSchema outdated = *asked;
        own.erase(asked);
        return _server->RejectHelp(outdated);
    }

    // Nobody has been asked, whatever the boxes say. The order of a script asks without the server.
    const auto order = _depot->DeliveryActorParams()[line].OrderData;
    for (int box = 0; order && order->Id != 0 && box < order->Count(); ++box) _depot->OnRequestHelpFailed(line, box);
}

int DeliveryFriends::HelperOf(int line) const {
    // Requests for an earlier order or a filled box are passed over, and 0 stands for no helper.
    for (const ProfileHelpSchema& own : _friends->Data().Help)
        if (IsForLine(own, line) && OpenBoxOf(own)) return own.SendingUserId;
    return 0;
}

void DeliveryFriends::TellOfHelp() {
    // Checked here as well as in `Settle`, since a change of the help list calls this directly.
    if (!_depot->IsHome() || !_manager->Ready() || !_gameStart.HasCome()) return;
    for (int line = 0; line < std::ssize(_depot->DeliveryActorParams()); ++line) {
        const std::vector<std::string> tags{HelpedAlert, std::to_string(line)};
        const int helper = HelperOf(line);
        // The alert is saved, so it also tells what was announced before the game was closed.
        const bool isAnnounced = _alerts->HasAlert(tags);
        // Only a difference is acted on: a new helper raises the alert and the event once, and a
        // helper who no longer counts ends the alert.
        if ((helper != 0) == isAnnounced) continue;
        if (helper == 0) {
            _signals->Fire(EndOfAlerts(tags));
            continue;
        }
        _signals->Fire(LastingAlert(tags));
        _signals->Fire(GameEventSignal(HalvynGameEvents::DeliveryHelpArrive).Add(EventParams::UserID, helper));
    }
}

bool DeliveryFriends::IsForLine(const ProfileHelpSchema& request, int line) const {
    return request.IsForSamePlace(
        {.InstanceId = _depot->GetUnitIndex(), .LocationId = _locations->CurrentLocation(), .Index = line});
}

std::optional<int> DeliveryFriends::OpenBoxOf(const ProfileHelpSchema& request) const {
    // Callers check `IsForLine` first, as `at` throws for an index without a line.
    const auto& order = _depot->DeliveryActorParams().at(request.Index).OrderData;
    // The order's id has to match too, or help for an earlier order would fill a box of the
    // present one.
    if (!order || request.UnitData.GetOr(OrderKey) != Value(order->Id)) return std::nullopt;
    for (int box = 0; box < order->Count(); ++box)
        if (request.UnitData.GetOr(BoxKey) == Value(box) && IsOpen(order->State[box])) return box;
    return std::nullopt;
}

}  // namespace Ombrel::Tuppet
