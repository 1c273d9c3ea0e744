/*
 * Answers what the next copy of a unit costs and requires and whether it may be bought, and
 * handles selling and what follows a purchase. It joins the catalogue's balance rows with the
 * player's level, the citizens and the copies that exist. A copy's instance number picks its row,
 * while units that follow the population take their limit and required citizens from a separate
 * table. Windows, texts, rewards and events go out as signals.
 */
#include "buildings/game/shop/shop_unit_service.h"

#include "balance/game/formulas/formulas_provider.h"
#include "buildings/game/i_find_unit_service.h"
#include "buildings/game/shop/shop_windows.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/lists.h"
#include "economy/game/citizens/citizens_manager.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/town/units_model.h"
#include "units/engine/unit_controller.h"
#include "units/engine/unit_pools.h"
#include "units/engine/unit_windows.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

// ---- The catalogue

const UnitPublicScheme& ShopUnitService::GetShopData(std::string_view unitId) const {
    const UnitPublicScheme* unit = _catalogue->GetUnitPublicSchemeFromUnitId(unitId);
    // An unknown id throws here, and so in the methods that build on this one. Where an id may be
    // unknown, test it with IsUnit first, as GetUnitBalanceConfig does.
    if (!unit) throw std::out_of_range(Format("Shop data for unit '{0}' not found", unitId));
    return *unit;
}

std::vector<std::string> ShopUnitService::GetRawUnitTypesList() const {
    std::vector<std::string> types;
    // Each type is listed once, in the order in which the catalogue first shows it.
    for (const auto& [id, unit] : _catalogue->Content())
        if (!Contains(types, unit.RawType)) types.push_back(unit.RawType);
    return types;
}

std::vector<const BaseUnitPublicScheme*> ShopUnitService::GetUnitsByType(std::string_view type) const {
    const Units units = _catalogue->GetUnitsBySeach([type](const auto& unit) { return unit.RawType == type; });
    return {units.begin(), units.end()};
}

// ---- Copies and their rows

int ShopUnitService::GetUnitsCount(std::string_view unitId) const { return _player->GetUnitsCount(unitId); }

int ShopUnitService::GetUnitInstance(std::string_view id) const {
    const auto standing = std::ssize(_unitsPool->Instants(std::string(id)));
    if (standing == 0) return 1;
    const auto& rows = GetShopData(id).Config;
    // CountOnLevel is a running total, not the number of copies in one row. With rows of 2, 4 and
    // 6 and three copies standing, the second row is next. Beyond the last total the last row goes
    // on being used, so the rows must not be empty.
    const auto next = std::ranges::find_if(rows, [&](const auto& row) { return row.CountOnLevel > standing; });
    return next != rows.end() ? next->Instance : rows.back().Instance;
}

const UnitBalanceConfig& ShopUnitService::GetUnitBuildConfig(std::string_view id, int instance) const {
    const auto& rows = GetShopData(id).Config;
    const UnitBalanceConfig* earliest = nullptr;
    // Several rows can share an instance, and the one with the lowest required level describes the
    // building of it. Of rows for levels 9 and 5 the second wins, and on a tie the earlier row
    // stays. An instance without a row falls back to the first row of all.
    for (const UnitBalanceConfig& row : rows)
        if (row.Instance == instance && (!earliest || row.RequiredLevel < earliest->RequiredLevel)) earliest = &row;
    return earliest ? *earliest : rows.front();
}

const UnitBalanceConfig& ShopUnitService::GetNextBuildConfig(std::string_view id) const {
    return GetUnitBuildConfig(id, GetUnitInstance(id));
}

// Null for an unknown id, where the other lookups throw.
const UnitBalanceConfig* ShopUnitService::GetUnitBalanceConfig(std::string_view id, int instance, int level) const {
    if (IsUnit(id)) return &GetShopData(id).GetUnitBalanceConfig(instance, level);
    Log::Message("not exist GetUnitBalanceConfig Content.TryGetValue from id = {0}", id);
    return nullptr;
}

const ItemPairs& ShopUnitService::GetUnitBuildCost(std::string_view id, int instance) const {
    return GetUnitBuildConfig(id, instance).Price;
}

