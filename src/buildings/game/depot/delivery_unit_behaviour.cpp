/*
 * Runs the truck depot, the player's own and the one seen in a friend's town. At home a line goes
 * round: FormOrder gives it an order, filled boxes let ShipIfFull send the truck, Unload puts the
 * cargo into the boxes, and OnTakenReward forms the next order with the last crate. In a friend's
 * town the lines follow the owner's save, and a filled box is only marked as helped. The lines
 * live in `_unitData`; Actualize puts them in order before the trucks, the alerts and
 * DeliveryFriends rely on them.
 */
#include "buildings/game/depot/delivery_unit_behaviour.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "buildings/game/reminders/game_notifiers.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "core/game/halvyn_game_events.h"
#include "economy/engine/orders/order_manager.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "economy/game/stock/stock_full_window_params.h"
#include "events/engine/events_point_aggregator.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/player_identity.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/town/unit_scheme.h"
#include "state/game/bot_private_model.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/unit_controller.h"
#include "units/engine/views/animation_unit_behaviour.h"

namespace Ombrel::Tuppet {
namespace {

using enum DeliveryActorState;

constexpr auto Tag = DeliveryWindowParams::WindowName;
constexpr auto Ticket = CurrencyName::TicketsID::DELIVERY_TICKET;
constexpr auto CanLoadAlert = "port_can_load";
constexpr auto NeedUnloadAlert = "port_need_unload";

/// The server's own neighbours give their orders no numbers. After one that was helped, the next call is for another.
bool IsOver(const DeliveryOrderData& order) { return order.Id == 0 && order.Has(OrderState::Helped); }

}  // namespace

UNIT_BEHAVIOUR(DeliveryUnitBehaviour, "Delivery", Both)

// ---- Coming and going

void DeliveryUnitBehaviour::Init() {
    _rewardProvider.Initialize(UnitId());
    _trucks.Initialize(*this, Unit());
    On<StockChangedSignal>([this] { CheckStock(); });
    Keep(Unit().OnChangeVisibleEvent.On([this](bool) { Tasks().Start(UpdateCloudAsync()); }));
    // In a friend's town HasRewardsWaiting is false, so the cloud hangs on IsHelpWanted alone and
    // has to be looked at again whenever the list of help changes.
    if (!IsHome()) Keep(_friends->OnHelpListChanged.On([this] { Tasks().Start(UpdateCloudAsync()); }));
}

void DeliveryUnitBehaviour::ParseSave(const Value& saved) {
    _unitData = ReadSave<DeliveryUnitScheme>(saved);
    Actualize();
    Tasks().Start(PlayWorkAsync());
}

void DeliveryUnitBehaviour::Setup() {
    Actualize();
    Tasks().Start(IsHome() ? OpenAsync() : PlayWorkAsync());
}

void DeliveryUnitBehaviour::Release() {
    StopTimers();
    _trucks.Release();
    _help.Release();
    if (_cloud) _cloud->Hide();
}

Task<> DeliveryUnitBehaviour::OpenAsync() {
    co_await Delay(0.7);
    co_await PlayWorkAsync();
    co_await Delay(0.45);
    _sound->PlaySound(SFX::World().Units.RestoreBuilding);
}

Task<> DeliveryUnitBehaviour::PlayWorkAsync() {
    const auto behaviour = co_await StateMachine().GetOrAddBehaviour("Animation", BehaviourSet::State);
    if (auto* animation = dynamic_cast<AnimationUnitBehaviour*>(behaviour.Get())) animation->PlayWork(true);
}

// Throws for a line without an order, so callers that may meet an `Undefined` line test its state
// first. The method is const, yet the order it returns can be changed, as the line holds it by
// pointer.
DeliveryOrderData& DeliveryUnitBehaviour::OrderOf(int line) const {
    const auto& order = DeliveryActorParams().at(line).OrderData;
    if (!order) throw std::logic_error(Format("The line {0} has no order", line));
    return *order;
}

void DeliveryUnitBehaviour::SetActorData(int line, Line data) {
    LineAt(line) = std::move(data);
    SaveLines();
    PlaceVehicle(line);
}

// ---- Catching up after a load

void DeliveryUnitBehaviour::Actualize() {
    // The order of steps matters. Stray orders go before new ones are formed, and the boxes get
    // their goods before CheckStock compares these with the stock. At home each line has an order
    // after this, but only the lines that the player owns have goods in their boxes; the others
    // wait for OpenLine.
    MakeLines();
    if (IsHome()) RemoveStrayOrders();
    for (int line = 0; line < LineCount(); ++line) {
        if (IsHome()) ActualizeLine(line);
        if (line < AvailableActorsCount()) ActualizeBoxes(line);
    }
    SaveLines();
    CheckStock();
    _help.Actualize(*this);
    ActualizeTrucks();
}

void DeliveryUnitBehaviour::RemoveStrayOrders() {
    // With orders 4, 7 and 9 open and lines that hold 4 and 9, order 7 is removed. The list is a
    // copy, so removing orders does not disturb the loop.
    const auto opened = _orders->GetOpenedOrders(Settings().OrdersType);
    for (const auto& order : opened) {
        const auto holdsIt = [&](const Line& line) { return line.OrderData && line.OrderData->Id == order->Id; };
        if (std::ranges::none_of(_unitData.ActorsData, holdsIt)) _orders->RemoveOrder(order);
    }
}

void DeliveryUnitBehaviour::ActualizeLine(int line) {
    const Line& data = LineAt(line);
    // Such a line has no crate left whose taking would form the next order, so it would stand
    // still for ever if it were not restarted here.
    const bool isUnloaded = data.State == WaitWithRewards && !data.OrderData->Has(OrderState::Reward);
    if (data.State == Undefined || isUnloaded) FormOrder(line);
}

void DeliveryUnitBehaviour::ActualizeBoxes(int line) {
    // The order of a truck that has left is no longer open.
    if (LineAt(line).State == WaitWithRewards) RaiseAlert({NeedUnloadAlert, std::to_string(line)});
    if (LineAt(line).State != WaitForSend) return;

    // In a friend's town there is no order to ask for, and the boxes keep the goods that came with
    // the owner's save.
    const std::shared_ptr<BaseOrder> order = IsHome() ? OpenOrderOf(line) : nullptr;
    // Taken only after OpenOrderOf, which may form a new order and so replace the line's
    // `OrderData`; a reference from before that would point to the old one.
    DeliveryOrderData& boxes = OrderOf(line);
    for (int box = 0; box < boxes.Count(); ++box) {
        OrderState& state = boxes.State[box];
        // A filled box keeps the goods it was filled with. Only open boxes are brought in step
        // with the order.
        const bool isFilled =
            state == OrderState::Helped || state == OrderState::LoadedByFriend || state == OrderState::Loaded;
        if (isFilled) {
            boxes.Loaded[box] = true;
        } else if (order && box < std::ssize(order->Required)) {
            boxes.Required[box] = order->Required[box];
            // When there are fewer rewards than boxes, the last one serves the rest: A and B for
            // three boxes become A, B, B.
            const ItemPairs& rewards = order->Reward;
            if (!rewards.empty())
                boxes.PrepareReward[box] = {box < std::ssize(rewards) ? rewards[box] : rewards.back()};
        }
        // On a line that waits for goods, `Empty` means a box that has not got its goods yet.
        // During unloading the same value means a crate already taken, which is why other states
        // of the line have returned above.
        if (state == OrderState::Empty) state = OrderState::WaitLoad;
        if (isFilled || order) _signals->Fire(ShipCrateActionSignal{line, box, boxes.Required[box].first, state});
    }
}

// Null means that the boxes keep what they have. A missing order, or one of the wrong type, is
// borne as long as all boxes have their goods; if one is still `Empty`, a new order takes its
// place.
std::shared_ptr<BaseOrder> DeliveryUnitBehaviour::OpenOrderOf(int line) {
    const std::shared_ptr<BaseOrder> order = _orders->GetOrder(OrderOf(line).Id);
    const bool lacksGoods = OrderOf(line).Has(OrderState::Empty);
    // An order that a script has set up was never the order manager's.
    const bool isScripted = OrderOf(line).Id == 0 && !lacksGoods;
    if (isScripted || (order && order->Type == Settings().OrdersType)) return order;

    Log::Error("DeliveryUnitBehaviour: Invalid order found({0}). Discarding", order ? "wrong type" : "not exists");
    if (!lacksGoods) return nullptr;
    // Boxes that never got their goods could not be filled, and would hold the line for ever.
    FormOrder(line);
    return _orders->GetOrder(OrderOf(line).Id);
}

void DeliveryUnitBehaviour::FormOrder(int line) {
    const DeliverySettingsScheme& settings = Settings();
    // Counted over all lines together and kept in the save: with four presets the first four calls
    // take entries 0 to 3, whichever line asks, and the fifth gets an ordinary order.
    int& presetsTaken = _unitData.StartOrdersTakenCount;
    const auto order = presetsTaken < std::ssize(settings.StartOrderIds)
                           ? _orders->NewOrderFromPreset(settings.OrdersType, settings.StartOrderIds.at(presetsTaken++),
                                                         GetUnitIndex())
                           : _orders->NewOrder(settings.OrdersType, GetUnitIndex(), false);
    if (!order) throw std::runtime_error("The depot got no order");

    Line& data = LineAt(line);
    // Unload sets the time to 0, so a new one is drawn for each round. An order that replaces a
    // broken one before the truck has left keeps the time already drawn. The draw is given the
    // number of orders formed before this one, so the count goes up only afterwards.
    if (data.ActorTravelTime < 1)
        data.ActorTravelTime = settings.DrawTravelTime(_unitData.ActorsPreparedToPackaging, *_random);
    data.ReinitScheme(order->Id, static_cast<int>(order->Required.size()));
    ++_unitData.ActorsPreparedToPackaging;
}

void DeliveryUnitBehaviour::OpenLine(int line) {
    // The order is often there already, formed when the depot opened, but its boxes are still
    // blank. They need their goods before CheckStock, which passes over boxes without an item.
    if (LineAt(line).State == Undefined) FormOrder(line);
    ActualizeBoxes(line);
    CheckStock();
    ++_unitData.AvailableActorsCount;
}

// ---- The round of a line

GameEventSignal DeliveryUnitBehaviour::BoxFillEvent(const ItemPairs& spent, const ItemPairs& given) const {
    return GameEventSignal(HalvynGameEvents::DeliveryBoxFill)
        .Add(EventParams::ID, UnitId())
        .Add(EventParams::Type, Unit().Type())
        .Add(EventParams::ItemsSpent, spent)
        .Add(EventParams::ItemsGet, given);
}

// Asks with the same event that CountBox fires for a real fill, so the points shown beforehand
// rest on the same goods and reward. Nothing is fired or given here.
ItemPairs DeliveryUnitBehaviour::CalculateEventReward(int line, int box) const {
    const DeliveryOrderData& boxes = OrderOf(line);
    return _eventPoints->GetExtraPoints(BoxFillEvent({boxes.Required.at(box)}, boxes.PrepareReward.at(box)));
}

// Fires the events of a filled box and works out the extra points, but does not hand these out:
// the caller has to give what is returned.
ItemPairs DeliveryUnitBehaviour::CountBox(const ItemPairs& spent, const ItemPairs& given, bool isHelp, Vec2 position) {
    GameEventSignal filled = BoxFillEvent(spent, given).Add(EventParams::Position, position);
    _signals->FireGuarded(filled);
    if (isHelp) _signals->FireGuarded(GameEventSignal(BaseGameEvents::HelpProvided).Add(EventParams::ID, UnitId()));
    return _eventPoints->GetExtraPoints(filled);
}

ItemPairs DeliveryUnitBehaviour::PriceOf(int line, int box, bool usesTicket) const {
    return {usesTicket ? ItemPair{Ticket, 1} : OrderOf(line).Required.at(box)};
}

// None means that nothing was changed: the truck is not waiting, the box is not open, or the stock
// lacks the price. Otherwise the list holds all that was given, which is the box's reward, the
// event points and, in a friend's town, the helper's thanks.
std::optional<ItemPairs> DeliveryUnitBehaviour::OnPutMaterial(int line, int box, bool usesTicket, Vec2 position) {
    const ItemPairs price = PriceOf(line, box, usesTicket);
    const OrderState state = OrderOf(line).State.at(box);
    const bool isOpen = state == OrderState::WaitLoad || state == OrderState::NeedHelp;
    if (LineAt(line).State != WaitForSend || !isOpen || !_stock->HasItems(price)) return std::nullopt;

    // What the box asked for, not what was paid, so a box filled with a ticket counts in the
    // events just like one filled with goods.
    const ItemPairs goods{OrderOf(line).Required[box]};
    const ItemPairs reward = OrderOf(line).PrepareReward[box];
    _stock->TakeItems(price, Tag);
    // What a lesson has the player load there is not yet the day's help.
    const bool isHelp = !IsHome() && (usesTicket || !_game->IsTutorialState());
    // Help for the built-in friend is settled by OnLoadBotBox, and CountBox then fires no
    // `HelpProvided` for it.
    const bool isForBot = isHelp && _help.IsAtBots();
    if (isForBot) OnLoadBotBox();
    // Set before ShipIfFull looks at the boxes, and saved after it, so that the save holds the
    // last fill and the departure together. `Helped` does not count as full there, so a visitor
    // does not send the owner's truck away.
    OrderOf(line).State[box] = IsHome() ? OrderState::Loaded : OrderState::Helped;
    ShipIfFull(line);
    SaveLines();

    ItemPairs given;
    for (const ItemPairs& items : {reward, CountBox(goods, reward, isHelp && !isForBot, position)}) {
        if (!items.empty()) _signals->Fire(RewardSignal(items, UnitId()).AddPosition(position));
        std::ranges::copy(items, std::back_inserter(given));
    }
    if (!IsHome()) std::ranges::copy(ThankHelper(position), std::back_inserter(given));
    return given;
}

// What a fill will give, without the event points, which CalculateEventReward works out. The
// dictionary leaves one entry for each item, even where the box and the thanks give the same one.
ItemPairs DeliveryUnitBehaviour::PayFor(int line, int box) const {
    ItemPairs pay = OrderOf(line).PrepareReward.at(box);
    if (!IsHome()) std::ranges::copy(HelpersReward(), std::back_inserter(pay));
    const auto sums = ToDictionary(pay);
    return {sums.begin(), sums.end()};
}

ItemPairs DeliveryUnitBehaviour::HelpersReward() const {
    return _rewardTemplates->GenerateReward("frinds_help").value_or(ItemPairs());
}

ItemPairs DeliveryUnitBehaviour::ThankHelper(Vec2 position) {
    const ItemPairs reward = HelpersReward();
    // During a lesson the coin flies by a signal of its own and is taken out of this copy, or it
    // would be given twice. The list returned still has it.
    ItemPairs others = reward;
    const auto coin = std::ranges::find(others, "lucky_coin", &ItemPair::first);
    if (coin != others.end() && _game->IsTutorialState()) {
        _signals->Fire(RewardSignal(*coin, Tag).SetMaterial({.StartFlyScale = 0.5f}).AddPosition(position));
        others.erase(coin);
    }
    if (!others.empty()) _signals->Fire(RewardSignal(others, Tag).AddPosition(position));
    return reward;
}

void DeliveryUnitBehaviour::ShipIfFull(int line) {
    Line& data = LineAt(line);
    if (!data.IsReadyToShip()) return;
    _signals->FireGuarded(GameEventSignal(HalvynGameEvents::DeliveryOrderSell));
    // The order leaves the order manager, but the line keeps its `OrderData` on the road: Unload
    // needs the number of boxes and writes the cargo into it.
    _orders->RemoveOrder(_orders->GetOrder(data.OrderData->Id));
    data.State = InTravel;
    // The boosted time replaces the drawn one, so it has to be set before Depart begins the trip.
    // With a city count of 5, the key below ends in 0 to 4.
    data.ActorTravelTime = _boosterLayer.GetProcessTimeForNow(static_cast<float>(data.ActorTravelTime));
    data.TravelCityKey = Settings().TravelCityBaseKey + std::to_string(_random->Range(0, Settings().TravelCityCount));
    Depart(line);
    _trucks.Depart(line);
}

bool DeliveryUnitBehaviour::OnSpeedUp(int line) {
    // Read before the speed-up, which changes the trip, so that the event tells the price as it
    // stood when the player paid.
    const int price = SpeedUpPrice(line);
    if (!VehicleLines::OnSpeedUp(line)) return false;
    _signals->Fire(GameEventSignal(BaseGameEvents::PortShipSpeedUp)
                       .Add(EventParams::CraftPower, UnitId())
                       .Add(EventParams::CurrencyISO, CurrencyName::Hard)
                       .Add(EventParams::Price, price));
    return true;
}

// With a list of 4 and three boxes a truck, the first truck brings entries 0 to 2, the second
// brings entry 3 and two random items, and the third is the first to go to GetOrderReward. Until
// then the needs of building sites play no part.
ItemPairs DeliveryUnitBehaviour::DrawRewards(int boxes) {
    const std::vector<std::string>& first = Settings().StartRewardsList;
    int& given = _unitData.StartRewardsGivenCount;
    if (given >= std::ssize(first)) return _rewardProvider.GetOrderReward(boxes);
    ItemPairs rewards;
    while (std::ssize(rewards) < boxes)
        rewards.emplace_back(given < std::ssize(first) ? first.at(given++) : _rewardProvider.GetRandomReward(), 1);
    return rewards;
}

void DeliveryUnitBehaviour::Unload(int line, bool) {
    Line& data = LineAt(line);
    DeliveryOrderData& boxes = OrderOf(line);
    // There is one entry for each box, in the same order, as OnTakenReward looks up a crate by its
    // box. The start of the trip, not its end, decides on the booster.
    boxes.ShipReward = _boosterLayer.GetReward(data.ActorStartTime.Seconds(), DrawRewards(boxes.Count()));
    std::ranges::fill(boxes.State, OrderState::Reward);
    data.ActorTravelTime = 0;
    data.State = WaitWithRewards;
    SaveLines();

    RaiseAlert({NeedUnloadAlert, std::to_string(line)});
    if (!_game->IsTutorialState()) _signals->FireGuarded(GameEventSignal(HalvynGameEvents::DeliveryTruckArrive));
    Tasks().Start(UpdateCloudAsync());
}

std::optional<ItemPairs> DeliveryUnitBehaviour::OnTakenReward(int line, int box, Vec2 position) {
    DeliveryOrderData& boxes = OrderOf(line);
    if (!IsHome() || boxes.State.at(box) != OrderState::Reward) return std::nullopt;
    // A copy, because FormOrder below replaces the `OrderData` that `boxes` refers to; after that
    // call `boxes` must not be used.
    const ItemPairs reward{boxes.ShipReward[box]};
    if (!HasRoomFor(reward)) return std::nullopt;

    // Of three crates the first two takings each leave an `Empty` box. The third finds only its
    // own `Reward` left, and starts the next order instead.
    if (std::ranges::count(boxes.State, OrderState::Reward) > 1) {
        boxes.State[box] = OrderState::Empty;
    } else {
        FormOrder(line);
        ActualizeBoxes(line);
        DeleteAlerts({NeedUnloadAlert, std::to_string(line)});
        _signals->FireGuarded(GameEventSignal(HalvynGameEvents::DeliveryAllRewardGet));
    }
    SaveLines();
    Tasks().Start(UpdateCloudAsync());
    _signals->Fire(RewardSignal(reward, Tag).AddPosition(position));
    return reward;
}

// Not a mere question: when the answer is no, it also opens the window that tells of a full stock.
bool DeliveryUnitBehaviour::HasRoomFor(const ItemPairs& goods) {
    if (_capacity->HasSpace(goods)) return true;
    _signals->Fire(OpenWindowSignal{StockFullWindowParams::WindowName, std::make_shared<StockFullWindowParams>()});
    return false;
}

// ---- Help

void DeliveryUnitBehaviour::OnRequestHelp(int line, int box) {
    // CheckStock leaves out boxes that ask for help, so the alert ends if this was the last box
    // that could be loaded. The player may still fill the box himself.
    OrderOf(line).State.at(box) = OrderState::NeedHelp;
    SaveLines();
    CheckStock();
}

// By the time a failure is known the line may have a new order with fewer boxes, so the number is
// checked before the state is read.
void DeliveryUnitBehaviour::OnRequestHelpFailed(int line, int box) {
    // The player may have filled it meanwhile.
    if (box >= OrderOf(line).Count() || OrderOf(line).State[box] != OrderState::NeedHelp) return;
    OrderOf(line).State[box] = OrderState::WaitLoad;
    SaveLines();
    CheckStock();
}

void DeliveryUnitBehaviour::OnHelpReceived(int line, int box, int friendId) {
    _signals->FireGuarded(GameEventSignal(HalvynGameEvents::DeliveryBoxFill).Add(EventParams::UserID, friendId));
    // This counts as filled, so a friend who fills the last box sends the truck off. The depot is
    // saved before TellOfHelp, which then finds the box and its helper in place.
    OrderOf(line).State.at(box) = OrderState::LoadedByFriend;
    OrderOf(line).HelpedFriendId[box] = friendId;
    ShipIfFull(line);
    SaveLines();
    CheckStock();
    _help.TellOfHelp();
}

void DeliveryUnitBehaviour::OnLoadBotBox() {
    _friends->RemoveHelpRequest(ProfileHelpSchema{.RequestingUserId = FriendsPrivateModel::BotUserId}, false);
    _signals->Fire(EndOfAlerts(
        {BaseGameEvents::NewFriendsAlert, BaseGameEvents::HelpAsked, std::to_string(FriendsPrivateModel::BotUserId)}));
    if (_bot->OrderData()) _bot->LoadBox(_identity->UserId());
}

// ---- In a friend's town

bool DeliveryUnitBehaviour::Shows(const ProfileHelpSchema& request) const {
    // The index of a request is a line. A request that names no order passes, since the line's own
    // number stands in for the missing one, and an order numbered 0 is matched by its line alone.
    if (request.Index < 0 || request.Index >= AvailableActorsCount()) return false;
    const auto& order = DeliveryActorParams()[request.Index].OrderData;
    return order && !IsOver(*order) &&
           (order->Id == 0 || request.UnitData.GetOr(DeliveryFriends::OrderKey, order->Id) == Value(order->Id));
}

void DeliveryUnitBehaviour::FollowOwner(const UnitScheme& depot) {
    const Value::Map* saved = depot.BehaviourData.Find(StateMachine().State());
    const Value* data = saved ? saved->Find(BehaviourKey()) : nullptr;
    if (!data) return;
    auto owners = ReadSave<DeliveryUnitScheme>(*data);
    const int bought = std::exchange(_unitData.AvailableActorsCount, owners.AvailableActorsCount);
    for (int line = 0; line < std::min<int>(LineCount(), std::ssize(owners.ActorsData)); ++line) {
        const auto &before = LineAt(line).OrderData, &now = owners.ActorsData[line].OrderData;
        // What the visitor has done on the others stays as he sees it.
        if (!now || (line < bought && before && before->Id == now->Id && !IsOver(*before))) continue;
        LineAt(line) = owners.ActorsData[line];
        if (line < AvailableActorsCount()) ActualizeBoxes(line);
        PlaceVehicle(line);
        OnLineRenewed.Fire(line);
    }
    Tasks().Start(UpdateCloudAsync());
}

// ---- Alerts, which are about the player's own depot only

void DeliveryUnitBehaviour::CheckStock() {
    bool canLoadAny = false;
    for (int line = 0; line < LineCount(); ++line) {
        if (LineAt(line).State != WaitForSend) continue;
        const DeliveryOrderData& boxes = OrderOf(line);
        for (int box = 0; box < boxes.Count(); ++box) {
            const auto& [item, count] = boxes.Required[box];
            // An order that ActualizeBoxes has not reached has no items, so a line still to be
            // bought raises no alert.
            if (boxes.State[box] != OrderState::WaitLoad || item.empty()) continue;
            const bool canLoad = _stock->HasItem(item, count);
            canLoadAny |= canLoad;
            _signals->Fire(ShipCrateAvailabilitySignal{line, box, canLoad, false});
        }
    }
    // Each box is announced on every call, but the alert is raised or ended only when the answer
    // for the whole depot changes.
    if (std::exchange(_canLoadBox, canLoadAny) == canLoadAny) return;
    canLoadAny ? RaiseAlert({CanLoadAlert}) : DeleteAlerts({CanLoadAlert});
}

void DeliveryUnitBehaviour::RaiseAlert(std::vector<std::string> tags) {
    if (IsHome()) _signals->Fire(LastingAlert(std::move(tags)));
}

void DeliveryUnitBehaviour::DeleteAlerts(std::vector<std::string> tags) {
    if (IsHome()) _signals->Fire(EndOfAlerts(std::move(tags)));
}

// ---- On the map

std::string DeliveryUnitBehaviour::WindowName() const { return Tag; }

BaseActorNotifiers& DeliveryUnitBehaviour::Reminders() { return *_reminders; }

void DeliveryUnitBehaviour::OpenWindow() {
    const auto params = std::make_shared<DeliveryWindowParams>();
    params->Owner = this;
    params->IgnoreSafeArea = true;
    // Noted before ActualizeTrucks, which puts a truck that is home into its bay and takes it off
    // the road; afterwards IsOnRoad would be false for it.
    for (int line = 0; line < LineCount(); ++line)
        params->AnimateTrucksArrival.push_back(LineAt(line).State == WaitWithRewards && _trucks.IsOnRoad(line));
    ActualizeTrucks();
    _signals->Fire(OpenWindowSignal{Tag, params});
}

void DeliveryUnitBehaviour::PlaceVehicle(int line) {
    _trucks.Actualize(line, IsOpen() && line < AvailableActorsCount() && LineAt(line).IsAtHome());
}

void DeliveryUnitBehaviour::DriveIn(int line) { _game->IsTutorialState() ? PlaceVehicle(line) : _trucks.DriveIn(line); }

void DeliveryUnitBehaviour::ActualizeTrucks() {
    for (int line = 0; line < LineCount(); ++line) PlaceVehicle(line);
    Tasks().Start(UpdateCloudAsync());
}

bool DeliveryUnitBehaviour::HasRewardsWaiting() const {
    return IsHome() && std::ranges::count(DeliveryActorParams(), WaitWithRewards, &Line::State) > 0;
}

Task<> DeliveryUnitBehaviour::UpdateCloudAsync() {
    // Asked twice: before the wait, so that no cloud is fetched without need, and again after it,
    // since the crates may have been taken in the meantime.
    const auto isWanted = [this] { return HasRewardsWaiting() || _help.IsHelpWanted(); };
    if (isWanted())
        _cloud = co_await GetCloudAsync(IsHome() ? "UnitDeliveryCloud" : "UnitNeedHelpCloud", [this] { OnClick(); });
    if (_cloud) isWanted() && !Unit().UnitHiden() ? _cloud->Enable() : _cloud->Disable();
}

}  // namespace Ombrel::Tuppet
