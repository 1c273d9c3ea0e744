#include "ui/components/engine/player_name_component.h"

#include "kit/scene/templates/component_types.h"
#include "state/engine/player/base_player_model.h"

namespace Ombrel::Engine {

COMPONENT(PlayerNameComponent)

void PlayerNameComponent::Draw() {
    _nameText->SetRich(false);
    _nameText->SetText(_player->PlayerName());
}

}  // namespace Ombrel::Engine
