#pragma once

#include "ui/windows/engine/controllers/prompt_windows.h"

namespace Ombrel::Kit {
class AppEvents;
}

namespace Ombrel::Tuppet {

/// Says that the game cannot be played for now. The only way out is to quit.
class TechnicalMessageWindowController : public BaseTechnicalMessageWindowController {
protected:
    void BeforeOpenHook() override;

private:
    Ref<Button> ExitBttn;
    Inject<AppEvents> _app;

    RECORD_FRIEND(TechnicalMessageWindowController);
};
RECORD_DERIVED(TechnicalMessageWindowController, BaseTechnicalMessageWindowController, ExitBttn)

}  // namespace Ombrel::Tuppet
