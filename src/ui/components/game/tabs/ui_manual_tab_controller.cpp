/*
 * Registers the tab controller as a component; its own methods are inline in the header.
 */
#include "ui/components/game/tabs/ui_manual_tab_controller.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(UiManualTabController)

}  // namespace Ombrel::Tuppet
