/*
 * Runs the trips of the trading post's carts, in which an order goes from `New` through `Ongoing`
 * to `AwaitingUnload` and is then replaced by a fresh one. `SendCart` takes the fare and launches;
 * the countdown from `CheckTimers`, or a paid speed-up, leads to `ReturnCart`, which draws the
 * cargo that `OnCollectReward` hands out good by good. All of it works on the lists in `_data`,
 * which `MatchBalance` must fit to the balance before `RefreshOrders` uses them. Taps open windows
 * or show messages, and command packs lead to the route map and back.
 */
#include "buildings/game/trading_post/trading_post_unit_behaviour.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/engine/formulas/i_formulas_provider.h"
#include "buildings/game/finding/create_and_move_wagon_command.h"
#include "buildings/game/trading_post/trading_post_parked_carts.h"
#include "buildings/game/trading_post/trading_post_windows.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_manager.h"
#include "core/game/currency_name.h"
#include "core/game/halvyn_game_events.h"
#include "events/engine/events_point_aggregator.h"
#include "flow/engine/commands/command_packs.h"
#include "flow/engine/commands/invoke_action_command.h"
#include "flow/engine/commands/location_commands.h"
#include "flow/engine/commands/window_commands.h"
#include "flow/game/alerts/alerts_group_indicator_cloud.h"
#include "kit/base/log.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/stage.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "state/engine/player/level_available.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/purchase_window_params.h"
#include "ui/windows/engine/transitions/clouds_curtain_params.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"
#include "units/engine/unit_state_machine.h"
#include "units/engine/views/animation_unit_behaviour.h"

namespace Ombrel::Engine {
// The declaration is enough, since the class serves here only as the argument of `TypeOf`.
class CloseOtherWindowBehaviour;
}

