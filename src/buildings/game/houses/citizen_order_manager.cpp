/*
 * Runs the orders of the houses from their making to their end. The game's start, a finished
 * building, a new level or a loaded location leads to a refresh, which restarts the timers of open
 * orders, hands the orders back to their houses and then tries to make a new one. Served, refused,
 * watched or run out, an order ends in `CloseOrder`, which clears the house, the model and the
 * timer and sees that a wait for the next one is running. The private model's list says which
 * orders are open, so each way to an end asks it first.
 */
#include "buildings/game/houses/citizen_order_manager.h"

#include "balance/engine/rewards/i_reward_template_provider.h"
#include "balance/game/messages/characters_public_model.h"
#include "balance/game/orders/citizen_orders_public_model.h"
#include "buildings/game/houses/house_behaviours.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "core/engine/utility/uneven_dice.h"
#include "core/game/halvyn_game_events.h"
#include "core/game/timer_create_hold.h"
#include "economy/engine/orders/order_manager.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/input/town_editing.h"
#include "state/engine/runtime_model_provider.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/town/units_model.h"
#include "state/game/player_model.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr double QuietSecondsAfterStart = 10;
constexpr float AdvertChance = 0.2f;

}  // namespace

BootDependencies CitizenOrderManager::Dependencies() const { return DependsOn<RuntimeModelProvider, OrderManager>(); }

Task<> CitizenOrderManager::InitializeAsync() {
    // Has to exist before the first order is drawn, as later code uses it without asking whether
    // it is there.
    _ads.emplace();
    _subscriptions += _signals->On<GameStartedSignal>([this] { _tasks.Start(RefreshOrdersAfterDelay()); });
    _subscriptions += _signals->On<BuildingCompliteUnitSignal>([this] { RefreshOrders(); });
    _subscriptions += _signals->On<LevelUpSignal>([this] { RefreshOrders(); });
    // After a visit the houses are new ones, which know nothing of their orders.
    _subscriptions += _signals->On<LocationLoadedSignal>([this](const LocationLoadedSignal& signal) {
        // Stored before the refresh, because `IsHomeShown` reads it there.
        _shownTown = signal.LocationMode;
        RefreshOrders();
    });
    return {};
}

// The location last reported as loaded and the manager's present mode both have to be home. While
// the two disagree, or loading goes on, no refresh and no new order goes ahead.
bool CitizenOrderManager::IsHomeShown() const {
    return _shownTown == LocationMode::Home && _locations->Mode() == LocationMode::Home &&
           _locations->LoadingState() == LoadingStatus::Done;
}

const CitizenOrderConfigByLevel* CitizenOrderManager::LevelEntry() const {
    return _settings->GetCurentLevelSettings(_player->Level());
}

// Compares pointers, not ids. An order that is gone, whose weak pointer gives null, therefore
// counts as not open.
bool CitizenOrderManager::IsOpen(const Order& order) const {
    return std::ranges::count(_data->OpenedOrders(), order) > 0;
}

// ---- Refreshing

Task<> CitizenOrderManager::RefreshOrdersAfterDelay() {
    // A lesson that goes on after a restart may be about to point at an order.
    co_await Until([this] { return _game->IsTutorialState(); }, QuietSecondsAfterStart);
    // Until this is set, the refreshes that other signals ask for return without touching an
    // order.
    _canRefreshOrders = true;
    RefreshOrders();
}

Task<> CitizenOrderManager::RefreshOrdersAsync() {
    co_await _editing->End();
    // Asked only after the wait, since the level and the town may have changed while the player
    // was editing.
    if (!_canRefreshOrders || !LevelEntry() || !IsHomeShown()) co_return;
    const SharedList<CitizenOrderPrivateItem> opened = _data->OpenedOrders();
    // Each call may close its order and take it out of the model. The new one is tried last, so
    // that the places, houses and people set free here count for it.
    for (const Order& order : opened) RefreshOrder(order);
    TryCreateNewOrder();
}

