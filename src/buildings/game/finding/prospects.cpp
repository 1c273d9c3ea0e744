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

Prospect OfField(const IGrower& field, const Errand& errand) {
    const bool isWanted = errand.ItemId.empty() || errand.ItemId == field.GetMaterialId();
    switch (field.GetState()) {
        case IGrower::State::Free: return Room;
        case IGrower::State::Growed: return isWanted && !errand.IsToBegin ? GoodsToTake : RoomAfterTaking;
        case IGrower::State::Growing: break;
    }
    return isWanted ? AllAtWork : OtherCrop;
}

/// Until something there is finished; 0 where nothing is in work.
int SecondsLeft(const UnitController& unit) {
    const auto left = [](const Countdown& timer) { return timer.IsPlaying() ? timer.TimeLeft() : 0; };
    if (auto* wait = unit.GetBehaviourByInterface<ISpeedUpUnit>()) return left(wait->Timer());
    if (auto* workshop = unit.GetBehaviourByInterface<BaseMakerUnitBehaviour>()) return left(workshop->Timer());
    const auto* farm = unit.GetBehaviourByInterface<BaseFeedUnitBehaviour>();
    return farm ? farm->GetMaxCraftLeftTime() : 0;
}

}  // namespace

UnitController& Prospects::BestOf(const UnitList& units, const Errand& errand) const {
    std::optional<PlaceJudge> judge;
    const auto isHidden = [&](const UnitController& unit) {
        if (!unit.GetBehaviourByInterface<IGrower>()) return false;
        if (!judge) judge.emplace(unit);
        return judge->IsHidden(unit.Data.Position);
    };
    const auto rank = [&](const Ref<UnitController>& unit) {
        return std::tuple(isHidden(*unit), Of(*unit, errand), SecondsLeft(*unit));
    };
    return **std::ranges::min_element(units, {}, rank);
}

Prospect Prospects::Of(const UnitController& unit, const Errand& errand) const {
    if (const auto* site = unit.GetBehaviourByInterface<IBuildUnitBehaviour>())
        return SecondsLeft(unit) == 0 && _stock->HasItems(site->GetBuildRequirement()) ? FinishedSite : BuildingSite;
    if (const auto* field = unit.GetBehaviourByInterface<IGrower>()) return OfField(*field, errand);
    if (unit.GetBehaviourByInterface<FeedAnimalsUnitBehaviour>()) return OfFarm(unit, errand);
    return unit.GetBehaviourByInterface<BaseMakerUnitBehaviour>() ? OfWorkshop(unit, errand) : Room;
}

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
    const bool hasWanted = errand.ItemId.empty() ? !goods.empty() : std::ranges::count(goods, errand.ItemId) > 0;
    if (hasWanted && !errand.IsToBegin) return GoodsToTake;
    if (!workshop.HasFreeSlot()) return AllAtWork;
    if (errand.ItemId.empty() && !HasIngredientsFor(unit.Data.Id)) return NothingToPutIn;
    return workshop.AtWork() ? RoomInQueue : Room;
}

bool Prospects::HasIngredientsFor(const std::string& workshopId) const {
    return std::ranges::any_of(_items->GetItemsByPower(workshopId), [this](const std::string& id) {
        const ItemBalanceConfig& balance = _items->GetItemSheme(id).Config;
        return _player->IsAvailableLevel(balance.Level) && !balance.Recipe.empty() && _stock->HasItems(balance.Recipe);
    });
}

}  // namespace Ombrel::Tuppet
