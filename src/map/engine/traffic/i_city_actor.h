#pragma once

#include "assets/engine/pools/i_poolable_view.h"
#include "kit/base/geometry.h"

namespace Ombrel::Engine {

class INavigationDriver;
class TilemapGridService;
class TilemapPathFinder;
class TrafficAjuster;

/// A car or a citizen, as those see it who have asked for one. Hold it by `Ref`: it may go back to its pool at any
/// time.
class ICityActor : public Component, public IPoolableView {
public:
    using ActorCall = std::function<void(ICityActor&)>;

    virtual Vec2 Position() const = 0;
    virtual INavigationDriver& Driver() const = 0;

    virtual void Init(TilemapPathFinder& pathFinder, const TilemapGridService& grid, TrafficAjuster& trafficAjuster,
                      ActorCall returnToPool) = 0;

    /// From the road that is nearest to the actor to the one nearest to the destination. `onFinish` comes in a later
    /// frame, also when there is no way and the actor stays where it is.
    virtual void GoTo(Vec2Int destination, std::function<void()> onFinish) = 0;
    /// For ever, in place of the way that it is on.
    virtual void StartRandomWander() = 0;
    /// It is on its way to somewhere or stands where it has arrived, and belongs to whoever has sent it.
    virtual bool WasSent() const = 0;

    /// After it was hidden, or its streets have changed: one that was sent somewhere goes on with its way or stays
    /// where it has arrived, and any other wanders.
    virtual void Resume() = 0;

    virtual Task<> FadeOut() = 0;
    virtual void ReturnToPool() = 0;

    /// Where it looks after `Init`.
    Vec2Int InitDirection{0, 1};
};

}  // namespace Ombrel::Engine
