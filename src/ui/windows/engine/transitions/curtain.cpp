/*
 * Covers the screen with a window and uncovers it by a close signal, which the destructor sends as
 * well, so a curtain may be lifted twice.
 */
#include "ui/windows/engine/transitions/curtain.h"

#include "kit/base/wiring/signal_bus.h"
#include "kit/device/pictures/atlases.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/message_window_params.h"
#include "ui/windows/engine/transitions/clouds_curtain_params.h"

namespace Ombrel::Engine {

Curtain::Curtain() : Curtain({CloudsCurtainParams::WindowName, std::make_shared<CloudsCurtainParams>()}) {}

Task<> Curtain::DrawAsync() { co_await _windows->OpenAsync(_window, PatienceSeconds); }

void Curtain::Lift() {
    // Guarded because the destructor comes through here, and an exception that left it would end
    // the program.
    _signals->FireGuarded(CloseWindowSignal{.WindowName = _window.WindowName, .ShowHud = BringsHud});
}

Task<> Curtain::LiftAsync() {
    Lift();
    co_await Until([this] { return !_windows->IsWindowOpened(_window.WindowName); }, PatienceSeconds);
}

// For the topic "harbour" the texts are looked up as "harbour:title", "harbour:message" and
// "harbour:button".
void TellOfFailure(SignalBus& signals, const std::string& topic, std::string_view picture) {
    auto message = std::make_shared<MessageWindowParams>();
    message->TitleKey = topic + ":title";
    message->MessageKey = topic + ":message";
    message->GreenButtonTextKey = topic + ":button";
    message->OnGreenButtonClick = [] {};
    message->Picture = Inject<Atlases>()->Get(picture);
    message->IsCloseButtonVisible = true;
    signals.Fire(OpenWindowSignal{MessageWindowParams::WindowName, std::move(message)});
}

}  // namespace Ombrel::Engine
