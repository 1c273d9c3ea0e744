/*
 * Runs a screen fade as two halves, covering and uncovering, each asked for by a signal and ended
 * by a report that carries the same template name. SetParameters must have filled in the config
 * when the command is made by key; it also chooses the exit number that the step returns.
 */
#include "flow/engine/commands/screen_fade_command.h"

#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/value_reading.h"
#include "kit/base/records/type_register.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

REGISTER_TYPE(ICommand, ScreenFadeCommand, ScreenFadeCommand::Key)

void ScreenFadeCommand::SetParameters(const Value::Map& parameters) {
    const Value& config = parameters.At("config");
    if (config.IsNull()) throw std::runtime_error("A screen fade needs a config");
    Reading reading{"config"};
    ReadValue(config, _params, reading);
    if (!reading.Problems.empty()) throw std::runtime_error(reading.Report());
    const Value* flow = parameters.Find("flow");
    // Without a whole number under "success" the exit stays as it was, at first 1; a flow of
    // {"success": 3} makes it 3.
    if (flow && flow->IsMap()) _successExit = TryGetValue<int>(flow->AsMap(), "success").value_or(_successExit);
}

// Each half listens before it asks, since the answer may come inside the call.
Task<int> ScreenFadeCommand::LaunchStepAsync() {
    Task<> covered = FadingPartAsync();
    _signals->Fire(CloseFadeSignal{_params.TemplateName, _params.FadingDuration, _params.FadingDelay, _params.Color});
    co_await covered;

    Task<> uncovered = FadingPartAsync();
    _signals->Fire(OpenFadeSignal{_params.TemplateName});
    co_await uncovered;
    co_return _successExit;
}

Task<> ScreenFadeCommand::FadingPartAsync() {
    bool isFinished = false;
    // The handler writes to a local of this coroutine, and the subscription ends with it. The |=
    // keeps a match that was seen from being undone by a later report of another fade.
    const Subscription reports = _signals->On<FadingPartFinished>(
        [&](const FadingPartFinished& report) { isFinished |= report.TemplateName == _params.TemplateName; });
    co_await Until([&] { return isFinished; });
}

}  // namespace Ombrel::Engine
