#pragma once

#include "balance/game/units/unit_public_scheme.h"
#include "state/engine/stored_forms.h"
#include "units/engine/base_unit_service.h"

namespace Ombrel::Engine {
class ILevelAvailable;
class StockUnitsModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class UnitsPublicModel;

/// A unit on the map, with its entry in the balance.
struct PlacedUnit {
    const UnitPublicScheme* Scheme = nullptr;
    Ref<UnitController> Controller;
};

/// Which units the game has, which of them stand in the town that is shown, and which the player keeps in storage.
class UnitService : public BaseUnitService {
public:
    using Schemes = std::vector<const UnitPublicScheme*>;
    using Records = SharedList<UnitScheme>;

    // ---- The catalogue, in the order of the balance

    const UnitPublicScheme& GetBasePublicData(std::string_view unitId) const override;
    bool IsUnitExists(std::string_view unitId) const { return FindPublicData(unitId) != nullptr; }
    bool UnitExistInShop(std::string_view unitId) const;
    /// Throws for an unknown id.
    UnitType GetUnitType(std::string_view unitId) const;
    Schemes GetUnitsByType(UnitType type) const;

    /// What a player of that level can have, by the level that it requires. Without `includeBuilt`, a unit of which
    /// all allowed copies stand is left out.
    Schemes GetAvailableUnitsByLevel(int level, bool includeBuilt) const;

    /// Whether the player has reached its level, or has one that opened when that was lower.
    bool IsOpen(std::string_view unitId) const;

    // ---- On the map

    std::vector<PlacedUnit> GetAllCurrentUnitsInLocalExist() const;
    std::vector<PlacedUnit> GetAllCurrentUnitsInLocalExistBySeach(
        FunctionRef<bool(const UnitPublicScheme&)> holds) const;
    std::vector<PlacedUnit> GetAllCurrentUnitsInLocalExistByType(UnitType type) const;
    /// Both halves are null when no unit has the index.
    PlacedUnit GetBoundedUnitPublicAndControllerByIndex(int index) const;

    /// On the map and in storage together.
    int GetCountAll(const std::string& unitId) const;

    // ---- In storage. A stored unit that the balance no longer has is of no type.

    bool ExistsInStorage(std::string_view unitId) const;
    int GetCountInStorage(std::string_view unitId) const;
    Records GetFromStorage(std::string_view unitId) const;
    std::shared_ptr<UnitScheme> GetFromStorage(int index) const;
    const Records& GetFromStorageAll() const;
    Records GetStockableUnits() const;

    /// The first record of each id, sorted by id.
    Records GetUnitsInStockBySeach(FunctionRef<bool(const UnitScheme&)> holds) const;
    Records GetUnitsInStockByType(UnitType type, std::optional<DecorType> decorType = {}) const;

protected:
    const UnitPublicScheme* FindPublicData(std::string_view unitId) const override;

private:
    Inject<UnitsPublicModel> _catalogue;
    Inject<StockUnitsModel> _storage;
    Inject<ILevelAvailable> _player;
};

}  // namespace Ombrel::Tuppet
