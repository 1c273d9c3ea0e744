/*
 * Switches one picture on and off by signal. `OnStart` subscribes and then hides it, so the
 * picture begins hidden whatever came before.
 */
#include "ui/windows/engine/screens/screen_fade_controller.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ScreenFadeController)

void ScreenFadeController::OnStart() {
    Keep(_signals->On<ScreenFadeSignal>([this](auto& signal) { Fader->Object().SetActive(signal.Enable); }));
    Fader->Object().SetActive(false);
}

}  // namespace Ombrel::Engine