void CitizenOrderManager::RefreshOrder(const Order& order) {
    if (!order->BaseOrder && order->Id != 0) order->LinkBaseOrder(_orders->GetOrder(order->Id));
    // Comes before the search for the house, so an order that ran out while the game was closed is
    // ended as timed out, whether its house stands or not.
    if (!IsInHoldingState(*order, _time->CurrentTime())) return OnOrderLifetimeOut(order);
    if (order->Id != 0 || order->IsAdsOrder) {
        CitizenOrderUnitBehaviour* house = GetUnitWithOrder(*order);
        // A house that is gone ends the order. For one that is only put aside the timer runs on,
        // and the house takes the order up again in its `Init`.
        if (!house && !IsAside(order->UnitInstance)) return CloseOrder(order);
        if (house) house->SetOrder(order);
    }
    StartLifetime(order);
}

void CitizenOrderManager::StartLifetime(const Order& order) {
    if (!order->Timer) order->Timer = std::make_shared<Countdown>();
    // The order owns the timer and the timer owns this callback, so a strong pointer here would
    // keep the order alive for good.
    order->Timer->Start(order->CreateAt, order->Hold, [this, weak = std::weak_ptr(order)] {
        if (const Order ended = weak.lock(); IsOpen(ended)) OnOrderLifetimeOut(ended);
    });
}

// ---- New orders

Task<> CitizenOrderManager::TryCreateNewOrderAsync() {
    co_await _editing->End();
    const CitizenOrderConfigByLevel* rules = LevelEntry();
    // `Count` is the most orders that may be open at this level. When it is reached, no countdown
    // is started either: closing an order starts the next one.
    if (!rules || !IsHomeShown() || std::ssize(_data->OpenedOrders()) >= rules->Count) co_return;
    CitizenOrderUnitBehaviour* house = GetUnitForOrder();
    if (!house) co_return;

    // With the last creation at 1000 and a frequency of 300, a call at 1200 makes nothing and only
    // starts the countdown to 1300, which leads back here.
    if (_data->LastOrderCreationTime().IsOver(_time->CurrentTime(), rules->CreateFrequency)) {
        // When nobody is free, the creation time stays as it was and no countdown starts. The next
        // refresh or closed order tries again.
        if (!CreateNewCitizenOrder(*house, rules->Hold)) co_return;
        _data->SetLastOrderCreationTime(_time->CurrentTime());
    }
    StartCreationCountdown();
}

void CitizenOrderManager::StartCreationCountdown() {
    if (const CitizenOrderConfigByLevel* rules = LevelEntry())
        _creation.Start(_data->LastOrderCreationTime(), rules->CreateFrequency, [this] { TryCreateNewOrder(); });
}

// Asks neither for `Count` nor for `CreateFrequency`, so a house can get an order while the town
// already has as many as the level allows.
CitizenOrderManager::Order CitizenOrderManager::LetAsk(CitizenOrderUnitBehaviour& house) {
    const CitizenOrderConfigByLevel* rules = LevelEntry();
    if (!rules || !IsHomeShown()) return nullptr;
    if (!house.AsksForGoods()) {
        // Without an order this passes null, which `CloseOrder` ignores. An advert has to go
        // first, which also sets its person free for the new order.
        CloseOrder(_data->GetOrderForUnit(house.InstanceId()));
        AddOrder(house, rules->Hold, false);
    }
    Order order = _data->GetOrderForUnit(house.InstanceId());
    // Still null when `AddOrder` found no free person.
    if (!order) return nullptr;
    // An order that was already there starts its full time anew; for one just made this changes
    // next to nothing.
    order->CreateAt = _time->CurrentTime();
    order->Hold = rules->Hold;
    _data->SaveReplasedOrder(order->Id, order);
    StartLifetime(order);
    return order;
}

bool CitizenOrderManager::CreateNewCitizenOrder(CitizenOrderUnitBehaviour& house, int lifetime) {
    // The people are checked first, so that no advert is drawn when nobody could offer it.
    return !FreeCharacters().empty() && AddOrder(house, lifetime, DrawsAdvert());
}

