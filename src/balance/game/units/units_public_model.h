#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/i_icon.h"
#include "balance/engine/selection.h"
#include "balance/game/units/unit_public_scheme.h"

namespace Ombrel::Tuppet {

using UnitsPublicScheme = OrderedMap<std::string, UnitPublicScheme>;
extern const Section<UnitsPublicScheme> UnitsSection;

struct UnitAvailability {
    bool IsAvailable = false;
    /// The player level that the unit's first row requires.
    int Level = 0;
};

/// The catalogue of units, each with its balance rows. All lists keep the document's order.
class UnitsPublicModel : public BasePublicModel<UnitsPublicScheme>, public IIcon {
public:
    using Units = std::vector<const UnitPublicScheme*>;

    static inline const std::set<UnitType> SystemAndHidenTypes{UnitType::Hidden, UnitType::System};

    UnitsPublicModel() : BasePublicModel(UnitsSection) {}

    bool ExistsUnit(std::string_view unitId) const { return Content().Contains(unitId); }
    /// Null for an unknown id.
    const UnitPublicScheme* GetUnitPublicSchemeFromUnitId(std::string_view unitId) const {
        return Content().Find(unitId);
    }

    Units GetUnitsBySeach(FunctionRef<bool(const UnitPublicScheme&)> query) const;
    Units GetUnitsByType(UnitType type) const;
    Units GetUnitsByType(UnitType type, DecorType decorType) const;
    /// Those of which something opens at exactly this player level.
    Units GetUnitsByLevel(int level, const std::set<UnitType>& excluded = SystemAndHidenTypes) const;

    /// The first unit that can wear the design; null where none can.
    const UnitPublicScheme* GetUnitOfDesign(std::string_view designId) const;

    /// The unit must exist.
    UnitAvailability GetUnitAvailabilityByLevel(std::string_view unitId, int level) const;

    std::string GetIconKey(std::string_view id) const override { return std::string(id) + "_preview"; }

private:
    std::shared_ptr<const UnitsPublicScheme> Unpack(const ISuperPublicScheme& document) const override;
};

}  // namespace Ombrel::Tuppet
