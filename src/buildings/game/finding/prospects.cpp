/*
 * Ranks units by how well they serve an errand and picks the best one. Each unit is first
 * classified by its kind (building site, field, farm or workshop), and then compared by
 * visibility, by class and by the time left. The classes come from live state: slots, timers,
 * stock and player level. The order of the `Prospect` values is thus part of the logic, since the
 * smaller one wins.
 */
#include "buildings/game/finding/prospects.h"

#include "balance/game/items/i_item_provider.h"
#include "buildings/game/feeding/feed_animals_unit_behaviour.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_interfaces.h"
#include "units/engine/construction/base_build_unit_behaviour.h"
#include "units/engine/crafts/base_craft_behaviours.h"
#include "units/engine/fields/i_grower.h"
#include "units/engine/placement/place_judge.h"

namespace Ombrel::Tuppet {
namespace {

using enum Prospect;

// An empty item id accepts any crop. If wheat is wanted, a field of ripe corn offers room after
// taking, while one of growing corn counts as another crop. When the errand is to begin, even ripe
// wheat is only something to clear away first.
Prospect OfField(const IGrower& field, const Errand& errand) {
    const bool isWanted = errand.ItemId.empty() || errand.ItemId == field.GetMaterialId();
    switch (field.GetState()) {
        case IGrower::State::Free: return Room;
        case IGrower::State::Growed: return isWanted && !errand.IsToBegin ? GoodsToTake : RoomAfterTaking;
        case IGrower::State::Growing: break;
    }
    return isWanted ? AllAtWork : OtherCrop;
}

/// Until the first of these goods is finished there, or of any for an empty id; 0 where none is in work.
int SecondsLeft(const UnitController& unit, const std::string& itemId = {}) {
    // A unit with a single timer answers from that alone, so the item id matters only for
    // workshops further down.
    if (auto* wait = unit.GetBehaviourByInterface<ISpeedUpUnit>())
        return wait->Timer().IsPlaying() ? wait->Timer().TimeLeft() : 0;
    if (auto* workshop = unit.GetBehaviourByInterface<BaseMakerUnitBehaviour>()) return workshop->SecondsTo(itemId);
    std::vector<int> left;
    if (auto* farm = unit.GetBehaviourByInterface<BaseFeedUnitBehaviour>())
        for (const int slot : farm->SlotsIn(SlotState::Crafting)) left.push_back(farm->Timer(slot).TimeLeft());
    // The soonest slot counts: with 40, 15 and 90 seconds left the answer is 15.
    return left.empty() ? 0 : std::ranges::min(left);
}

}  // namespace

UnitController& Prospects::BestOf(const UnitList& units, const Errand& errand) const {
    // Built at the first grower met and then reused for the others, so a list without growers
    // never needs it.
    std::optional<PlaceJudge> judge;
    const auto isHidden = [&](const UnitController& unit) {
        if (!unit.GetBehaviourByInterface<IGrower>()) return false;
        if (!judge) judge.emplace(unit);
        return judge->IsHidden(unit.Data.Position);
    };
    // Tuples compare from left to right, and false is less than true. So a visible field beats a
    // hidden one even if the hidden one is ripe, and the time left only decides between units of
    // the same class.
    const auto rank = [&](const Ref<UnitController>& unit) {
        const Prospect prospect = Of(*unit, errand);
        return std::tuple(isHidden(*unit), prospect, SecondsLeft(*unit, prospect == InWork ? errand.ItemId : ""));
    };
    // The list must not be empty, as the result is dereferenced at once. On a full tie the earlier
    // unit wins.
    return **std::ranges::min_element(units, {}, rank);
}

Prospect Prospects::Of(const UnitController& unit, const Errand& errand) const {
    // A site is judged before any other behaviour. It counts as finished only when its timer has
    // run out and the stock holds what the building requires.
    if (const auto* site = unit.GetBehaviourByInterface<IBuildUnitBehaviour>())
        return SecondsLeft(unit) == 0 && _stock->HasItems(site->GetBuildRequirement()) ? FinishedSite : BuildingSite;
    if (const auto* field = unit.GetBehaviourByInterface<IGrower>()) return OfField(*field, errand);
    const Prospect now = unit.GetBehaviourByInterface<FeedAnimalsUnitBehaviour>() ? OfFarm(unit, errand)
                         : unit.GetBehaviourByInterface<BaseMakerUnitBehaviour>() ? OfWorkshop(unit, errand)
                                                                                  : Room;
    // Waiting is worth showing only if the wanted goods are on their way and the errand isn't to
    // begin something. Fields have returned above and never become `InWork`.
    const bool mustWait = now == NothingToPutIn || now == AllAtWork;
    return mustWait && !errand.IsToBegin && SecondsLeft(unit, errand.ItemId) > 0 ? InWork : now;
}

// The behaviour is dereferenced without a test, so `Of` must have found it first. Work in progress
// is checked before the feed, so a busy farm without feed counts as at work.
Prospect Prospects::OfFarm(const UnitController& unit, const Errand& errand) const {
    const auto& farm = *unit.GetBehaviourByInterface<FeedAnimalsUnitBehaviour>();
    const bool hasGoods = !farm.SlotsIn(SlotState::Finished).empty();
    if (hasGoods && !errand.IsToBegin) return GoodsToTake;
    if (farm.AtWork()) return AllAtWork;
    if (!farm.HasFeed()) return NothingToPutIn;
    return farm.SlotsIn(SlotState::Empty).empty() ? RoomAfterTaking : Room;
}

Prospect Prospects::OfWorkshop(const UnitController& unit, const Errand& errand) const {
    const auto& workshop = *unit.GetBehaviourByInterface<BaseMakerUnitBehaviour>();
    const std::vector<std::string> goods = workshop.FinishedGoods();
    // Finished bread is no hit when cake is wanted; the workshop is then judged by its slots and
    // ingredients.
    const bool hasWanted = errand.ItemId.empty() ? !goods.empty() : std::ranges::count(goods, errand.ItemId) > 0;
    if (hasWanted && !errand.IsToBegin) return GoodsToTake;
    if (!workshop.HasFreeSlot()) return AllAtWork;
    if (!HasIngredientsFor(unit.Data.Id, errand.ItemId)) return NothingToPutIn;
    return workshop.AtWork() ? RoomInQueue : Room;
}

// One recipe is enough, but the stock must hold it whole and the player's level must allow it.
// Items without a recipe don't count, even if they are asked for by id.
bool Prospects::HasIngredientsFor(const std::string& workshopId, const std::string& itemId) const {
    return std::ranges::any_of(_items->GetItemsByPower(workshopId), [&](const std::string& id) {
        const ItemBalanceConfig& balance = _items->GetItemSheme(id).Config;
        return (itemId.empty() || itemId == id) && _player->IsAvailableLevel(balance.Level) &&
               !balance.Recipe.empty() && _stock->HasItems(balance.Recipe);
    });
}

}  // namespace Ombrel::Tuppet
