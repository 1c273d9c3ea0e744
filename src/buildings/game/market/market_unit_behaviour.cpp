/*
 * Fills a row of order slots up to the level's count, sells or skips their orders, and keeps the
 * unit's cloud in step. RefreshOrders is the common way in: loading, setup, level-ups and the cart
 * loop go through it, and it links, repairs and tops up the row. A sale gives the slot its next
 * order at once, while a skip puts it on hold until the tick of every second, or a payment, ends
 * the wait. The row lives in Data, so changes to it are followed by Save. The active order is
 * chosen here too, but is not part of Data.
 */
#include "buildings/game/market/market_unit_behaviour.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/engine/formulas/i_formulas_provider.h"
#include "balance/engine/progress/constants_public_model.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "balance/game/events/trail_points_public_model.h"
#include "buildings/game/market/market_views.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "core/engine/utility/uneven_dice.h"
#include "core/game/currency_name.h"
#include "core/game/halvyn_game_events.h"
#include "core/game/timer_create_hold.h"
#include "economy/engine/orders/order_manager.h"
#include "economy/game/i_trail_pass_event_observer.h"
#include "events/game/renovation/renovation_event_observer.h"
#include "flow/engine/commands/command_packs.h"
#include "flow/engine/commands/invoke_action_command.h"
#include "flow/engine/commands/location_commands.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/transitions/clouds_curtain_params.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/clouds/sprite_cloud_components.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {
namespace {

using SlotState = OpenedMarketOrder::OrderState;

constexpr auto NewOrderAlert = "market_new_order";
constexpr auto ReadyChestAlert = "market_order_is_ready";
constexpr auto PortraitCloud = "UnitMarketCloud";
constexpr auto AdsCharacter = "tuppet_baby";
// Rolled anew at each attempt that gets as far as the dice, so more stock changes and refreshes
// mean more offers.
constexpr float AdsChance = 0.2f;
constexpr int FirstLevelWithCart = 2;

/// The strongest first.
constexpr std::pair<std::string_view, float> CoinBoosters[] = {{"qv_boost_market_2", 1.2f},
                                                               {"qv_boost_market_1", 1.1f}};

ExtraLocationCommand::Transition Curtain(CurtainDirection direction) {
    return {CloudsCurtainParams::WindowName, std::make_shared<CloudsCurtainParams>(direction)};
}

}  // namespace

UNIT_BEHAVIOUR(MarketUnitBehaviour, "Market", Home)

MarketUnitBehaviour::MarketUnitBehaviour() = default;
// Defined here because the header only declares MarketCartLoop, and its unique_ptr needs the whole
// type to delete it.
MarketUnitBehaviour::~MarketUnitBehaviour() = default;

void MarketUnitBehaviour::Init() {
    // The callback tells the loop whether to go on. Below the first cart level it answers false
    // and leaves the row alone; otherwise the row is refreshed first.
    _cart = std::make_unique<MarketCartLoop>(Unit(), [this] {
        if (_player->Level() < FirstLevelWithCart) return false;
        RefreshOrders();
        return true;
    });
    On<GotDownUnitSignal>([this](const GotDownUnitSignal& signal) {
        // The signal comes for other units as well, so it is matched against this unit's own state
        // machine.
        if (signal.UnitStateMachine.Get() == &StateMachine()) _cart->Restart();
    });
    On<StockChangedSignal>([this] {
        TryCreateAdsOrder();
        UpdateCloud();
    });
    On<LevelUpSignal>([this] { RefreshOrders(); });
    On<GameEventSignal>([this](const GameEventSignal& signal) { OnGameEventSignal(signal); });
    Keep(Unit().OnChangeVisibleEvent.On([this](bool isVisible) { Tasks().Start(OnUnitVisibleHandler(isVisible)); }));
}

void MarketUnitBehaviour::ParseSave(const Value& saved) { Data = ReadSave<MarketUnitScheme>(saved); }

Task<> MarketUnitBehaviour::ParseSaveAsync(const Value&) {
    // Needs the Data that ParseSave has read: the refresh ends with a Save, which would otherwise
    // write a row built from nothing.
    RefreshOrders();
    return {};
}

void MarketUnitBehaviour::Setup() { RefreshOrders(); }

void MarketUnitBehaviour::Begin() {
    _cart->Restart();
    On<EverySecondSignal>([this] {
        // Loops over a copy of the list, so that a change to the row while a wait ends cannot
        // upset the loop. The slots themselves are shared, not copied.
        for (const Slot& slot : SharedList(Data.OpenedOrders)) EndWaitIfOver(slot);
    });
}

