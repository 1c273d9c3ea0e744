/*
 * Sets the parts' activity from the tutorial state at each refresh.
 */
#include "ui/components/engine/switches/silent_in_tutorial.h"

#include "core/engine/game_manager.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(SilentInTutorial)

void SilentInTutorial::Refresh() {
    // With no game manager, the parts are switched on.
    const bool isTutorial = _game.TryGet() && _game->IsTutorialState();
    for (const Ref<SceneObject>& part : _parts) part->SetActive(!isTutorial);
}

}  // namespace Ombrel::Engine
