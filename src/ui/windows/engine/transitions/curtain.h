#pragma once

#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class IWindowManager;

/// Hides the screen while something changes behind it; clouds do, unless it is told another window. It lifts itself
/// when it goes, so the player sees the game again also when the change fails or its task is ended:
///
///     Curtain clouds;
///     co_await clouds.DrawAsync();
///     co_await _windows->OpenAsync({"Harbour"}, Curtain::PatienceSeconds);
class Curtain {
public:
    /// For whatever happens behind it.
    static constexpr double PatienceSeconds = 10;

    Curtain();
    explicit Curtain(OpenWindowSignal window) : _window(std::move(window)) {}
    Curtain(const Curtain&) = delete;
    ~Curtain() { Lift(); }

    /// Ends when the screen is covered. A curtain that does not come is not waited for beyond a few seconds.
    Task<> DrawAsync();
    /// Ends when it is gone.
    Task<> LiftAsync();

    /// Off where the HUD stays away: in an extra location.
    bool BringsHud = true;

private:
    void Lift();

    OpenWindowSignal _window;
    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
};

/// Says why the curtain has lifted and nothing is new. The texts stand under `topic`.
void TellOfFailure(SignalBus& signals, const std::string& topic, std::string_view picture);

}  // namespace Ombrel::Engine