const ItemPairs& ShopUnitService::GetUnitBuildRequirements(std::string_view id, int instance) const {
    return GetUnitBuildConfig(id, instance).BuildRequire;
}

ItemPair ShopUnitService::GetUnitSellCost(std::string_view id, int instance, int level) const {
    const ItemPairs& price = GetShopData(id).GetUnitBalanceConfig(instance, level).Price;
    // A unit without a price gives a count of 0, which Sell takes as nothing to pay out. Of a
    // price in several currencies only the first counts.
    if (price.empty()) return {};
    const auto& [currency, count] = price.front();
    return {currency, _formulas->CalculateUnitSellCost(count)};
}

int ShopUnitService::GetRequiredLevel(std::string_view unitId, int unitInstance, int unitLevel) const {
    return GetShopData(unitId).GetUnitBalanceConfig(unitInstance, unitLevel).RequiredLevel;
}

bool ShopUnitService::FollowsPopulation(std::string_view unitId) const {
    return GetShopData(unitId).HasTag("CustomCitizenModel");
}

int ShopUnitService::GetUnitMaxCount(std::string_view unitId, int instance) const {
    // Here the number of citizens sets the limit, and the instance plays no part.
    if (FollowsPopulation(unitId)) return _populationTable->GetUnitMaxCount(unitId, _citizens->Citizens());
    return GetUnitBuildConfig(unitId, instance).CountOnLevel;
}

// The most copies the player's level allows, looking past the row of the next copy. If that row
// allows 2, and rows for levels 5 and 8 allow 3 and 5, a player at level 6 gets 3.
int ShopUnitService::GetMostUnitsNow(std::string_view unitId) const {
    int most = GetUnitMaxCount(unitId, GetUnitInstance(unitId));
    // 0 stands for no limit. It has to return here, or the rows below would turn it into one.
    if (most == 0 || FollowsPopulation(unitId)) return most;
    for (const UnitBalanceConfig& row : GetShopData(unitId).Config)
        if (row.RequiredLevel <= _player->Level()) most = std::max(most, row.CountOnLevel);
    return most;
}

int ShopUnitService::GetUnitRequireCitizens(std::string_view unitId, int instance) const {
    if (FollowsPopulation(unitId)) return _populationTable->GetCurrentCitizensRequire(unitId, _citizens->Citizens());
    return GetUnitBuildConfig(unitId, instance).CitizensRequire;
}

std::optional<CitizenRequirementsScheme> ShopUnitService::GetNextAvailableUnitScheme(std::string_view unitId) const {
    if (!FollowsPopulation(unitId)) return {};
    return _populationTable->GetNextAvailableUnitScheme(unitId, _citizens->Citizens());
}

// ---- Buying

bool ShopUnitService::CanBuyUnit(std::string_view id, int instance, bool isSilent) {
    // This debug mode skips all the checks below, the limit on copies included.
    if (IsGoodMode(_debugOptions)) return true;
    const UnitBalanceConfig& row = GetUnitBuildConfig(id, instance);

    // The checks run in a fixed order and the first that fails ends them, so the player gets at
    // most one explanation.
    if (row.RequiredLevel > _player->Level()) {
        if (!isSilent) _signals->Fire(ShopUnitRequireTextSignal{"require_level", {std::to_string(row.RequiredLevel)}});
        return false;
    }
    // With 120 citizens required and 95 living here, 25 are missing, and the help window is given
    // that number.
    if (const int missing = row.CitizensRequire - _citizens->Citizens(); missing > 0) {
        if (!isSilent) OfferPopulationHelp(missing, false);
        return false;
    }
    // A limit of 0 means none. Reaching the limit sends no signal, even when the call is not
    // silent.
    if (const int limit = GetUnitMaxCount(id, instance); limit != 0 && GetUnitsCount(id) >= limit) return false;
    if (GetShopData(id).Type != UnitType::Living) return true;

    // Counts the citizens still to come as well as those present. With 40 present, 10 to come, 5
    // from this house and room for 50, the excess is 5 and the purchase is refused. An exact fit
    // passes.
    const int excess = _citizens->Citizens() + _citizens->PotentialCitizens() + row.Citizens - _citizens->MaxCitizens();
    if (excess > 0 && !isSilent) OfferPopulationHelp(excess, true);
    return excess <= 0;
}