namespace Ombrel::Tuppet {
namespace {

constexpr auto TradeCloud = "TradeCloud";
constexpr auto PriceTag = "trading_post";
constexpr auto SfxTooltipSound = "small_window_open";

// The order of a cart at home: no destination, no cargo and no timer.
std::shared_ptr<TradingPostOrder> NewOrder(int cartNumber) {
    const auto order = std::make_shared<TradingPostOrder>();
    order->CartNumber = cartNumber;
    order->State = TradingPostOrder::OrderState::New;
    return order;
}

// A good for which the balance lists no amounts gets 0 to 0, so nothing of it is ever brought.
std::pair<int, int> AmountAt(const GoodsAmounts& amounts, std::size_t position) {
    return position < amounts.size() ? amounts[position] : std::pair(0, 0);
}

// Raising and ending an alert must use the same tags, so both take them from here. The number
// keeps the carts apart.
std::vector<std::string> UnloadAlertTags(int index) {
    return {TradingPostUnitBehaviour::AlertKeyUnload, std::to_string(index)};
}

}  // namespace

UNIT_BEHAVIOUR(TradingPostUnitBehaviour, "TradingPost", Home)

// ---- Its life

Task<> TradingPostUnitBehaviour::InitAsync() {
    _extraLocations->PreloadExtraLocation(ExtraLocationId);
    On<LevelUpSignal>([this](const LevelUpSignal& signal) { CheckAvailableItems(signal.Level); });
    On<GameEventSignal>([this](const GameEventSignal& event) {
        // A new design brings parked carts of its own, which have to be set to the state of the
        // orders.
        const bool isNewView = event.Eventname == BaseGameEvents::ViewChangeDesign &&
                               event.GetParam<std::string>(EventParams::ID) == UnitId();
        if (isNewView && !_data.Orders.empty()) RefreshOrders();
    });
    // The callback asks its `Ref` first, as the cloud may call when the behaviour is gone.
    co_await Object().GetOrAdd<AlertsGroupIndicatorCloud>().InitAlertCloud(TradeCloud, {AlertKeyUnload}, StateMachine(),
                                                                           [self = Ref(this)] {
                                                                               if (self) self->OnClick();
                                                                           });
}

void TradingPostUnitBehaviour::ParseSave(const Value& saved) {
    _data = ReadSave<TradingPostUnitScheme>(saved);
    // Has to come first, as it replaces null orders, which the loop below would dereference.
    MatchBalance();
    // Only carts that were waiting when the game was saved. Trips that ended since then are ended
    // by `RefreshOrders`, which leads to an alert of their own, so running this loop after it
    // would raise those twice.
    for (const auto& order : _data.Orders)
        if (order->State == OrderState::AwaitingUnload) RaiseUnloadAlert(order->CartNumber);
    RefreshOrders();
    Tasks().Start(PlayWorkAsync(false));
}

// A new building has no cart waiting, so unlike `ParseSave` it raises no alerts, and it plays the
// opening.
void TradingPostUnitBehaviour::Setup() {
    MatchBalance();
    RefreshOrders();
    Tasks().Start(OpenAsync());
}

// The countdowns call back with a bare `this`, which must not happen after this point.
void TradingPostUnitBehaviour::Release() {
    // A window may keep an order for longer than this behaviour lives.
    for (const auto& order : _data.Orders) order->Timer = nullptr;
}

Task<> TradingPostUnitBehaviour::OpenAsync() {
    co_await Delay(0.4);
    // Waits only until the animation has been told to play, not until it has ended. The delay
    // after it sets when the sound comes.
    co_await PlayWorkAsync(true);
    co_await Delay(0.45);
    _sound->PlaySound(SFX::World().Units.RestoreBuilding);
}

Task<> TradingPostUnitBehaviour::PlayWorkAsync(bool withTransition) {
    const auto behaviour = co_await StateMachine().GetOrAddBehaviour("Animation", BehaviourSet::State);
    // A behaviour of another kind is left alone.
    if (auto* animation = dynamic_cast<AnimationUnitBehaviour*>(behaviour.Get())) animation->PlayWork(withTransition);
}

// Makes the first lists, and lengthens those that were saved when the balance had less.
void TradingPostUnitBehaviour::MatchBalance() {
    // The first cart and the first destination come free. With three carts in the balance and
    // nothing saved, the list becomes bought, not bought, not bought; entries that are there
    // already keep their state.
    for (int i = std::ssize(_data.Carts); i < std::ssize(Settings().Carts); ++i) _data.Carts.push_back({i, i == 0});
    for (int i = std::ssize(_data.States); i < std::ssize(Settings().States); ++i) _data.States.push_back({i, i == 0});
    // `OnBoostCart` calls `value()` on these, which throws if there is none.
    for (auto& state : _data.States)
        if (!state.BoostedItems) state.BoostedItems = NoBoosts();
    for (int i = 0; i < std::ssize(_data.Orders); ++i) {
        if (!_data.Orders[i]) _data.Orders[i] = NewOrder(i);
        // An order's number must equal its place, since the views and windows get the number and
        // hand it back as an index.
        _data.Orders[i]->CartNumber = i;
    }
}

// The views go first because `UpdateViews` adds the missing orders, which `CheckTimers` then walks
// through and the save includes.
void TradingPostUnitBehaviour::RefreshOrders() {
    UpdateViews();
    CheckTimers();
    Save(_data);
}

void TradingPostUnitBehaviour::UpdateViews() {
    // Two carts within reach but three bought make three orders; three within reach and one bought
    // make three as well.
    const auto reached = std::ranges::count_if(
        Settings().Carts, [this](const auto& cart) { return _player->IsAvailableLevel(cart.UnlockLevel); });
    // A bought cart keeps its order, also when the balance has since raised its level.
    while (std::ssize(_data.Orders) < std::max<int>(reached, _data.BoughtCarts()))
        _data.Orders.push_back(NewOrder(std::ssize(_data.Orders)));

    auto* parking = Unit().Object().FindInChildren<TradingPostParkedCartsController>(Search::InactiveToo);
    // The orders have been added by now, so a view without parked carts does not keep the trips
    // from working.
    if (!parking) return;
    for (const auto& order : _data.Orders) {
        // A cart on the road shows neither of its two figures, and one that is not bought shows
        // none either, though it may have an order.
        const bool isFilled = order->State == OrderState::AwaitingUnload;
        const bool isHome = isFilled || order->State == OrderState::New;
        parking->InitCartSlot(order->CartNumber, isHome && _data.IsCartBought(order->CartNumber), isFilled);
    }
}

void TradingPostUnitBehaviour::CheckTimers() {
    // A trip that is over ends inside `Start`, and its return may add orders.
    for (int index = 0; index < std::ssize(_data.Orders); ++index) {
        // Refers to the order itself and not to its place in the list, so it stays valid when the
        // list grows.
        TradingPostOrder& order = *_data.Orders[index];
        // An order with a timer is being counted already, so this may be called at every refresh
        // without starting a trip twice.
        if (order.State != OrderState::Ongoing || order.Timer) continue;
        order.Timer = std::make_shared<Countdown>();
        // Counts from the departure and not from now: a trip of 600 seconds that began 200 seconds
        // before a load has 400 left.
        order.Timer->Start(order.CreateAt, GetTravelTime(order.Destination.value_or("")),
                           [this, index] { ReturnCart(index); });
    }
}

void TradingPostUnitBehaviour::CheckAvailableItems(int level) {
    // Compares for equality, so that only what this very level unlocks raises the alert, not what
    // was open before.
    const auto isNew = [level](const auto& entry) { return entry.UnlockLevel == level; };
    if (std::ranges::none_of(Settings().Carts, isNew) && std::ranges::none_of(Settings().States, isNew)) return;
    // An alert that goes when it is read would not outlast the badge's first look at it.
    _signals->Fire(LastingAlert({AlertKeyNewStateRoute}));
}

// ---- Questions

const TradingPostUnitBehaviour::TradingPostState* TradingPostUnitBehaviour::GetTradingPostState(
    std::string_view stateId) const {
    // The result points into the settings, and is null for a name they do not have.
    const auto state = std::ranges::find(Settings().States, stateId, &TradingPostState::StateName);
    return state == Settings().States.end() ? nullptr : &*state;
}

int TradingPostUnitBehaviour::GetStateIndex(std::string_view stateId) const {
    const TradingPostState* state = GetTradingPostState(stateId);
    // The place follows from the distance to the first element, which works because the pointer
    // leads into that same list. An unknown name gives -1.
    return state ? static_cast<int>(state - Settings().States.data()) : -1;
}

int TradingPostUnitBehaviour::GetTravelTime(std::string_view stateId) const {
    const TradingPostState* state = GetTradingPostState(stateId);
    return state ? state->TravelDuration : 0;
}

int TradingPostUnitBehaviour::GetAnimationTime(std::string_view stateId) const {
    const TradingPostState* state = GetTradingPostState(stateId);
    return state ? state->AnimationDuration : 0;
}

int TradingPostUnitBehaviour::GetTripPrice(std::string_view stateId) const {
    // Trips are free during the tutorial, and `SendCart` then leaves the fare out of the cost.
    if (_game->IsTutorialState()) return 0;
    const TradingPostState* state = GetTradingPostState(stateId);
    return state ? state->SendPrice : 1;
}

bool TradingPostUnitBehaviour::IsExistsOrderToDestination(std::string_view destination) const {
    return std::ranges::any_of(_data.Orders, [&](const auto& order) {
        // A cart that waits to be unloaded no longer takes up its road. An order without a
        // destination equals no name.
        return order->Destination == destination && order->State != OrderState::AwaitingUnload;
    });
}

int TradingPostUnitBehaviour::GetCartReachedDest(int cartIndex) const {
    // The answer is -1 for an index that is not there, for a cart without a trip, for one that is
    // back, and for one that has not arrived yet.
    if (cartIndex < 0 || cartIndex >= std::ssize(_data.Orders)) return -1;
    const TradingPostOrder& order = *_data.Orders[cartIndex];
    if (!order.Destination || order.State == OrderState::AwaitingUnload) return -1;
    // With an animation time of 60, a cart counts as there from the 60th second after it left
    // until its trip ends.
    const bool isThere = order.CreateAt.IsOver(_time->CurrentTime(), GetAnimationTime(*order.Destination));
    return isThere ? GetStateIndex(*order.Destination) : -1;
}

bool TradingPostUnitBehaviour::CanBuyCart(int index) const {
    // Looks at the level alone; the price is a matter for the till.
    return _player->IsAvailableLevel(Settings().Carts.at(index).UnlockLevel);
}

// ---- Boosts

int TradingPostUnitBehaviour::GetBoosterItemType(std::string_view itemId) const {
    const std::vector<std::string>& items = Settings().RewardAmounts.BoostItems;
    const auto item = std::ranges::find(items, itemId);
    // An unknown item gives 0, the same as the first entry, and both mean no boost.
    return item == items.end() ? 0 : static_cast<int>(item - items.begin());
}

const GoodsChances& TradingPostUnitBehaviour::GetBoostAmount(int stateIndex, int boosterType) const {
    // Gives chances and not amounts, despite the name. Type 0 gives those without a boost.
    return Settings().States.at(stateIndex).Orders.Of(boosterType);
}

ItemCounts TradingPostUnitBehaviour::NoBoosts() const {
    ItemCounts boosts;
    // Every item has to be listed, and in this order, because `SendCart` reads the boost type from
    // the place of the applied one.
    for (const std::string& item : Settings().RewardAmounts.BoostItems) boosts[item] = 0;
    return boosts;
}

void TradingPostUnitBehaviour::OnBoostCart(int stateIndex, const std::string& boostItem) {
    _data.States.at(stateIndex).BoostedItems.value()[boostItem] = 1;
    Save(_data);
}

void TradingPostUnitBehaviour::SetUnBoosted(std::string_view stateName) {
    // An unknown name gives -1, which `at` rejects by throwing.
    _data.States.at(GetStateIndex(stateName)).BoostedItems = NoBoosts();
    Save(_data);
}

// ---- A trip

bool TradingPostUnitBehaviour::SendCart(int index, const std::string& state, const std::string& boostItem) {
    // The boost item and the fare go to the till as one payment.
    ItemPairs cost;
    if (!boostItem.empty()) cost.emplace_back(boostItem, 1);
    if (const int price = GetTripPrice(state); price > 0) cost.emplace_back(CurrencyName::Soft, price);
    // Asked before the till, so that nothing is paid for a cart that is away or a road that is
    // taken.
    const bool isFree = _data.Orders.at(index)->State == OrderState::New && !IsExistsOrderToDestination(state);
    if (!isFree || !_till->Take(cost, PriceTag)) return false;

    const int destination = GetStateIndex(state);
    if (!boostItem.empty()) OnBoostCart(destination, boostItem);
    const ItemCounts& boosts = GetBoostedItems(destination);
    // The place is the type: with the list empty, iron, silver, golden, an applied silver item
    // gives 2. With none applied it is the distance to the end, here 4, which `ByBoost` treats as
    // no boost.
    InitOrder(index, state, static_cast<int>(FindApplied(boosts) - boosts.begin()));
    LaunchCart(index);
    // The boost is used up with this cart. It can be cleared only now, as the type above was read
    // from it.
    SetUnBoosted(state);
    return true;
}

// Describes the collecting of one good; `OnCollectReward` uses it to ask for the extra event
// points.
GameEventSignal TradingPostUnitBehaviour::CollectingOf(const ItemPair& goods) {
    return GameEventSignal(HalvynGameEvents::TradingPostRewardCollect)
        .Add(EventParams::ID, goods.first)
        .Add(EventParams::Amount, goods.second);
}

void TradingPostUnitBehaviour::InitOrder(int cartIndex, const std::string& state, int boostedType) {
    ItemCounts planned;
    // This is only a forecast, made from the chances and least amounts without a boost, whatever
    // `boostedType` is. `GenerateReward` replaces it on return.
    for (const auto& [id, chance] : GetBoostAmount(GetStateIndex(state), 0)) {
        // Before the good is added, the size is its place among the chances: the third good finds
        // two entries and takes the third pair. This holds as long as no good is listed twice.
        const int least = AmountAt(Settings().RewardAmounts.EmptyAmount, planned.size()).first;
        planned[id] = least;
    }
    TradingPostOrder& order = *_data.Orders.at(cartIndex);
    order.Destination = state;
    order.BoostedType = boostedType;
    order.RewardItems = std::move(planned);
    Save(_data);
}

void TradingPostUnitBehaviour::LaunchCart(int index) {
    // A pointer of its own, since the trip may end within `RefreshOrders` and the list may grow
    // there.
    const auto order = _data.Orders.at(index);
    // Set before `RefreshOrders`, which starts the countdown from this moment.
    order->CreateAt = _time->CurrentTime();
    order->State = OrderState::Ongoing;
    RefreshOrders();
    // A trip without a duration is over already, and has been told of.
    if (order->State == OrderState::Ongoing) OnOrderStateChanged.Fire(index, OrderState::Ongoing);
}

void TradingPostUnitBehaviour::ReturnCart(int index) {
    TradingPostOrder& order = *_data.Orders.at(index);
    // Both the countdown and a speed-up lead here, and whichever comes second finds the trip ended
    // and does nothing.
    if (order.State != OrderState::Ongoing) return;
    order.Timer = nullptr;
    order.CreateAt = 0;
    order.State = OrderState::AwaitingUnload;
    // The destination and the boost type are still in the order, and the draw depends on both.
    order.RewardItems = GenerateReward(order);
    UpdateViews();
    // The order is complete and saved before anybody is told, so listeners see the final cargo.
    Save(_data);
    RaiseUnloadAlert(index);
    _signals->FireGuarded(GameEventSignal(HalvynGameEvents::TradingPostCartArrive));
    OnOrderStateChanged.Fire(index, OrderState::AwaitingUnload);
}

ItemCounts TradingPostUnitBehaviour::GenerateReward(const TradingPostOrder& order) const {
    ItemCounts cargo;
    const TradingPostState* state = GetTradingPostState(order.Destination.value_or(""));
    // Without a known destination there is nothing to draw from, and the cargo stays empty.
    if (!state) return cargo;

    const GoodsChances& chances = state->Orders.Of(order.BoostedType);
    for (std::size_t i = 0; i < chances.size(); ++i) {
        // Chances and amounts belong together by their places, so both lists must be taken for the
        // same boost type.
        const auto [least, most] = AmountAt(Settings().RewardAmounts.Of(order.BoostedType), i);
        // Each good is drawn by itself, so one find does not affect the next.
        const bool isFound = _random->Range(0.f, 1.f) <= chances[i].second;
        // The upper bound is left out of the range, hence the 1: amounts of 2 to 5 ask for 2 to 6
        // and give at most 5. A good that is not found stays listed with 0.
        cargo[chances[i].first] = isFound ? _random->Range(least, most + 1) : 0;
    }
    return cargo;
}

void TradingPostUnitBehaviour::RaiseUnloadAlert(int index) { _signals->Fire(LastingAlert(UnloadAlertTags(index))); }

int TradingPostUnitBehaviour::SpeedUpPrice(int index) const {
    const auto& timer = _data.Orders.at(index)->Timer;
    const int secondsLeft = timer ? timer->TimeLeft() : 0;
    // The least price is 1, also when less than a second is left or there is no timer.
    return secondsLeft < 1 ? 1 : _formulas->GetSpeedUpCost(secondsLeft);
}

bool TradingPostUnitBehaviour::SpeedUpCart(int index, bool usesTicket) {
    const TradingPostOrder& order = *_data.Orders.at(index);
    // Only a cart on the road has a timer, so for any other nothing is charged.
    if (!order.Timer) return false;
    const ItemPair price = usesTicket ? ItemPair(TicketId, 1) : ItemPair(CurrencyName::Hard, SpeedUpPrice(index));
    if (!_till->Take({price}, Key)) return false;

    // Whoever heard of the payment may have ended the trip.
    if (order.Timer) OnCartSpeedUp.FireGuarded(index, order.Timer->Progress());
    // Does nothing if the trip has been ended by then, so the cargo is not drawn twice.
    ReturnCart(index);
    return true;
}

bool TradingPostUnitBehaviour::OnCollectReward(int index, const std::string& itemId, Vec2 position) {
    // Holds the order itself, which `SetOrderTaken` takes out of the list.
    const auto order = _data.Orders.at(index);
    const int count = order->State == OrderState::AwaitingUnload ? order->RewardItems.value().GetOr(itemId) : 0;
    if (count < 1) return false;
    // Cleared and saved before the reward goes out, so a second tap on the same good finds 0 and
    // gets nothing. The amount has been put aside in `count`.
    order->RewardItems.value()[itemId] = 0;
    Save(_data);
    const ItemPair good(itemId, count);
    // The good and the event points it earns go out as two rewards from the same position; without
    // points there is only the first.
    for (const ItemPairs& gain : {ItemPairs{good}, _eventPoints->GetExtraPoints(CollectingOf(good))})
        if (!gain.empty())
            _signals->Fire(RewardSignal(gain, TradingPostUnloadWindowParams::WindowName).AddPosition(position));
    // The last good frees the cart for its next trip.
    if (!order->HasCargo()) SetOrderTaken(index);
    return true;
}

void TradingPostUnitBehaviour::SetOrderTaken(int index) {
    // Replaced and not reset, so whoever still holds the old order does not see it turn into the
    // next trip.
    _data.Orders.at(index) = NewOrder(index);
    UpdateViews();
    Save(_data);
    // The town is frozen meanwhile, so its cloud may never have read the alert.
    _signals->Fire(EndOfAlerts(UnloadAlertTags(index)));
    OnOrderStateChanged.Fire(index, OrderState::New);
}

// ---- Taps on the route map

void TradingPostUnitBehaviour::OnStateClicked(const std::string& stateName) {
    if (stateName == MapUnitId) return OnOwnPointClicked();
    const TradingPostState* state = GetTradingPostState(stateName);
    if (!state) return;
    // A bought destination opens the order view. Otherwise the level decides between the offer to
    // buy it and a note of the level needed.
    if (_data.IsStateBought(GetStateIndex(stateName))) return OpenOrderView(*state);
    _player->IsAvailableLevel(state->UnlockLevel) ? OpenBuyStateWindow(*state) : ShowLevel(state->UnlockLevel);
}

void TradingPostUnitBehaviour::OnOwnPointClicked() {
    // Goes from the back: with carts 0 and 2 waiting, the window of cart 2 opens.
    for (const auto& order : _data.Orders | std::views::reverse)
        if (order->State == OrderState::AwaitingUnload) return OpenSpecificUnloadWindow(order->CartNumber);
    // No cart is waiting at this point, so if not all are at home, some are on the road.
    const bool areAllHome =
        std::ranges::all_of(_data.Orders, [](const auto& order) { return order->State == OrderState::New; });
    ShowMessage(areAllHome ? "no_wagons_sent" : "carts_on_the_road");
}

void TradingPostUnitBehaviour::CallOnCartClick(int index) {
    // The message does not end the call; listeners hear of the tap either way.
    if (_data.Orders.at(index)->State == OrderState::New) ShowMessage("no_wagons_sent");
    OnCartClicked.Fire(index);
}

void TradingPostUnitBehaviour::OpenOrderView(const TradingPostState& state) {
    // The state alone is not enough, since a cart within reach of the level has a `New` order
    // before it is bought.
    const auto free = std::ranges::find_if(_data.Orders, [this](const auto& order) {
        return order->State == OrderState::New && _data.IsCartBought(order->CartNumber);
    });
    if (free == _data.Orders.end()) return ShowMessage("no_free_carts");

    const auto params = std::make_shared<OrderViewWindowParams>();
    params->TradingPostUnitBehaviour = this;
    // Only the ids matter here, so the counts are 0.
    for (const auto& [id, chance] : state.Orders.EmptyChance) params->RewardItems.emplace_back(id, 0);
    params->StateId = state.StateName;
    params->orderId = (*free)->CartNumber;
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{OrderViewWindowParams::WindowName, params});
}

