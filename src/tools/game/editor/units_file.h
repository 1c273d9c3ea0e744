#pragma once

#include <map>
#include <string>

#include "state/engine/town/unit_scheme.h"

namespace Ombrel::Constructor {

using namespace Engine;

/// By instance id.
using UnitsById = std::map<int, UnitScheme>;

/// Whether a location's file says the same of both.
bool AreSame(const UnitsById& before, const UnitsById& now);

/// The text of a location's units.txt, with the changes that lead from `before` to `now`. Comments and the lines of
/// units that have not changed stay as they are; new units come last. Where the unit with the highest id goes, a
/// comment keeps that id.
std::string WithChangedUnits(std::string_view text, const UnitsById& before, const UnitsById& now);

/// The highest id that a unit in such a text has, or had before it was removed. Players' towns may still hold that one,
/// so a new unit has to come above it.
int HighestInstanceId(std::string_view text);

}  // namespace Ombrel::Constructor
