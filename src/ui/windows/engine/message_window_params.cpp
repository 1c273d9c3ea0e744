/*
 * Turns a yes-or-no question into the parameters of the general message box and requests that
 * window by a signal.
 */
#include "ui/windows/engine/message_window_params.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

void Ask(SignalBus& signals, Question question) {
    const auto message = std::make_shared<MessageWindowParams>();
    message->TitleKey = std::move(question.TitleKey);
    message->MessageKey = std::move(question.MessageKey);
    message->MessageParams = std::move(question.MessageParams);
    message->Picture = std::move(question.Picture);
    message->IsCloseButtonVisible = true;
    message->RedButtonTextKey = std::move(question.NoKey);
    // An answer button without an action is not shown, so "no" gets one that does nothing. An
    // empty `OnYes` likewise leaves out the green button.
    message->OnRedButtonClick = [] {};
    message->GreenButtonTextKey = std::move(question.YesKey);
    message->OnGreenButtonClick = std::move(question.OnYes);
    signals.Fire(OpenWindowSignal{MessageWindowParams::WindowName, message});
}

}  // namespace Ombrel::Engine
