#pragma once

#include "map/engine/navigation/way_point.h"

namespace Ombrel::Engine {

class TilemapGridService;
class TrafficAjuster;

/// Moves an actor through waypoints, and reserves those at which it could meet another.
class INavigationDriver {
public:
    virtual ~INavigationDriver() = default;

    virtual void Init(TrafficAjuster& trafficAjuster, const TilemapGridService& grid, Vec2Int direction) = 0;

    /// From the second point on, in place of the list before. `onFinish` is also called when the driver gives up
    /// waiting for a point, and never inside this call.
    virtual void GoByMoveList(WayPoints moveList, std::function<void()> onFinish) = 0;
    virtual void JumpToPoint(int pointNumber) = 0;

    /// Ends the move without its finish call, frees all points, and goes back to where `Init` found the actor.
    virtual void Stop() = 0;
    /// Before the actor goes back to its pool.
    virtual void Release() = 0;

    virtual Vec2Int CurrentOffset() const = 0;
};

}  // namespace Ombrel::Engine