void TradingPostUnitBehaviour::OpenSpecificUnloadWindow(int index) {
    // A negative index stands for no cart and opens nothing.
    if (index < 0) return;
    const auto params = std::make_shared<TradingPostUnloadWindowParams>();
    params->TradingPostUnitBehaviour = this;
    params->orderId = index;
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{TradingPostUnloadWindowParams::WindowName, params});
}

void TradingPostUnitBehaviour::CallFlyTextEffect(std::string key, std::string resourcePath) {
    _signals->Fire(ShotFlyTextSignal{std::move(key), GetStage().ScreenSize() / 2, std::move(resourcePath)});
    _sound->PlaySound(SfxTooltipSound);
}

// ---- Buying

void TradingPostUnitBehaviour::OpenBuyStateWindow(const TradingPostState& state) {
    const auto params = std::make_shared<BuyObjectWindowParams>();
    // The window may answer when the behaviour is gone, so the `Ref` is asked first.
    params->OnItemBought = [self = Ref(this)](const std::string& name) {
        if (self) self->OnStateBought(name);
    };
    params->Price = state.UnlockPrice;
    params->LeftButtonTextLocale = "open";
    params->CurrencyName = CurrencyName::Soft;
    params->ObjectToBuy = state.StateName;
    params->ObjectToBuyAtlasKey = "units";
    params->TitleLocale = "ttl:" + state.StateName;
    params->DescriptionLocale = "trading_post:discovery_the _city";
    for (const auto& [id, chance] : state.Orders.EmptyChance) params->Goods.push_back(id);
    _signals->Fire(OpenWindowSignal{"TradingPost/BuyItemWindow", params});
}