void MarketUnitBehaviour::Release() {
    // Stopped before it is destroyed, as its callback uses this object. The check covers a release
    // without an Init.
    if (_cart) _cart->Stop();
    _cart.reset();
}

void MarketUnitBehaviour::Save() { BaseUnitBehaviour::Save(Data); }

void MarketUnitBehaviour::OnClick() {
    // The clouds use this method as their tap handler too, so this one check also holds back their
    // taps while a location pack is under way.
    if (!_transit.expired()) return;
    _signals->Fire(EndOfAlerts({NewOrderAlert}));

    const auto params = std::make_shared<MarketWindowParams>();
    params->MarketUnitBehaviour = this;
    params->LocationRefId = ExtraLocationId;
    params->CameraRefId = ExtraCameraId;
    params->WindowBehaviourType = TypeOf<CloseOtherWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{MarketWindowParams::WindowName, params});
}

// ---- The row of customers

void MarketUnitBehaviour::RefreshOrders() {
    // Comes first, because the next step judges a slot by the goods and reward of its linked
    // order. An Id of 0 has no order to look up.
    for (const Slot& slot : Data.OpenedOrders)
        if (!slot->BaseOrder && slot->Id != 0) slot->LinkBaseOrder(_orderManager->GetOrder(slot->Id));

    // A customer who is not on hold but whose order lacks goods or reward could never be served,
    // so he is replaced. An advert slot is exempt, since it has no order by design.
    for (const Slot& slot : SharedList(Data.OpenedOrders))
        if (slot->Hold <= 0 && !slot->IsAdsOrder && (slot->Required().empty() || slot->Reward().empty()))
            ReplaceSkippedOrder(slot);

    // Signed arithmetic: a count of 5 with 3 slots adds two, while a count of 3 with 4 slots gives
    // -1, and nothing is added or removed.
    const auto missing = GetCurentLevelSettings().Count - std::ssize(Data.OpenedOrders);
    // Each new slot joins the row before the next is made, so DrawUnused sees its character and
    // cart as taken.
    for (int added = 0; added < missing; ++added) Data.OpenedOrders.push_back(CreateNewMarketCart());
    if (missing > 0) AnnounceNewOrder();

    TryCreateAdsOrder();
    UpdateCloud();
    Save();
    // Chosen last, since the replacements above set the active order themselves.
    _activeOrder = FindFirstOrderToSelect();
}

void MarketUnitBehaviour::RefreshOrderReadyState() {
    // Only Normal and Ready follow the stock. New, Moving and Skipped belong to other steps and
    // must not be overwritten here.
    for (const Slot& slot : Data.OpenedOrders)
        if (!slot->IsAdsOrder && (slot->State == SlotState::Normal || slot->State == SlotState::Ready))
            UpdateReadyState(*slot);
    UpdateCloud();
}

MarketPublickScheme::ConfigByLevel MarketUnitBehaviour::GetCurentLevelSettings() const {
    return Settings().GetCurentLevelSettings(_player->Level());
}

bool MarketUnitBehaviour::CanBeServed(const OpenedMarketOrder& slot) const {
    // A slot without goods does not count as served, whatever the stock holds.
    return !slot.Required().empty() && _stockModel->HasItems(slot.Required());
}

void MarketUnitBehaviour::UpdateReadyState(OpenedMarketOrder& slot) const {
    slot.State = CanBeServed(slot) ? SlotState::Ready : SlotState::Normal;
}

// Tries in turn a customer who can be served now, the present choice if it is still in the row,
// the first customer who is not on hold, and the first slot of any kind. Null comes back only for
// an empty row.
MarketUnitBehaviour::Slot MarketUnitBehaviour::FindFirstOrderToSelect() const {
    const auto& slots = Data.OpenedOrders;
    const auto buyers = slots.Where([](const auto& slot) { return !slot.IsAdsOrder && !slot.IsHeld(); });
    if (Slot ready = buyers.First([this](const auto& slot) { return CanBeServed(slot); })) return ready;
    if (std::ranges::count(slots, _activeOrder) > 0) return _activeOrder;
    if (!buyers.empty()) return buyers.front();
    return slots.empty() ? nullptr : slots.front();
}

// ---- New customers

