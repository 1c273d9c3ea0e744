#pragma once

#include <span>

#include "state/engine/base_runtime_model.h"
#include "state/engine/stored_forms.h"
#include "state/engine/town/unit_scheme.h"

namespace Ombrel::Engine {

struct StockUnitsScheme {
    SharedList<UnitScheme> Units;
};
RECORD(StockUnitsScheme, Units)

/// The units that the player keeps in storage, in the order in which they came.
class StockUnitsModel : public BaseRuntimeModel<StockUnitsScheme> {
public:
    using Unit = std::shared_ptr<UnitScheme>;

    std::string_view DataName() const override { return "stockunit"; }

    const SharedList<UnitScheme>& GetAll() const { return Data().Units; }
    /// `change` may do anything to the list and its records; the storage is pushed afterwards.
    void Edit(FunctionRef<void(SharedList<UnitScheme>&)> change);

    SharedList<UnitScheme> FindById(std::string_view id) const;
    int GetCount(std::string_view id) const { return static_cast<int>(FindById(id).size()); }
    bool ExistsId(std::string_view id) const { return GetFirst(id) != nullptr; }

    /// By kind, and by instance id. Null when there is none.
    Unit GetFirst(std::string_view id) const;
    Unit Get(int index) const;

    /// Stores copies.
    void Add(const UnitScheme& unit);
    void Add(std::span<const UnitScheme> units);

    /// Takes the first unit of this kind out of storage; null when there is none.
    Unit Take(std::string_view id);

    /// How many of the stored units are still flying to the warehouse on the screen. Not stored.
    int PendingUnitCount = 0;
};

}  // namespace Ombrel::Engine