void TradingPostUnitBehaviour::OnStateBought(std::string_view stateName) {
    const int index = GetStateIndex(stateName);
    // A second answer from the window finds the destination bought and is not charged again.
    if (index < 0 || _data.States[index].Bought) return;
    if (!_till->Take({{CurrencyName::Soft, Settings().States[index].UnlockPrice}}, PriceTag)) return;
    _data.States[index].Bought = true;
    // Also saves, and thereby stores the purchase made on the line before.
    SetUnBoosted(stateName);
    OnNewStateBought.Fire(index);
}

void TradingPostUnitBehaviour::OnBuyNewCartClick(int index) {
    const TradingPostPublicScheme::TradingPostCart& cart = Settings().Carts.at(index);
    if (!CanBuyCart(index)) return ShowLevel(cart.UnlockLevel);

    const auto params = std::make_shared<BuyObjectWindowParams>();
    // The price is kept from the moment the window was opened, as `OnNewCartBought` is not told
    // which cart was tapped.
    params->OnItemBought = [self = Ref(this), price = cart.Price](const std::string&) {
        if (self) self->OnNewCartBought(price);
    };
    params->Price = cart.Price;
    params->LeftButtonTextLocale = "buy";
    params->CurrencyName = CurrencyName::Soft;
    params->ObjectToBuy = "caravans_unload_ach";
    params->ObjectToBuyAtlasKey = "ui_icons";
    params->TitleLocale = "trading_post:buy_new_wagon";
    // One road takes one cart.
    const bool hasRoad = _data.BoughtCarts() < _data.BoughtStates();
    // Chooses the text only: two carts and three destinations leave a road free, while two and two
    // do not.
    params->DescriptionLocale = hasRoad ? "trading_post:wont_buy_wagon" : "trading_post:needs_road";
    _signals->Fire(OpenWindowSignal{"TradingPost/BuyItemWindow", params});
}

