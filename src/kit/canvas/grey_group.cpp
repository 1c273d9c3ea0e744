/*
 * Makes the greying widget known as a component type.
 */
#include "kit/canvas/grey_group.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(GreyGroup)

}  // namespace Ombrel::Kit
