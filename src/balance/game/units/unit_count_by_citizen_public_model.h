#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// With this population, this many copies of a unit may stand.
struct CitizenRequirementsScheme {
    int Count = 0;
    int Citizens = 0;
};
RECORD_KEYS(CitizenRequirementsScheme, (Count, "count"), (Citizens, "citizens"))

using UnitCountByCitizenScheme = OrderedMap<std::string, std::vector<CitizenRequirementsScheme>>;
extern const Section<UnitCountByCitizenScheme> UnitCountByCitizenSection;

/// The unit that is asked about must be in the table.
class UnitCountByCitizenPublicModel : public BasePublicModel<UnitCountByCitizenScheme> {
public:
    UnitCountByCitizenPublicModel() : BasePublicModel(UnitCountByCitizenSection) {}

    /// Both tell of the highest step that the population has reached, or else of the first.
    int GetUnitMaxCount(std::string_view unitId, int citizens) const { return CurrentStep(unitId, citizens).Count; }
    int GetCurrentCitizensRequire(std::string_view unitId, int citizens) const {
        return CurrentStep(unitId, citizens).Citizens;
    }

    /// None when no step is reached yet, or the last one.
    std::optional<CitizenRequirementsScheme> GetNextAvailableUnitScheme(std::string_view unitId, int citizens) const;

private:
    CitizenRequirementsScheme CurrentStep(std::string_view unitId, int citizens) const;
};

}  // namespace Ombrel::Tuppet
