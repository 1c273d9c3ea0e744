/*
 * Registers the cloud and fade transitions, and swaps the cloud pairs of the moving one between
 * opening and closing.
 */
#include "ui/windows/engine/transitions/clouds_window_controllers.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(BaseCloudsWindowController)
COMPONENT(BlackFadeWindowController)
COMPONENT(CloudsFadeWindowController)
COMPONENT(CloudsMoveWindowController)

Task<> CloudsMoveWindowController::SwapPairs() {
    // Only this object's first closing waits a frame before the swap; later ones swap at once.
    if (_firstClosing) co_await NextFrame();
    ShowPair(false);
    _firstClosing = false;
}

void CloudsMoveWindowController::ShowPair(bool isForward) {
    for (const auto& cloud : {LeftForward, RightForward}) cloud->SetActive(isForward);
    for (const auto& cloud : {LeftBack, RightBack}) cloud->SetActive(!isForward);
}

}  // namespace Ombrel::Engine