void TradingPostUnitBehaviour::OnNewCartBought(int price) {
    // Takes the first cart that is not bought, so carts are bought in the order of the list
    // whichever was tapped.
    const auto cart = std::ranges::find(_data.Carts, false, &TradingPostUnitScheme::Cart::Bought);
    if (cart == _data.Carts.end() || !_till->Take({{CurrencyName::Soft, price}}, PriceTag)) return;
    cart->Bought = true;
    // Comes before the event, so that the cart has its order and stands in the parking when
    // listeners hear of it.
    RefreshOrders();
    OnOrderStateChanged.Fire(static_cast<int>(cart - _data.Carts.begin()), OrderState::New);
}

// ---- The way to the route map and back

void TradingPostUnitBehaviour::OnClick() {
    // The way in may be waiting behind other commands, and a second one would close the window of the first.
    if (!_wayIn.expired() || _extraLocations->HasAnActiveLocation()) return;
    _signals->Fire(EndOfAlerts({AlertKeyNewStateRoute}));
    const auto pack = BuildOpenLocationCommandPack();
    // Does not keep the pack alive. It expires when the last holder lets the pack go, and from
    // then on a tap can open the map again.
    _wayIn = pack;
    _signals->Fire(RegisterCommandSignal{pack});
}

std::shared_ptr<CommandPack> TradingPostUnitBehaviour::BuildOpenLocationCommandPack() {
    OpenExtraLocationCommand::Params location;
    location.Owner = this;
    location.LocationRefId = ExtraLocationId;
    location.CameraRefId = ExtraCameraId;
    location.WindowTemplateName = CloudsCurtainParams::WindowName;
    location.WindowParams = std::make_shared<CloudsCurtainParams>(CurtainDirection::RightToLeft);

    const auto window = std::make_shared<TradingPostWindowParams>();
    window->TradingPostUnitBehaviour = this;
    window->WindowBehaviourType = TypeOf<CloseOtherWindowBehaviour>();

    const auto pack = std::make_shared<CommandPack>();
    // The location comes before its window, and the check after both can tell whether the window
    // did open.
    pack->Add<OpenExtraLocationCommand>(location).Add<OpenWindowCommand>(TradingPostWindowParams::WindowName, window);
    // Only the window leads back to the town.
    pack->Add<InvokeActionCommand>([self = Ref(this), windows = Inject<IWindowManager>()] {
        if (self && !windows->IsWindowOpened(TradingPostWindowParams::WindowName))
            self->_signals->Fire(RegisterCommandSignal{self->BuildCloseLocationCommandPack()});
    });
    return pack;
}

