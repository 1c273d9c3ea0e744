/*
 * Listens for clicks once it is initialised, and plays a sound when one lands close to a car that
 * has a horn.
 */
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {
class CamerasManager;
class CarCitizenController;
struct ClickSignal;
class ISoundAdapter;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// A car hoots when the player taps it.
class CarHorns : public IInitializable {
public:
    void Initialize() override;

private:
    // Does nothing for clicks that a clickable object has taken.
    void OnClick(const ClickSignal& click);

    Inject<SignalBus> _signals;
    Inject<CamerasManager> _cameras;
    Inject<CarCitizenController> _traffic;
    Inject<ISoundAdapter> _sound;
    Subscription _clicked;
};

}  // namespace Ombrel::Tuppet
