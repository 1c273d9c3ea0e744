#pragma once

#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "map/engine/navigation/tilemap_navigator.h"
#include "map/engine/paths/tilemap_path_finder.h"
#include "map/engine/traffic/i_city_actor.h"

namespace Ombrel::Engine {

/// The base of all actors: it chooses the ways, and a subclass supplies the driver that follows them. Left to itself it
/// wanders from cell to cell, mostly straight on.
class CityActorBehaviour : public ICityActor {
public:
    std::string Id() const override;
    int Index() const override;
    Vec2 Position() const override;

    void Init(TilemapPathFinder& pathFinder, const TilemapGridService& grid, TrafficAjuster& trafficAjuster,
              ActorCall returnToPool) override;
    void Release() override;
    void ReturnToPool() override;

    void GoTo(Vec2Int destination, std::function<void()> onFinish) override;
    void StartRandomWander() override;
    bool WasSent() const override { return _destination.has_value(); }
    void Resume() override;
    Task<> FadeOut() override { return {}; }

    std::optional<CellRoute> GetRandomPath(Vec2 position, Vec2 centre, int steps);
    /// The actor's cell and, unless it is shut in, one beside it.
    CellRoute FindNewMove();

protected:
    virtual TilemapNavigator& Navigator() { return _carNavigator; }

    /// To some place around the centre. An actor that finds no way goes back to its pool.
    void WanderAround(Vec2 centre, int steps, std::function<void()> onFinish);

private:
    void Follow(const CellRoute& route, std::function<void()> onFinish);
    Vec2Int ChooseDirection(Vec2Int cell, Vec2Int offset);

    float _chanceToGoForward = 0.66f;
    float _chanceNotToGoBack = 0.8f;
    float _chanceToTurn = 0.8f;

    CarTilemapNavigation _carNavigator;
    ActorCall _returnToPool;
    /// Both are those of the last `GoTo`. The first lasts until the actor wanders, the second until it has arrived.
    std::optional<Vec2Int> _destination;
    std::optional<std::function<void()>> _onArrival;
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(CityActorBehaviour);
};
RECORD(CityActorBehaviour, _chanceToGoForward, _chanceNotToGoBack, _chanceToTurn)

}  // namespace Ombrel::Engine
