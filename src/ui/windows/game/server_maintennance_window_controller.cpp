/*
 * Links a button to the game's social page and has the same button end the game.
 */
#include "ui/windows/game/server_maintennance_window_controller.h"

#include "core/game/game_info.h"
#include "kit/device/app_events.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/link_button.h"

namespace Ombrel::Tuppet {

COMPONENT(ServerMaintennanceWindowController)

void ServerMaintennanceWindowController::Initialize() {
    BaseServerMaintennanceWindowController::Initialize();
    LinkButtonTo(*_facebookButton, _gameInfo->SocialFacebookUrl());
    // This listener comes on top of the link, so one tap does both.
    _facebookButton->AddListener([this] { _app->RequestQuit(); });
}

}  // namespace Ombrel::Tuppet
