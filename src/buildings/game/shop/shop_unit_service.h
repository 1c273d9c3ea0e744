#pragma once

#include "balance/game/units/unit_count_by_citizen_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/signal_bus.h"
#include "units/engine/placement/i_base_shop_unit_service.h"

namespace Ombrel::Engine {
class BasePlayerModel;
struct DebugOptions;
class IStockModel;
class UnitsManager;
class UnitsPool;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CitizensManager;
class FormulasProvider;
class IFindUnitService;
class IStockCapacityService;

/// The rule book of the building shop: which row of the balance prices the next copy of a unit, how many the player may
/// own, and whether one may be bought now. It keeps no state. Unless an operation says otherwise, it throws for a unit
/// that the balance lacks.
class ShopUnitService : public IBaseShopUnitService {
public:
    using Units = UnitsPublicModel::Units;

    // ---- The catalogue, in the order of the balance

    bool IsUnit(std::string_view id) const { return _catalogue->ExistsUnit(id); }
    const UnitPublicScheme& GetShopData(std::string_view unitId) const;
    std::vector<std::string> GetRawUnitTypesList() const override;
    std::vector<const BaseUnitPublicScheme*> GetUnitsByType(std::string_view type) const override;
    Units GetUnitsByType(UnitType type) const { return _catalogue->GetUnitsByType(type); }
    Units GetUnitsByType(UnitType type, DecorType decor) const { return _catalogue->GetUnitsByType(type, decor); }

    // ---- Copies and their rows

    /// What the player owns, on the map and in storage.
    int GetUnitsCount(std::string_view unitId) const;
    /// The number of the next copy.
    int GetUnitInstance(std::string_view id) const;

    /// The row by which that copy is built; the unit's first for a copy without rows.
    const UnitBalanceConfig& GetUnitBuildConfig(std::string_view id, int instance) const;
    const UnitBalanceConfig& GetNextBuildConfig(std::string_view id) const;
    /// The row of that copy at a building level. For an unknown unit a line in the log, and null.
    const UnitBalanceConfig* GetUnitBalanceConfig(std::string_view id, int instance, int level) const;

    const ItemPairs& GetUnitBuildCost(std::string_view id, int instance) const;
    const ItemPairs& GetUnitBuildRequirements(std::string_view id, int instance) const;
    /// Without an id for a unit that has no price.
    ItemPair GetUnitSellCost(std::string_view id, int instance, int level) const;

    int GetRequiredLevel(std::string_view unitId, int unitInstance, int unitLevel) const override;
    const ItemPairs& GetPrice(std::string_view unitId, int instance, int level) const override {
        return GetShopData(unitId).GetUnitBalanceConfig(instance, level).Price;
    }
    int GetRequiredLevel(std::string_view unitId) const { return GetNextBuildConfig(unitId).RequiredLevel; }

    /// For units such as fields these follow the population; only those have a next step.
    int GetUnitMaxCount(std::string_view unitId, int instance) const override;
    /// The most that the player's level allows, which may be several beyond the next copy; 0 for any number.
    int GetMostUnitsNow(std::string_view unitId) const;
    int GetUnitRequireCitizens(std::string_view unitId, int instance) const;
    std::optional<CitizenRequirementsScheme> GetNextAvailableUnitScheme(std::string_view unitId) const;

    // ---- Buying

    bool CanBuyUnit(std::string_view id, int instance, bool isSilent) override;
    bool CanBuyUnit(std::string_view id, bool isSilent) { return CanBuyUnit(id, GetUnitInstance(id), isSilent); }
    /// Silent.
    bool CanBuyUnitIncludeCost(std::string_view id);
    /// For whoever asks for more of a unit than the population allows; elsewhere the limit refuses without a word.
    void ExplainNextStep(std::string_view id);

    /// Decorations and fields have no building site, so they pay their build reward here, once for each copy beyond the
    /// most that the town ever had.
    void OnBought(const UnitController& unit) override;

    /// Takes the unit off the map and pays for it, or says no where the warehouse has no room for that.
    [[nodiscard]] bool Sell(UnitController& unit, Vec2 place);

    /// Lead the player to more citizens, and to more room for them.
    void OnPopulationHelpWindowClick() { LeadTo(UnitType::Living); }
    void OnMaxPopulationHelpWindowClick() { LeadTo(UnitType::City); }

private:
    bool FollowsPopulation(std::string_view unitId) const;
    void OfferPopulationHelp(int count, bool isMaxPopulationMode);
    void LeadTo(UnitType type);

    Inject<SignalBus> _signals;
    Inject<UnitsPublicModel> _catalogue;
    Inject<UnitCountByCitizenPublicModel> _populationTable;
    Inject<BasePlayerModel> _player;
    Inject<IStockModel> _stock;
    Inject<IStockCapacityService> _capacity;
    Inject<UnitsManager> _units;
    Inject<UnitsPool> _unitsPool;
    Inject<CitizensManager> _citizens;
    Inject<FormulasProvider> _formulas;
    Inject<IFindUnitService> _finder;
    Inject<DebugOptions> _debugOptions;
};

}  // namespace Ombrel::Tuppet
