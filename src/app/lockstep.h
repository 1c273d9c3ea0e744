#pragma once

#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

class LockstepWebSocket;
class PatientHttpClient;

/// Without a display frames take no time, and would leave the server and the pool far behind. So each frame waits,
/// after its input, for all that was asked before it. A run is then the same on a quick machine and on a busy one.
class Lockstep : public IInitializable {
public:
    /// Call before the installers: it binds the network's two ends in their place.
    static void Install(Container& container);

    void Initialize() override;

    /// Blocks until all HTTP requests have their answers and the pool is idle. Nothing is delivered yet.
    void CatchUp();

    /// The server has just dropped its connections: the next frame waits to hear of it.
    void AwaitLossOfSocket();

    /// As on a bad line, the game hears each answer so many of its own seconds late.
    void SetLag(double seconds);

    /// This game alone has no network, whatever its server does.
    void SetOffline(bool isOffline);

private:
    void HearSocket();

    Inject<PatientHttpClient> _http;
    Inject<LockstepWebSocket> _socket;
    double _nextNews = 0;
    Subscriptions _frames;
};

}  // namespace Ombrel::Tuppet
