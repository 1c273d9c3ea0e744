#pragma once

#include "ui/windows/engine/controllers/base_connection_windows.h"

namespace Ombrel::Kit {
class AppEvents;
}

namespace Ombrel::Tuppet {

class IGameInfo;

/// Says that the server is being worked on. Every way of closing it ends the game.
class ServerMaintennanceWindowController : public BaseServerMaintennanceWindowController {
public:
    void Initialize() override;

protected:
    void AfterCloseHook() override;

private:
    Ref<Button> _facebookButton;

    Inject<AppEvents> _app;
    Inject<IGameInfo> _gameInfo;

    RECORD_FRIEND(ServerMaintennanceWindowController);
};
RECORD_DERIVED(ServerMaintennanceWindowController, BaseWindowController, _facebookButton)

}  // namespace Ombrel::Tuppet
