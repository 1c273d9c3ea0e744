/*
 * Both look-ups turn a component into its registered type name and fetch the sound keys filed
 * under it. A component without a registered type is looked up by its RTTI name instead. An empty
 * result is logged as an error and still returned.
 */
#include "assets/engine/sound/sound_groups.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

SoundKeys FindOrLog(const SoundsByBehaviour& sounds, const Component& behaviour, std::string_view complaint) {
    const ComponentType* type = ComponentTypes::Of(behaviour);
    const std::string name = type ? type->Name : typeid(behaviour).name();
    SoundKeys keys = sounds.GetOr(name);
    if (keys.empty()) Log::Error(complaint, name);
    return keys;
}

}  // namespace

SoundKeys BaseWindowsSounds::GetPlantWorkSoundKeys(const Component& growBehaviour) const {
    return FindOrLog(PlantWorkKeys, growBehaviour, "нет звука для посадки/помещения продукта в {0}");
}

SoundKeys BaseWindowsSounds::GetHarvestWorkSoundKeys(const Component& growBehaviour) const {
    return FindOrLog(HarvestWorkKeys, growBehaviour, "нет звука для сбора урожая/продукта в {0}");
}

}  // namespace Ombrel::Engine