std::shared_ptr<CommandPack> TradingPostUnitBehaviour::BuildCloseLocationCommandPack() {
    const auto pack = std::make_shared<CommandPack>();
    // The curtain moves against the direction it had on the way in.
    pack->Add<CloseExtraLocationCommand>(CloseExtraLocationCommand::Params{
        CloudsCurtainParams::WindowName, std::make_shared<CloudsCurtainParams>(CurtainDirection::LeftToRight)});
    for (const auto& order : _data.Orders) {
        const bool isLeaving = order->State == OrderState::Ongoing;
        // Added after the closing of the map, so the rides follow it in the pack. Carts on the
        // road drive out and waiting ones drive in; those at home stay.
        if (isLeaving || order->State == OrderState::AwaitingUnload) StartCart(*pack, isLeaving, order->CartNumber);
    }
    return pack;
}

void TradingPostUnitBehaviour::StartCart(CommandPack& pack, bool forward, int index) {
    // An index stays in the set until its ride is finished, so coming back from the map again
    // meanwhile does not send the same cart twice.
    if (!_cartsLaunched.insert(index).second) return;
    // The same two points serve both ways, swapped for a return. The index gives each cart an
    // offset of its own.
    const CreateAndMoveWagonCommand::Route route{{"start", forward ? "trading_post" : "out"},
                                                 {"destination", forward ? "out" : "trading_post"},
                                                 {"cartPrefab", "donkey_cab_cargo"},
                                                 {"customPointOffsetX", std::to_string(index)}};
    const auto onStart = [](ICityActor&) { Log::Message("movement started"); };
    pack.Add<CreateAndMoveWagonCommand>(route, onStart, [self = Ref(this), index](ICityActor&) {
        Log::Message("movement finished");
        // Lets the cart ride again the next time the map is closed.
        if (self) self->_cartsLaunched.erase(index);
    });
}

}  // namespace Ombrel::Tuppet
