#pragma once

#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

struct BaseFadeParams {
    /// Names the fade in the answers.
    std::string TemplateName;
    /// Of each of the two directions.
    float FadingDuration = 0;
    Color FadingColor;
    /// How long the covered screen is held before the first answer.
    float FadingDelay = 0;
};

/// The base of what answers `CloseFadeSignal` and `OpenFadeSignal`.
class BaseFadeController : public Component {
protected:
    void ChangeColorToClosed(const CloseFadeSignal& signal) {
        _params = {signal.TemplateName, signal.Duration, signal.Color, signal.Delay};
    }

    Inject<SignalBus> _signals;
    BaseFadeParams _params;
};

}  // namespace Ombrel::Engine
