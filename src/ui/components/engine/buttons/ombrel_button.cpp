/*
 * Registers the button as a component type; it adds no logic.
 */
#include "ui/components/engine/buttons/ombrel_button.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(OmbrelButton)

}  // namespace Ombrel::Engine
