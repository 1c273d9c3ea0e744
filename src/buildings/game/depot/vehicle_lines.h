// What the lines of trucks and those of ships have in common.
#pragma once

#include "balance/game/units/units_public_model.h"
#include "kit/base/numbers.h"
#include "kit/base/random.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

/// The level, price and reward of a line are the unit's row whose instance is the line's number, from 1.
inline const UnitBalanceConfig& LineBalanceRow(const UnitsPublicModel& units, const std::string& unitId, int line) {
    const auto& rows = units.Content().At(unitId).Config;
    const auto row = std::ranges::find(rows, line + 1, &UnitBalanceConfig::Instance);
    if (row == rows.end()) throw std::runtime_error(Format("The balance has no row {0} for {1}", line + 1, unitId));
    return *row;
}

/// Whether somebody watches the lines, so that a vehicle that comes back is simply there.
inline bool IsShownIn(const IWindowManager& windows, std::string_view name) {
    return windows.IsWindowOpened(name) || windows.IsWindowOpening(name);
}

/// A multiple of `step` between the multiples that are nearest to the two bounds.
inline int DrawLateTravelTime(int least, int most, int step, Random& random) {
    step = std::max(step, 1);
    const auto inSteps = [step](int time) { return RoundEven(static_cast<float>(time) / static_cast<float>(step)); };
    return step * random.Range(inSteps(least), inSteps(most) + 1);
}

}  // namespace Ombrel::Tuppet