bool ShopUnitService::CanBuyUnitIncludeCost(std::string_view id) {
    return CanBuyUnit(id, true) && _stock->HasItems(GetNextBuildConfig(id).Price);
}

void ShopUnitService::OnBought(const UnitController& unit) {
    const std::string& id = unit.Id();
    const UnitBalanceConfig& row = GetUnitBuildConfig(id, unit.Data.Instance);
    const bool isField = id == "field";
    // Only fields and decorations get their building reward here. For other units this method
    // sends the event alone.
    const bool isPaidHere = isField || GetShopData(id).Type == UnitType::Decor;
    // Expects the new unit to be in the town's count already, and takes it off again to get the
    // number before the purchase.
    const int ownedBefore = _units->UnitsModel().CountOwned(id) - 1;
    if (isPaidHere && !row.Reward.empty() && _player->IsNextUnitNew(id, ownedBefore)) {
        const Camera& camera = *unit.GetStage().GetScenery().MainCamera();
        // The reward starts from the unit's place on the screen, so its position on the map is
        // converted through the camera.
        _signals->Fire(
            RewardSignal(row.Reward, "Build").AddPosition(camera.WorldToScreen(unit.GetUnitBaseCenterPosition())));
    }

    // Only the first currency of the price is reported. A decoration for 200 counts 200 towards
    // achievements, while a field counts 1 whatever it costs.
    const int spent = row.Price.empty() ? 0 : row.Price.front().second;
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::UnitBought)
                              .Add(EventParams::Amount, 1)
                              .Add(EventParams::ID, id)
                              .Add(EventParams::Type, unit.Type())
                              .Add(EventParams::AchievementAmount, isField ? 1 : spent));
}

bool ShopUnitService::Sell(UnitController& unit, Vec2 place) {
    const auto [currency, count] = GetUnitSellCost(unit.Id(), unit.Data.Instance, unit.Data.Level);
    // Checked before the unit is removed, so that a refusal leaves it standing. A unit worth
    // nothing needs no room and is sold without a reward.
    if (count > 0 && !_capacity->HasSpace({{currency, count}})) return false;
    _units->SellUnit(unit);
    if (count > 0) _signals->Fire(RewardSignal(currency, count, UnitManageWindowParams::WindowName).AddPosition(place));
    return true;
}

void ShopUnitService::ExplainNextStep(std::string_view id) {
    const auto next = GetNextAvailableUnitScheme(id);
    // Speaks up only when the limit for the present population is reached and the table has a
    // further step. If that step needs 150 citizens and 120 live here, the window asks for 30.
    if (next && GetUnitsCount(id) >= GetUnitMaxCount(id, GetUnitInstance(id)))
        OfferPopulationHelp(next->Citizens - _citizens->Citizens(), false);
}

void ShopUnitService::OfferPopulationHelp(int count, bool isMaxPopulationMode) {
    // The window keeps this callback, which uses the service when clicked, so the service must
    // outlive the window.
    const auto help = [=, this] {
        isMaxPopulationMode ? OnMaxPopulationHelpWindowClick() : OnPopulationHelpWindowClick();
    };
    const auto params = std::make_shared<PopulationHelpWindowParams>(help, count);
    params->MaxPopulationMode = isMaxPopulationMode;
    _signals->Fire(OpenWindowSignal{PopulationHelpWindowParams::WindowName, params});
}

void ShopUnitService::LeadTo(UnitType type) {
    // A unit of this type that is still unfinished on the map comes first. The shop is searched
    // only when there is none.
    auto command = _finder->FindNotCompletedUnitOnMap(type);
    if (!command) command = _finder->FindLastUnitInShopByType(std::string(EnumText(type)), _player->Level(), true);
    _signals->Fire(RegisterCommandSignal{command});
}

}  // namespace Ombrel::Tuppet
