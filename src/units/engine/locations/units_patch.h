#pragma once

namespace Ombrel::Engine {

class GridModel;
class UnitsModel;
struct UnitsScheme;

/// Gives the player's town what a newer base has in the zones that are still closed: units that it has already take
/// their new place, and the others are added. Doing it again adds nothing.
void PatchUnits(const UnitsScheme& newest, const GridModel& grid, UnitsModel& units);

}  // namespace Ombrel::Engine
