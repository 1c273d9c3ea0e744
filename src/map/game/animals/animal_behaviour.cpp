/*
 * Registers the animal components, with `Override` callable by name.
 */
#include "map/game/animals/animal_behaviour.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(AnimalBehaviour)
COMPONENT(AnimalAnimatorOverrider, Override)

}  // namespace Ombrel::Tuppet
