/*
 * Looks the skeletons up anew at each call, so people added since the last one play the clip too.
 */
#include "tools/samples/characters_sample.h"

#include "kit/animation/skeleton.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(CharactersSample, Feel)

void CharactersSample::Feel(const std::string& emotion) {
    for (Skeleton* person : Object().FindAllInChildren<Skeleton>()) person->Play(emotion);
}

}  // namespace Ombrel::Tuppet
