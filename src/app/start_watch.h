#pragma once

#include <chrono>

#include "kit/base/result.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
struct OpenWindowSignal;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Follows the start-up for a run that nobody watches, and in which nobody can answer a window. Make it before the
/// container starts.
class StartWatch {
public:
    /// Counted in frames, so a busy machine does not use it up.
    static constexpr std::chrono::seconds Patience{60};

    StartWatch();

    bool HasGameStarted() const { return _hasGameStarted; }

    /// The loading screen has gone, or is going.
    bool IsTownShown() const { return _isTownShown; }

    /// A question has come that only a player can answer.
    bool AwaitsPlayer() const { return _awaitsPlayer; }

    /// Fails, with a sentence for the user, once the town is not going to come by itself.
    Result<> Check() const;

private:
    void OnOpenWindow(const OpenWindowSignal& signal);
    void AwaitPlayer(std::string_view question);
    void GiveUp(std::string_view reason);

    Inject<SignalBus> _signals;
    bool _hasGameStarted = false;
    bool _isTownShown = false;
    bool _awaitsPlayer = false;
    Result<> _outcome;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Tuppet
