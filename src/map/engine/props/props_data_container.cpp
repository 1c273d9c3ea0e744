/*
 * Drops the zones whose props are no longer complete, destroying what is left of them.
 */
#include "map/engine/props/props_data_container.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(PropsDataContainer)

void PropsDataContainer::RemoveMissingAndNulls() {
    std::erase_if(PropsData, [](const PropsSerializableData& zone) {
        // True for an empty list too, so a zone without props keeps its entry.
        if (std::ranges::all_of(zone.Props, [](const Ref<SceneObject>& prop) { return bool(prop); })) return false;
        for (const Ref<SceneObject>& prop : zone.Props)
            if (prop) prop->Destroy();
        return true;
    });
}

}  // namespace Ombrel::Engine