MarketUnitBehaviour::Slot MarketUnitBehaviour::CreateNewMarketCart() {
    // Starts without an order and with no wait; LinkNewOrder supplies the order. The slot is not
    // in the row yet, and the caller has to put it there.
    const auto slot = std::make_shared<OpenedMarketOrder>(nullptr, _time->CurrentTime(), 0);
    LinkNewOrder(*slot);
    slot->Character = DrawUnused(Settings().Characters, &OpenedMarketOrder::Character);
    slot->Car = DrawUnused(Settings().Cars, &OpenedMarketOrder::Car);
    // All carts start at the first point.
    for (const auto& [id, point] : _trailPoints->GetList()) slot->Path.push_back(id);
    // With three points the path keeps the second and third, and stage 0 heads for the second.
    if (!slot->Path.empty()) slot->Path.erase(slot->Path.begin());
    return slot;
}

void MarketUnitBehaviour::LinkNewOrder(OpenedMarketOrder& slot) {
    const std::string& type = Settings().OrderType;
    // The running count doubles as the index of the preset. With 3 presets, counts 0 to 2 take
    // them in turn, and from 3 on orders are generated.
    const int* preset = TryGet(Settings().StartOrderIds, Data.StartOrdersTakenCount);
    slot.LinkBaseOrder(preset ? _orderManager->NewOrderFromPreset(type, *preset, GetUnitIndex())
                              : _orderManager->NewOrder(type, GetUnitIndex(), true));
    // Raised only after the preset has been read, or the first one would be passed over.
    AddTo(Data.StartOrdersTakenCount, 1);
    if (_trailPass->IsTrailPassPurchased()) ApplyBooster(slot);
}

// Changes the slot in place, so whoever holds it sees the next customer, and its cart and path
// stay. The old order is removed first, while the slot still points to it. The character is drawn
// with the old one still in the row, so the same one returns only when no other is free.
void MarketUnitBehaviour::ReplaceOrder(OpenedMarketOrder& slot) {
    _orderManager->RemoveOrder(slot.BaseOrder);
    LinkNewOrder(slot);
    slot.IsAdsOrder = false;
    slot.Character = DrawUnused(Settings().Characters, &OpenedMarketOrder::Character);
}

std::string MarketUnitBehaviour::DrawUnused(const std::vector<std::string>& all,
                                            std::string OpenedMarketOrder::* field) const {
    // With three names and two of them in the row, the third is certain. Once all are taken, the
    // draw is from the full list, and duplicates appear.
    if (all.empty()) return "";
    std::vector<std::string> unused = all;
    for (const Slot& slot : Data.OpenedOrders) std::erase(unused, (*slot).*field);
    return GetRandomElement(*_random, unused.empty() ? all : unused);
}

void MarketUnitBehaviour::TryCreateAdsOrder() {
    // The count has to exceed the number of presets: with 3 of them, the offer can come from the
    // fourth order on.
    if (Data.StartOrdersTakenCount <= std::ssize(Settings().StartOrderIds)) return;
    if (Data.OpenedOrders.First(std::mem_fn(&OpenedMarketOrder::IsAdsOrder))) return;
    // The dice are thrown only when an advert is available.
    if (!AdsBridge().CanShowAd() || !UnevenDice::Throw(*_random, AdsChance)) return;

    const Slot& slot = Data.OpenedOrders.emplace_back(std::make_shared<OpenedMarketOrder>());
    slot->Character = AdsCharacter;
    slot->IsAdsOrder = true;
    AnnounceNewOrder();
    Save();
}

void MarketUnitBehaviour::RemoveAdsOrder() {
    // Without an advert slot there is nothing to remove, and the save is left out.
    if (Data.OpenedOrders.Remove(Data.OpenedOrders.First(std::mem_fn(&OpenedMarketOrder::IsAdsOrder)).get())) Save();
}

void MarketUnitBehaviour::ShowAd(std::function<void()> onFailed) {
    // Runs when the bridge reports a reward key. A key for which no reward can be generated pays
    // nothing.
    const auto give = [this](const std::string& key) {
        if (const std::optional reward = _rewardTemplates->GenerateReward(key))
            _signals->Fire(RewardSignal(*reward, MechanickKey).SetChest({}));
    };
    AdsBridge().ShowAd(give, nullptr, std::move(onFailed));
    RemoveAdsOrder();
}

void MarketUnitBehaviour::AnnounceNewOrder() {
    _signals->Fire(GameEventSignal(HalvynGameEvents::CreateNewMarketOrder));
    // Stays up until OnClick ends it.
    _signals->Fire(LastingAlert({NewOrderAlert}));
}

