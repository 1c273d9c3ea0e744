#pragma once

#include "ui/windows/engine/controllers/base_connection_windows.h"

namespace Ombrel::Tuppet {

class IGameInfo;

/// Says that the server is being worked on. Both of its buttons end the game.
class ServerMaintennanceWindowController : public BaseServerMaintennanceWindowController {
public:
    void Initialize() override;

private:
    Ref<Button> _facebookButton;

    Inject<IGameInfo> _gameInfo;

    RECORD_FRIEND(ServerMaintennanceWindowController);
};
RECORD_DERIVED(ServerMaintennanceWindowController, ForceExitGameWindowController, _facebookButton)

}  // namespace Ombrel::Tuppet
