#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Kit {
class Stage;
}

namespace Ombrel::Engine {
struct ClickSignal;
class ISoundAdapter;
class TilemapGridService;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Answers a tap on open water with a sound and a `WaterInteractionSignal`.
class WaterInteractionController : public IInitializable {
public:
    void Initialize() override;

private:
    void OnPointerUp(const ClickSignal& click);

    Inject<SignalBus> _signals;
    Inject<TilemapGridService> _grid;
    Inject<Stage> _stage;
    Inject<ISoundAdapter> _sound;
    Subscription _clicked;
};

}  // namespace Ombrel::Tuppet