// ---- Selling and skipping

GameEventSignal MarketUnitBehaviour::SaleEvent(const OpenedMarketOrder& slot, Vec2 position) const {
    // The goods spent are left out, because the callers differ: GetRewards adds them for its
    // estimate, and a sale adds them only if goods were paid, not a ticket.
    return GameEventSignal(HalvynGameEvents::MarketOrderSell)
        .Add(EventParams::ID, slot.Id)
        .Add(EventParams::CraftPower, UnitId())
        .Add(EventParams::ItemsGet, slot.Reward())
        .Add(EventParams::Position, position);
}

// With a limit of 100 and 97 in stock there is room for 3. Zero or less means that no more fit.
int MarketUnitBehaviour::RoomForRenovationPoints() const {
    if (!_renovation->BringsPoints()) return 0;
    // Those of the last sale may still be in the air.
    return _constants->Content().At("MaxRenovationPoints").GetInt() -
           _stockModel->TotalCount(CurrencyName::RenovationPoints);
}

ItemPairs MarketUnitBehaviour::GetRewards(const OpenedMarketOrder& slot) const {
    ItemPairs rewards = slot.Reward();
    // Only a question to the running events about their extra points. It is not fired, so the
    // position can stay empty.
    const GameEventSignal sale = SaleEvent(slot, {}).Add(EventParams::ItemsSpent, slot.Required());
    if (!slot.IsAdsOrder) std::ranges::copy(_eventPoints.GetExtraPoints(sale), std::back_inserter(rewards));
    // Drops the points only when there is no room at all. With room for 3 and a reward of 5, the
    // list still says 5, and the sale cuts it to 3 when it pays.
    if (RoomForRenovationPoints() < 1)
        std::erase_if(rewards, [](const ItemPair& reward) { return reward.first == CurrencyName::RenovationPoints; });
    // Going through a map leaves each id once, so that a sale sends a single reward signal for it.
    const OrderedMap<std::string, int> sums = ToDictionary(rewards);
    return {sums.begin(), sums.end()};
}

std::optional<ItemPairs> MarketUnitBehaviour::CompleteOrderAndGetNew(const Slot& slot, bool usesTicket,
                                                                     const std::vector<Vec2>& rewardPlaces,
                                                                     Vec2 position) {
    const ItemPairs price = usesTicket ? ItemPairs{{CurrencyName::TicketsID::QV_TICKET, 1}} : slot->Required();
    // A ticket replaces the price, not the order: a slot without goods cannot be sold for a ticket
    // either. Nothing has changed yet when this returns.
    if (slot->Required().empty() || !_stockModel->HasItems(price)) return std::nullopt;

    _sound->PlaySound(SFX::UI().Trail.CarriageOnCompletedReward);
    slot->IsTicketOrder = usesTicket;
    // Rewards and event are built before anything is taken or replaced, since ReplaceOrder gives
    // this same slot another order.
    ItemPairs rewards = GetRewards(*slot);
    GameEventSignal sale = SaleEvent(*slot, position);
    if (!usesTicket) sale.Add(EventParams::ItemsSpent, price);
    _stockModel->TakeItems(price, MechanickKey);
    _signals->FireGuarded(sale);
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        // A reference, so that the cut below also reaches the list that is returned.
        auto& [id, count] = rewards[i];
        if (id == CurrencyName::RenovationPoints) count = std::min(count, RoomForRenovationPoints());
        // With 2 places and 3 rewards, the third starts from the first place. Without places, all
        // start from `position`.
        const Vec2 place = rewardPlaces.empty() ? position : rewardPlaces[i < rewardPlaces.size() ? i : 0];
        _signals->Fire(RewardSignal(id, count, MarketWindowParams::WindowName).AddPosition(place));
    }

    ReplaceOrder(*slot);
    UpdateCloud();
    Save();
    _activeOrder = slot;
    return rewards;
}

MarketUnitBehaviour::Slot MarketUnitBehaviour::SkipOrder(int orderId) {
    return SkipOrder(orderId, SecondsWithoutCustomer());
}

