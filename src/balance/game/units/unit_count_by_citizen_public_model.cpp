/*
 * Finds which step of a unit's population table applies and which comes next, working on a sorted
 * copy so that the table's own order does not matter.
 */
#include "balance/game/units/unit_count_by_citizen_public_model.h"

namespace Ombrel::Tuppet {
namespace {

using Steps = std::vector<CitizenRequirementsScheme>;

Steps ByRisingCount(Steps steps) {
    std::ranges::stable_sort(steps, {}, &CitizenRequirementsScheme::Count);
    return steps;
}

std::optional<std::size_t> LastReached(const Steps& steps, int citizens) {
    // Searching from the end finds the highest step. With (count 1, citizens 0), (2, 50) and (3,
    // 120), 60 citizens give position 1, and the next step is (3, 120).
    for (std::size_t position = steps.size(); position-- > 0;)
        if (steps[position].Citizens <= citizens) return position;
    return std::nullopt;
}

}  // namespace

std::optional<CitizenRequirementsScheme> UnitCountByCitizenPublicModel::GetNextAvailableUnitScheme(
    std::string_view unitId, int citizens) const {
    const Steps steps = ByRisingCount(Content().At(unitId));
    const std::optional<std::size_t> reached = LastReached(steps, citizens);
    if (!reached || *reached + 1 == steps.size()) return std::nullopt;
    return steps[*reached + 1];
}

CitizenRequirementsScheme UnitCountByCitizenPublicModel::CurrentStep(std::string_view unitId, int citizens) const {
    const Steps steps = ByRisingCount(Content().At(unitId));
    // An empty list of steps makes at throw.
    return steps.at(LastReached(steps, citizens).value_or(0));
}

}  // namespace Ombrel::Tuppet
