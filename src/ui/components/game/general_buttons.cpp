// The buttons of the HUD that only open a window. Templates are their only users, so they need no header.
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/base_general_button_controller.h"

namespace Ombrel::Tuppet {

struct SettingsButtonController : BaseGeneralButtonController {
    SettingsButtonController() : BaseGeneralButtonController("OptionsWindow") {}
};
RECORD_DERIVED(SettingsButtonController, BaseGeneralButtonController)
COMPONENT(SettingsButtonController)

struct StockButtonController : BaseGeneralButtonController {
    StockButtonController() : BaseGeneralButtonController("StockWindow") {}
};
RECORD_DERIVED(StockButtonController, BaseGeneralButtonController)
COMPONENT(StockButtonController)

}  // namespace Ombrel::Tuppet
