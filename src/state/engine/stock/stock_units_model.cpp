/*
 * Keeps the stored units as shared records and marks the list dirty after each change to it.
 * Lookups return the records themselves, not copies, so changes to them should go through `Edit`,
 * which does the marking.
 */
#include "state/engine/stock/stock_units_model.h"

namespace Ombrel::Engine {

void StockUnitsModel::Edit(FunctionRef<void(SharedList<UnitScheme>&)> change) {
    change(Data().Units);
    SetKeyDirty(&Scheme::Units);
}

SharedList<UnitScheme> StockUnitsModel::FindById(std::string_view id) const {
    return GetAll().Where([&](const UnitScheme& unit) { return unit.Id == id; });
}

StockUnitsModel::Unit StockUnitsModel::GetFirst(std::string_view id) const {
    return GetAll().First([&](const UnitScheme& unit) { return unit.Id == id; });
}

StockUnitsModel::Unit StockUnitsModel::Get(int index) const {
    return GetAll().First([&](const UnitScheme& unit) { return unit.Index == index; });
}

void StockUnitsModel::Add(const UnitScheme& unit) {
    // A record of its own, so later changes to the caller's unit do not reach the storage.
    Data().Units.push_back(std::make_shared<UnitScheme>(unit));
    SetKeyDirty(&Scheme::Units);
}

void StockUnitsModel::Add(std::span<const UnitScheme> units) {
    for (const UnitScheme& unit : units) Add(unit);
}

StockUnitsModel::Unit StockUnitsModel::Take(std::string_view id) {
    const Unit unit = GetFirst(id);
    if (!unit) return nullptr;
    // Removed by address, so other units of the same kind stay; `unit` keeps the record alive for
    // the caller.
    Data().Units.Remove(unit.get());
    SetKeyDirty(&Scheme::Units);
    return unit;
}

}  // namespace Ombrel::Engine
