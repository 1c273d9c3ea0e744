/*
 * Makes a click on the panel's own button switch it off through the inherited SetActive.
 */
#include "ui/components/engine/subwindows/warning_sub_window_popup.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(WarningSubWindowPopup)

void WarningSubWindowPopup::SetUp() {
    Keep(Ref(Object().Get<Button>())->Clicked.On([this] { SetActive(false); }));
}

}  // namespace Ombrel::Engine