// The first yes of the limits after a pause comes also when the day has no more adverts.
bool CitizenOrderManager::DrawsAdvert() {
    // With three start orders the count has to be above three, so the fourth order still asks for
    // goods and the fifth is the first that may be an advert. The dice are thrown last, when all
    // else allows one.
    return _data->OrdersTakenCount() > std::ssize(_settings->Content().StartOrderIds) && _data->NoAdsOrders() &&
           _ads->CanShowAd() && _ads->CheckCap() && UnevenDice::Throw(*_random, AdvertChance);
}

bool CitizenOrderManager::AddOrder(CitizenOrderUnitBehaviour& house, int lifetime, bool isAds) {
    const std::vector<std::string> characters = FreeCharacters();
    // Has to come before the goods are chosen, as `GetNewBaseOrder` moves the count of taken
    // orders on. An advert has no goods and leaves that count alone.
    if (characters.empty()) return false;
    const auto goods = isAds ? nullptr : GetNewBaseOrder(house.InstanceId());
    const auto order = std::make_shared<CitizenOrderPrivateItem>(
        goods, _time->CurrentTime(), lifetime, GetRandomElement(*_random, characters), house.InstanceId());
    order->IsAdsOrder = isAds;
    // In the model before its timer starts, since the timer ends only what `IsOpen` finds there.
    _data->AddOrder(order);
    house.SetOrder(order);
    StartLifetime(order);
    return true;
}

std::shared_ptr<BaseOrder> CitizenOrderManager::GetNewBaseOrder(int houseId) {
    const CitizenOrderPublicScheme& settings = _settings->Content();
    // The count before this order serves as the index of its preset. With three start orders, 0, 1
    // and 2 pick one each, and from 3 on the goods are generated.
    const int taken = _data->OrdersTakenCount();
    _data->SetOrdersTakenCount(taken + 1);
    if (taken >= std::ssize(settings.StartOrderIds)) return _orders->NewOrder(settings.OrderType, houseId, true);
    return _orders->NewOrderFromPreset(settings.OrderType, settings.StartOrderIds.at(taken), houseId);
}

std::vector<std::string> CitizenOrderManager::FreeCharacters() const {
    std::vector<std::string> ids;
    for (const auto& [id, character] : _characters->Content())
        if (character.UseForOrders && character.Level <= _player->Level()) ids.push_back(id);
    // Whoever has an open order is struck out, so no two open orders share a person. The list may
    // end up empty, which callers have to check before they draw from it.
    for (const Order& order : _data->OpenedOrders()) std::erase(ids, order->Character);
    return ids;
}

CitizenOrderUnitBehaviour* CitizenOrderManager::GetUnitForOrder() const {
    auto houses = _units->GetBehaviourInstancesByInterface<CitizenOrderUnitBehaviour>();
    std::erase_if(houses, [this](const auto* house) { return _data->GetOrderForUnit(house->InstanceId()) != nullptr; });
    return houses.empty() ? nullptr : GetRandomElement(*_random, houses);
}

bool CitizenOrderManager::IsAside(int house) const {
    const auto record = _units->UnitsModel().Get(house);
    return record && !record->Deleted && !_units->Get(house);
}

CitizenOrderUnitBehaviour* CitizenOrderManager::GetUnitWithOrder(const CitizenOrderPrivateItem& order) const {
    const UnitController* unit = _units->Get(order.UnitInstance);
    return unit ? unit->GetBehaviourByInterface<CitizenOrderUnitBehaviour>() : nullptr;
}

// ---- The ends of an order

