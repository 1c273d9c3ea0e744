#include "units/engine/pieces/small_map_components.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(FireworksUnitComponent)
COMPONENT(MapButtonComponent)

void MapButtonComponent::OnClick() {
    // A copy, as the tap may give the button another deed.
    if (const auto click = Click) click();
}

}  // namespace Ombrel::Engine