MarketUnitBehaviour::Slot MarketUnitBehaviour::SkipOrder(int orderId, int hold) {
    // Slots without a linked order are passed over, so an advert slot cannot be skipped by its Id.
    const Slot slot = Data.OpenedOrders.First([&](const auto& each) { return each.BaseOrder && each.Id == orderId; });
    if (!slot) return nullptr;
    _orderManager->RemoveOrder(slot->BaseOrder);
    // The slot stays in the row as a gap. EndWaitIfOver measures the wait from this moment and
    // fills it.
    slot->SetOnHold(_time->CurrentTime(), hold);
    slot->State = SlotState::Skipped;
    UpdateCloud();
    Save();
    return slot;
}

void MarketUnitBehaviour::EndWaitIfOver(const Slot& slot) {
    // Called every second for each slot, so it leaves at once if there is no wait or the wait is
    // still running.
    if (slot->Hold <= 0 || IsInHoldingState(*slot, _time->CurrentTime())) return;
    if (slot->State == SlotState::Moving && ++slot->CurrentStage >= std::ssize(slot->Path))
        Tasks().Start(OnHasOrderCompleteMoving(true));
    ReplaceSkippedOrder(slot);
}

// Also used by RefreshOrders for a slot that was not waiting but had an unusable order. The new
// order has to be linked before the ready state is worked out from its goods, which also takes the
// slot out of Skipped.
MarketUnitBehaviour::Slot MarketUnitBehaviour::ReplaceSkippedOrder(Slot slot) {
    ReplaceOrder(*slot);
    slot->Hold = 0;
    UpdateReadyState(*slot);
    UpdateCloud();
    Save();
    return _activeOrder = slot;
}

int MarketUnitBehaviour::SpeedUpPrice(const OpenedMarketOrder& slot) const {
    // Priced by the time still left: of a hold of 300 seconds with 120 gone, 180 are charged.
    return _formulas->GetSpeedUpCost(slot.CreateAt.SecondsLeft(_time->CurrentTime(), slot.Hold));
}

bool MarketUnitBehaviour::OnSpeedUp(const Slot& slot) {
    const int price = SpeedUpPrice(*slot);
    // The hold is checked before the till is asked, so a slot whose wait has just ended costs
    // nothing.
    if (!slot->IsHeld() || !_till->Take({{CurrencyName::Hard, price}}, MarketWindowParams::WindowName)) return false;
    ReplaceSkippedOrder(slot);
    return true;
}

// ---- Boosters

void MarketUnitBehaviour::OnGameEventSignal(const GameEventSignal& signal) {
    if (signal.Eventname != BaseGameEvents::ItemGet) return;
    // Null both when the event has no ID and when the ID is not a string; either way it is
    // ignored.
    const auto* id = std::get_if<std::string>(signal.GetAll().Find(EventParams::ID));
    // The prefix covers both ids in CoinBoosters.
    if (!id || !id->starts_with("qv_boost_market")) return;
    for (const Slot& slot : Data.OpenedOrders)
        if (slot->BaseOrder) ApplyBooster(*slot);
    Save();
}

void MarketUnitBehaviour::ApplyBooster(OpenedMarketOrder& slot) {
    // The first match wins, so with both boosters in stock the factor is 1.2, and the two are not
    // multiplied.
    const auto booster =
        std::ranges::find_if(CoinBoosters, [this](const auto& each) { return _stockModel->HasItem(each.first); });
    const ItemPairs& reward = slot.Reward();
    // Compared in lower case, because the reward may spell the currency's id differently.
    const auto coins =
        std::ranges::find_if(reward, [](const ItemPair& entry) { return ToLower(entry.first) == CurrencyName::Soft; });
    if (booster == std::end(CoinBoosters) || coins == reward.end()) return;

    // The reward is addressed by its index in the order. With the 1.2 booster, 50 coins become 60.
    _orderManager->SetRewardCount(slot.Id, static_cast<int>(coins - reward.begin()),
                                  RoundEven(static_cast<float>(coins->second) * booster->second));
    // Linked again so that the slot takes up the order with the changed count.
    slot.LinkBaseOrder(_orderManager->GetOrder(slot.Id));
}

// ---- Clouds

std::vector<std::string> MarketUnitBehaviour::ReadyCharacters() const {
    std::vector<std::string> characters;
    for (const Slot& slot : Data.OpenedOrders)
        if (CanBeServed(*slot)) characters.push_back(slot->Character);
    return characters;
}

