/*
 * Registers the component whose box a template sets.
 */
#include "core/engine/views/bounds_holder_component.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(BoundsHolderComponent)

}  // namespace Ombrel::Engine