bool CitizenOrderManager::CompleteOrder(Order order, bool usesTicket, const std::vector<Vec2>& rewardPlaces,
                                        Vec2 eventPosition) {
    const ItemPairs price = usesTicket ? ItemPairs{{TicketId, 1}} : order->Required();
    // All checks stand before the first change, so a refusal leaves the stock and the order
    // untouched.
    if (!IsOpen(order) || order->IsAdsOrder || !_stock->HasItems(price)) return false;

    const ItemPairs reward = order->Reward();
    order->IsTicketOrder = usesTicket;
    _stock->TakeItems(price, _settings->Content().OrderType);
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::CitizenOrderSell)
                              .Add(EventParams::ID, order->Id)
                              .Add(EventParams::ItemsGet, reward)
                              .Add(EventParams::Position, eventPosition));
    for (std::size_t i = 0; i < reward.size(); ++i) {
        // When there are more rewards than places, the rest share the last place: with three
        // rewards and two places, the third flies from the second. Without places all fly from the
        // event's position.
        const Vec2 place = rewardPlaces.empty() ? eventPosition : rewardPlaces[std::min(i, rewardPlaces.size() - 1)];
        _signals->Fire(RewardSignal(reward[i], CitizenOrderWindowParams::WindowName).AddPosition(place));
    }
    CloseOrder(order);
    return true;
}

void CitizenOrderManager::ShowAd(Order order, std::function<void()> onGiven, Vec2 refusalPosition) {
    if (!IsOpen(order)) return;
    // The prizes are worked out now and kept by value, because the order is closed long before the
    // advert ends. With none to give, `onGiven` is not called.
    const auto give = [this, prizes = GetPossibleAdsReward(*order), onGiven](const std::string&) {
        if (prizes.empty()) return;
        const ItemPair& prize = GetRandomElement(*_random, prizes);
        _signals->Fire(RewardSignal(prize, CitizenOrderWindowParams::WindowName).SetChest({}));
        onGiven();
    };
    if (_ads->CheckCap()) _ads->ShowAd(give, nullptr, _ads->RefusalAt(refusalPosition));
    CloseOrder(order);
}

ItemPairs CitizenOrderManager::GetPossibleAdsReward(const CitizenOrderPrivateItem& order) const {
    ItemPairs prizes;
    // Each id in the list adds at most the first item of its reward, and one that yields nothing
    // is skipped: of three ids with one empty, two prizes remain.
    for (const auto& id : Split(_ads->GetRewardKey(), ','))
        if (const auto reward = _rewardTemplates->GenerateReward(id, order.CreateAt.Seconds());
            reward && !reward->empty())
            prizes.push_back(reward->front());
    return prizes;
}

// An order made at 1000 with a hold of 600 ended at 1600, even if the game is opened at 5000. With
// a frequency of 300 the next was due at 1900, so it can be made at once. The sum is taken in 64
// bits, so a long hold can't overflow before it is clamped.
void CitizenOrderManager::OnOrderLifetimeOut(Order order) {
    _signals->FireGuarded(GameEventSignal(HalvynGameEvents::CitizenOrderLifetimeOut).Add(EventParams::ID, order->Id));
    // That may have been while the game was closed: the next one has then been due for long.
    const int end = ClampToInt(std::int64_t{order->CreateAt.Seconds()} + order->Hold);
    CloseOrder(std::move(order), end);
}

void CitizenOrderManager::CloseOrder(Order order) { CloseOrder(std::move(order), _time->CurrentTime()); }

// Takes the order by value: the model may drop its own pointer below, and the timer is still
// needed after that.
void CitizenOrderManager::CloseOrder(Order order, int end) {
    if (!IsOpen(order)) return;
    _orders->RemoveOrder(_orders->GetOrder(order->Id));
    if (CitizenOrderUnitBehaviour* house = GetUnitWithOrder(*order)) house->RemoveOrder();
    _data->RemoveOrder(*order);
    if (order->Timer) order->Timer->Stop();

    // A countdown that is running is left alone, so closing several orders does not push the next
    // one further away. None runs if the last ran out while the town was full.
    if (_creation.IsPlaying()) return;
    _data->SetLastOrderCreationTime(end);
    StartCreationCountdown();
}

}  // namespace Ombrel::Tuppet
