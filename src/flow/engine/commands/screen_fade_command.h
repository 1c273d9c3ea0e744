#pragma once

#include "core/engine/i_command.h"
#include "kit/base/color.h"
#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

struct ScreenFadeParams {
    /// Tells this fade's reports from those of others.
    std::string TemplateName;
    /// Of each of the two directions.
    float FadingDuration = 0;
    Kit::Color Color{0, 0, 0, 0};
    /// How long the screen stays covered.
    float FadingDelay = 0;
};
RECORD_KEYS(ScreenFadeParams, (TemplateName, "prefabName"), (FadingDuration, "fadingDuration"), (Color, "color"),
            (FadingDelay, "fadingDelay"))

/// Covers the screen with a colour and uncovers it again. In a lesson it is a step like any other.
class ScreenFadeCommand : public ITutorialCommand {
public:
    static constexpr auto Key = "ScreenFadeCommand";

    explicit ScreenFadeCommand(ScreenFadeParams params = {}) : _params(std::move(params)) {}

    void SetParameters(const Value::Map& parameters) override;

    Task<int> LaunchStepAsync() override;

private:
    Task<> FadingPartAsync();

    ScreenFadeParams _params;
    int _successExit = 1;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
