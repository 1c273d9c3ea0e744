/*
 * Picks routes for a street actor and hands them to its driver as move lists. `GoTo` searches a
 * route to a destination; a wanderer gets a short step or a random path, and the end of each asks
 * for the next. `Init` must come first, as it equips the navigator and the driver. `Follow` clears
 * `_destination`, which thus tells a sent actor from a wanderer.
 */
#include "map/engine/traffic/city_actor_behaviour.h"

#include "kit/base/log.h"
#include "kit/scene/scene_object.h"
#include "map/engine/ambient_random.h"
#include "map/engine/navigation/i_navigation_driver.h"

namespace Ombrel::Engine {
namespace {

constexpr int TriesToFindAWay = 10;

// A route of one cell is only the place where the actor stands, so it counts as no way.
bool LeadsAway(const std::optional<CellRoute>& route) { return route && route->size() > 1; }

}  // namespace

std::string CityActorBehaviour::Id() const { return Object().Name(); }
int CityActorBehaviour::Index() const { return Object().Id(); }
Vec2 CityActorBehaviour::Position() const { return Object().WorldPosition(); }

void CityActorBehaviour::Init(TilemapPathFinder& pathFinder, const TilemapGridService& grid,
                              TrafficAjuster& trafficAjuster, ActorCall returnToPool) {
    Navigator().Initialize(*this, pathFinder);
    Driver().Init(trafficAjuster, grid, InitDirection);
    _returnToPool = std::move(returnToPool);
    _destination.reset();
}

void CityActorBehaviour::Release() {
    Driver().Release();
    _onArrival.reset();
}

void CityActorBehaviour::ReturnToPool() {
    Driver().Stop();
    if (_returnToPool) _returnToPool(*this);
}

void CityActorBehaviour::GoTo(Vec2Int destination, std::function<void()> onFinish) {
    TilemapPathFinder& finder = Navigator().PathFinder();
    const auto route = finder.Search(finder.GetNearestNode(Position()), finder.GetNearestNode(destination));
    // The callback is taken out before it runs, so that a new `GoTo` inside it can store its own
    // without losing it.
    const auto arrive = [this] {
        if (const auto onArrival = std::exchange(_onArrival, std::nullopt); onArrival && *onArrival) (*onArrival)();
    };
    if (LeadsAway(route)) {
        Follow(*route, arrive);
        Driver().JumpToPoint(0);
    } else {
        // With no way, the driver still reports the end, so the caller isn't left waiting.
        Driver().GoByMoveList({}, arrive);
    }
    // Set after `Follow`, which clears the destination.
    _destination = destination;
    _onArrival = std::move(onFinish);
}

void CityActorBehaviour::Resume() {
    if (!_destination) return StartRandomWander();
    // An empty callback also counts as under way; only arrival or `Release` clears the optional.
    if (_onArrival) GoTo(*_destination, *_onArrival);
}

void CityActorBehaviour::Follow(const CellRoute& route, std::function<void()> onFinish) {
    _destination.reset();
    Driver().GoByMoveList(Navigator().GetMovesToPoint(route, Driver().CurrentOffset()), std::move(onFinish));
}

// ---- Wandering

std::optional<CellRoute> CityActorBehaviour::GetRandomPath(Vec2 position, Vec2 centre, int steps) {
    return Navigator().PathFinder().GetRandomPath(position, centre, static_cast<float>(std::max(steps, 1)));
}

void CityActorBehaviour::WanderAround(Vec2 centre, int steps, std::function<void()> onFinish) {
    for (int tries = 0; tries < TriesToFindAWay; ++tries) {
        const std::optional<CellRoute> route = GetRandomPath(Position(), centre, steps);
        if (LeadsAway(route)) return Follow(*route, std::move(onFinish));
    }
    ReturnToPool();
}

void CityActorBehaviour::StartRandomWander() {
    // The callback makes a virtual call, so a subclass can put a rest between two steps.
    if (const CellRoute route = FindNewMove(); route.size() > 1) Follow(route, [this] { StartRandomWander(); });
}

CellRoute CityActorBehaviour::FindNewMove() {
    const TilemapPathFinder& finder = Navigator().PathFinder();
    const Vec2Int cell = finder.WorldToCell(Position());
    const Vec2Int offset = Driver().CurrentOffset();
    // Without an offset there is no heading to keep, so any neighbour will do.
    if (offset != Vec2Int{}) return {cell, cell + ChooseDirection(cell, offset)};

    const std::vector<Vec2Int> neighbours = finder.GetNeighborPositions(cell);
    if (!neighbours.empty()) return {cell, _random->OneOf(neighbours)};
    Log::Error("Cant move");
    return {cell};
}

// The offset points to the actor's right, and forward is a quarter turn counterclockwise from it.
// With the default chances, a straight road open both ways gives 0.66 + 0.34 * 0.8 = 0.932 for
// going on and 0.068 for turning round. Where all four ways are open, it is 0.66 for forward,
// 0.272 for a turn and 0.068 for back.
Vec2Int CityActorBehaviour::ChooseDirection(Vec2Int cell, Vec2Int offset) {
    const Vec2Int forward = CounterClockwise(offset), back = Clockwise(offset), right = offset, left = Reverse(offset);
    const auto isOpen = [&](Vec2Int direction) { return Navigator().PathFinder().CanMove(cell, direction); };
    const bool canTurn = isOpen(right) || isOpen(left);

    if (isOpen(forward)) {
        if (!canTurn && !isOpen(back)) return forward;
        if (_random->Share() < _chanceToGoForward) return forward;
        if (_random->Share() < _chanceNotToGoBack && !canTurn) return forward;
    }
    if (!canTurn) return back;
    if (_random->Share() >= _chanceToTurn && isOpen(back)) return back;
    return isOpen(right) && (_random->Share() < 0.5f || !isOpen(left)) ? right : left;
}

}  // namespace Ombrel::Engine
