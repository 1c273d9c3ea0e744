#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Kit {
class Atlases;
}

namespace Ombrel::Engine {

class IWindowManager;

/// What the player sees of a change of location: the clouds that hide it, and the message when it fails. A curtain
/// that does not come or go is not waited for beyond a few seconds.
class LocationCurtain {
public:
    Task<> Cover();
    Task<> Uncover();
    void TellOfFailure();

private:
    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
    Inject<Atlases> _atlases;
};

}  // namespace Ombrel::Engine