Task<> MarketUnitBehaviour::UpdateCloudAsync() {
    // Further calls of UpdateCloud before this point find the flag set and start nothing, so one
    // pass serves them all.
    co_await EndOfFrame();
    // Cleared before the cloud is awaited, so that a change during the loading starts a pass of
    // its own.
    _isCloudStale = false;

    // With nobody to show, a cloud of another kind may stay.
    const BaseCloudUnitComponent* present = StateMachine().CloudUnitHelper().CurrentCloud();
    // If the portrait cloud is the one present, an empty list still goes on, so that its old
    // portraits are replaced.
    if (ReadyCharacters().empty() && !dynamic_cast<const MarketCloudUnitComponent*>(present)) co_return;

    const Ref cloud = co_await GetCloudAsync<MarketCloudUnitComponent>(PortraitCloud, [this] { OnClick(); });
    if (!cloud) co_return;
    // Read again, as the stock may have changed while the cloud was loading.
    cloud->SetSprites(ReadyCharacters());
    if (Unit().UnitHiden()) cloud->Hide();
}

Task<> MarketUnitBehaviour::OnUnitVisibleHandler(bool isVisible) {
    // Keeps a mere change of visibility from bringing up a portrait cloud with nobody in it.
    if (ReadyCharacters().empty()) co_return;
    const Ref cloud = co_await GetCloudAsync<MarketCloudUnitComponent>(PortraitCloud, [this] { OnClick(); });
    if (!cloud) co_return;
    cloud->Object().SetActive(isVisible);
    isVisible ? cloud->Enable() : cloud->Disable();
}

Task<> MarketUnitBehaviour::OnHasOrderCompleteMoving(bool isShown) {
    const Ref cloud = co_await GetCloudAsync<BaseCloudUnitSpriteComponent>("UnitSpriteCloud", [this] { OnClick(); });
    // Without a cloud the alert is neither raised nor ended.
    if (!cloud) co_return;
    if (isShown) {
        _signals->Fire(LastingAlert({ReadyChestAlert}));
        cloud->Add("chest");
    } else {
        _signals->Fire(EndOfAlerts({ReadyChestAlert}));
        cloud->RemoveAll("chest");
        // The cloud can carry other sprites besides the chest, so it closes only when nothing is
        // left.
        if (cloud->ContentCount() < 1) cloud->Disable();
    }
}

// ---- The trail

MarketUnitBehaviour::Slot MarketUnitBehaviour::CompletePathAndCreateNew(Slot slot, bool isActivated) {
    Tasks().Start(OnHasOrderCompleteMoving(false));
    _signals->Fire(GameEventSignal(HalvynGameEvents::WagonComplete));
    // Done while the old slot still points to its order; afterwards the row lets go of that slot.
    _orderManager->RemoveOrder(slot->BaseOrder);

    // Made while the old slot is still in the row, so its character and cart count as taken.
    // Unlike a sale, this yields a new object, and holders of the old one have to switch to the
    // returned slot.
    const Slot next = CreateNewMarketCart();
    // Takes over the same position, which keeps the order of the row.
    std::ranges::replace(Data.OpenedOrders, slot, next);
    Save();
    if (isActivated) _activeOrder = next;
    return next;
}

void MarketUnitBehaviour::PlayCarAnimation() { _cart->PlayStop(); }

std::shared_ptr<CommandPack> MarketUnitBehaviour::BuildOpenLocationCommandPack() {
    const auto pack = std::make_shared<CommandPack>();
    pack->Add<OpenExtraLocationCommand>(
        OpenExtraLocationCommand::Params{Curtain(CurtainDirection::RightToLeft), this, ExtraLocationId, ExtraCameraId});
    // Transit comes after the pack's own commands, because the command that it adds has to be the
    // last.
    return Transit(pack);
}

std::shared_ptr<CommandPack> MarketUnitBehaviour::BuildCloseLocationCommandPack() {
    const auto pack = std::make_shared<CommandPack>();
    pack->Add<CloseExtraLocationCommand>(Curtain(CurtainDirection::LeftToRight));
    return Transit(pack);
}

std::shared_ptr<CommandPack> MarketUnitBehaviour::Transit(std::shared_ptr<CommandPack> pack) {
    // A pack that fails never gets to its last command, but lets go of it all the same.
    auto token = std::make_shared<bool>();
    // Only watches the token, whose value means nothing. The command below becomes its sole owner,
    // so running that command or dropping the pack ends the transit and lets OnClick work again.
    _transit = token;
    pack->Add<InvokeActionCommand>([token = std::move(token)]() mutable { token.reset(); });
    return pack;
}

}  // namespace Ombrel::Tuppet
