#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {
struct DebugOptions;
class TutorialsModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Lets the very first start of a town begin with the film, before any lesson. The film is a script of the tutorial, so
/// a start that is broken off shows it again. No trigger asks for it: they all wait until the town can be seen.
class OpeningFilm : public IInitializable, public IDisposable {
public:
    static constexpr auto TutorialId = "Opening";

    void Initialize() override;
    void Dispose() override { _gameStarted.Reset(); }

private:
    bool IsDue() const;

    Inject<SignalBus> _signals;
    Inject<TutorialsModel> _tutorials;
    Inject<DebugOptions> _debugOptions;
    Subscription _gameStarted;
};

}  // namespace Ombrel::Tuppet
