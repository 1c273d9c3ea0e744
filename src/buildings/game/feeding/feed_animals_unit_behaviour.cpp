/*
 * Runs the slots of a unit that is fed: an item leaves the stock, is stored as feed by its worth,
 * and starts empty slots, while a finished slot is emptied in exchange for a reward. Slot states,
 * timers and the stored feed come from the base class; the code here adds prices, stock, room and
 * event points around them. The unit's product, looked up by the unit's id, gives the craft time,
 * the reward and the room check. Payment comes before the change of slots, so a refused payment
 * leaves them as they were.
 */
#include "buildings/game/feeding/feed_animals_unit_behaviour.h"

#include "balance/game/formulas/formulas_provider.h"
#include "balance/game/items/i_item_provider.h"
#include "balance/game/town/feed_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "events/engine/events_point_aggregator.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/base_window_controller.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {
namespace {

/// What fields and farms earn in events has one name in the statistics.
constexpr auto EventPointsTag = "IGrower";

}  // namespace

UNIT_BEHAVIOUR(FeedAnimalsUnitBehaviour, "FeedAnimals", Home)

// ---- What the player does

std::optional<std::vector<int>> FeedAnimalsUnitBehaviour::Feed(const std::string& feedId, std::vector<int> slots) {
    // Both checks come before the first change, so a refused call costs no feed.
    if (slots.empty() || !_stock->HasItem(feedId)) return std::nullopt;
    _stock->TakeItem(feedId, 1, Settings().FeedingWindowName);
    // The worth has to be stored before the slots start, since StartSlots is told only which
    // slots, not how much feed was added.
    StoreFeed(WorthOf(feedId));
    return StartSlots(std::move(slots));
}

bool FeedAnimalsUnitBehaviour::Collect(int slot, Vec2 place) {
    // The slot must be finished and the warehouse must have room; otherwise the product stays in
    // the slot and can be collected later.
    if (!IsIn(slot, SlotState::Finished) || !CanCollect()) return false;
    EmptySlot(slot);
    _signals->Fire(RewardSignal(GetOut(), Settings().FeedingWindowName).AddPosition(place));
    // Event points travel in a signal of their own because they carry another statistics tag than
    // the product. Without points nothing is fired.
    if (const ItemPairs points = EventPoints(); !points.empty())
        _signals->Fire(RewardSignal(points, EventPointsTag).AddPosition(place));
    _signals->Fire(CompletionEvent());
    return true;
}

bool FeedAnimalsUnitBehaviour::SpeedUp(int slot) {
    const int price = _formulas->GetSpeedUpCost(Timer(slot).TimeLeft());
    // The state is tested first, so the till is not asked for money unless the slot is crafting.
    if (!IsIn(slot, SlotState::Crafting) || !_till->Take({{CurrencyName::Hard, price}}, Settings().FeedingWindowName))
        return false;
    SpeedUpCraft(slot, CurrencyName::Hard, price);
    return true;
}

bool FeedAnimalsUnitBehaviour::BuySlot() {
    // The price depends on the current number of slots, so it is taken before AddNewSlot raises
    // that number.
    if (!_till->Take({BuySlotPrice()}, Settings().FeedingWindowName)) return false;
    AddNewSlot();
    return true;
}

int FeedAnimalsUnitBehaviour::WorthOf(std::string_view feedId) const {
    // A row with the right id that does not list this unit is passed over, and the search goes on.
    for (const FeedPublicItem& feed : _feeds->Content())
        if (feed.Id == feedId && std::ranges::count(feed.Units, UnitId())) return feed.Capacity;
    return 0;
}

bool FeedAnimalsUnitBehaviour::HasFeed() const {
    const auto isInStock = [this](const FeedPublicItem& feed) {
        return WorthOf(feed.Id) > 0 && _stock->HasItem(feed.Id);
    };
    // With NeedFeed at 10, a stored 10 is enough by itself; at 9 the stock must hold some feed
    // that is worth more than 0 here.
    return Data().Feed >= Data().NeedFeed || std::ranges::any_of(_feeds->Content(), isInStock);
}

ItemPairs FeedAnimalsUnitBehaviour::EventPoints() const { return _eventPoints->GetExtraPoints(CompletionEvent()); }

// The same event is used to ask for the points and to announce the collection, so both describe
// one product with the same fields.
GameEventSignal FeedAnimalsUnitBehaviour::CompletionEvent() const {
    const std::string product = MaterialId();
    return GameEventSignal(BaseGameEvents::FeedComplete)
        .Add(EventParams::Amount, 1)
        .Add(EventParams::ID, product)
        .Add(EventParams::Type, Unit().Type())
        .Add(EventParams::Mechanick, Format("PaddockWindow/{0}", EnumText(_items->GetItemSheme(product).Type)))
        .Add(EventParams::ItemsGet, GetOut());
}

// ---- What it is

bool FeedAnimalsUnitBehaviour::IsInteractableOnClosedZone() const { return Unit().IsInteractable(); }

bool FeedAnimalsUnitBehaviour::HasAnimals() const { return Unit().Type() == EnumText(UnitType::Farming); }

// Only the first product counts. Reward, room check and craft time all pass through here, so a
// unit without a product throws in each of them.
std::string FeedAnimalsUnitBehaviour::MaterialId() const {
    const std::vector<std::string> products = _items->GetItemsByPower(UnitId());
    if (products.empty()) throw std::runtime_error(Format("No item of the balance is made by {0}", UnitId()));
    return products.front();
}

ItemPairs FeedAnimalsUnitBehaviour::GetOut() const { return _items->GetItemSheme(MaterialId()).Config.Out; }

bool FeedAnimalsUnitBehaviour::CanCollect() const { return _capacity->HasSpace(MaterialId(), 1); }

void FeedAnimalsUnitBehaviour::CallCraftWindow(bool tutorialMode) {
    const auto params = std::make_shared<PaddockWindowParams>();
    params->AnimalFeedingUnitBehaviour = this;
    params->TutorialMode = tutorialMode;
    params->MissClickBehaviour = BaseWindowController::GetWindowMissClickEffectWithTutorial(tutorialMode);
    _signals->Fire(OpenWindowSignal{Settings().FeedingWindowName, params});
}

int FeedAnimalsUnitBehaviour::GetCraftDuration(int startTime) const {
    return _boosters.GetProcessTime(startTime, static_cast<float>(_items->GetItemSheme(MaterialId()).Config.Time));
}

std::pair<std::string, int> FeedAnimalsUnitBehaviour::BuySlotPrice() const {
    // Slots beyond the starting ones count as bought: with 3 at the start and 5 now, the price is
    // that for 2 bought. The lower bound keeps the number from going negative.
    const int bought = std::max(GetSlotCount() - Settings().StartSlotCount, 0);
    return Settings().GetSlotPrice(Unit().Data.Instance, bought).at(0);
}

}  // namespace Ombrel::Tuppet
