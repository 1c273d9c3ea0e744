/*
 * Both behaviours write the one override of their unit: Init replaces whatever it held, and
 * Release empties it.
 */
#include "units/engine/behaviours/move_override_behaviours.h"

#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

UNIT_BEHAVIOUR(AllowMoveUnitBehaviour, "AllowMove", Home)
UNIT_BEHAVIOUR(BlockMoveUnitBehaviour, "BlockMove", Home)

void AllowMoveUnitBehaviour::Init() { Unit().IsUnitMovableOverride = true; }

// Empty is not the same as `false`, which would forbid the move.
void AllowMoveUnitBehaviour::Release() { Unit().IsUnitMovableOverride.reset(); }

void BlockMoveUnitBehaviour::Init() { Unit().IsUnitMovableOverride = false; }

void BlockMoveUnitBehaviour::Release() { Unit().IsUnitMovableOverride.reset(); }

}  // namespace Ombrel::Engine
