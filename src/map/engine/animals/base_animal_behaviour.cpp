/*
 * Runs one routine per waking: rest, plan a random route, walk it cell by cell, and start over.
 * `_currentPath` and `_currentPathPoint` tell where the animal is, and both the planning and the
 * controller's zone questions read them. `Init` must come before waking, as it sets the controller
 * and the home.
 */
#include "map/engine/animals/base_animal_behaviour.h"

#include "core/engine/utility/lists.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "map/engine/ambient_random.h"
#include "map/engine/animals/animals_controller.h"

namespace Ombrel::Engine {
namespace {

constexpr std::array<Vec2Int, 4> Steps{{{1, 0}, {-1, 0}, {0, -1}, {0, 1}}};
constexpr int ShortestRoute = 4, LongestRoute = 7;

}  // namespace

void BaseAnimalBehaviour::Init(const AnimalsController& controller) {
    _controller = &controller;
    // Without a free waypoint the animal's own place remains its start point.
    const Vec2 place = _startPoint = Object().LocalPosition();
    float nearest = std::numeric_limits<float>::max();
    for (const WaypointSerializableData& waypoint : controller.WaypointsList()) {
        const Vec2 point = controller.PointOf(waypoint.Cell);
        if (waypoint.IsBlocked || (point - place).Length() >= nearest) continue;
        nearest = (point - place).Length();
        _startCell = waypoint.Cell;
        _startPoint = point;
    }
    Object().SetLocalPosition(_startPoint);
}

void BaseAnimalBehaviour::WakeUpAndGo() {
    if (std::exchange(_isAwake, true)) return;
    // Switching off and on makes `OnEnable` run even if the object was already active.
    Object().SetActive(false);
    Object().SetActive(true);
}

void BaseAnimalBehaviour::Reset() {
    _isAwake = false;
    // Switching off kills the step through `OnDisable`, before the animal is put back at its home.
    Object().SetActive(false);
    Object().SetLocalPosition(_startPoint);
    _currentPath.clear();
    _currentPathPoint = 0;
}

// Also when a town comes back that was frozen in the middle of a step.
void BaseAnimalBehaviour::OnEnable() {
    if (!_isAwake) return;
    if (!_currentPath.empty()) Object().SetLocalPosition(_controller->PointOf(CurrentCell()));
    Routines().Start(Roam());
}

// ---- Where it is

Vec2Int BaseAnimalBehaviour::CurrentCell() const {
    // On the way to point 2 this is point 1. After a finished route of 4 cells the index is 4,
    // which gives the last cell.
    return _currentPath.empty() ? _startCell : _currentPath[std::max(_currentPathPoint - 1, 0)];
}

bool BaseAnimalBehaviour::IsGoInZone(Vec2Int zone) const {
    return std::any_of(_currentPath.begin() + _currentPathPoint, _currentPath.end(),
                       [&](Vec2Int cell) { return _controller->ZoneOf(cell) == zone; });
}

bool BaseAnimalBehaviour::IsStayInZone(Vec2Int zone) const {
    if (_controller->ZoneOf(CurrentCell()) == zone) return true;
    // While a step plays, the index is within the path. Otherwise it may be one past the end.
    return _step.IsPlaying() && _controller->ZoneOf(_currentPath[_currentPathPoint]) == zone;
}

// ---- Roaming

Task<> BaseAnimalBehaviour::Roam() {
    // Its animator may wake after it.
    co_await NextFrame();
    while (true) {
        const Completion<> rested;
        if (TryRunIdle([rested] { rested.Set(); })) co_await rested;
        if (_maxDistance == 0) co_return;

        // The upper end is excluded, so a route has 4 to 7 cells with the starting one, or 3 to 6
        // steps.
        std::vector<Vec2Int> route = PlanRoute(_random->Range(ShortestRoute, LongestRoute + 1));
        // One that is shut in would plan for ever within one frame.
        if (route.size() == 1)
            co_await Delay(_walkTime);
        else
            co_await Walk(std::move(route));
    }
}

Task<> BaseAnimalBehaviour::Walk(std::vector<Vec2Int> route) {
    _currentPath = std::move(route);
    _isNeedToRebuildWay = false;
    // The index advances before the flag is looked at, so a dropped route still leaves
    // `CurrentCell` at the cell just reached, and the next route starts there.
    for (_currentPathPoint = 1; _currentPathPoint < std::ssize(_currentPath) && !_isNeedToRebuildWay;
         ++_currentPathPoint) {
        const Vec2Int next = _currentPath[_currentPathPoint];
        SetDirection(next - CurrentCell());
        _step = MoveTo(Object(), _controller->PointOf(next), _walkTime).Eased(Ease::Linear).Play();
        co_await _step;
    }
}

std::vector<Vec2Int> BaseAnimalBehaviour::PlanRoute(int length) {
    std::vector<Vec2Int> route{CurrentCell()};
    // A dead end gives a shorter route, down to the starting cell alone.
    while (std::ssize(route) < length) {
        const std::optional<Vec2Int> next = NextCellOf(route);
        if (!next) break;
        route.push_back(*next);
    }
    return route;
}

std::optional<Vec2Int> BaseAnimalBehaviour::NextCellOf(const std::vector<Vec2Int>& route) {
    // A random start with wrapping tries each direction once: from 2 the order is 2, 3, 0, 1.
    const int first = _random->Range(0, static_cast<int>(Steps.size()));
    for (std::size_t turn = 0; turn < Steps.size(); ++turn) {
        const Vec2Int cell = route.back() + Steps[(first + turn) % Steps.size()];
        // The distance is a straight line: with a limit of 2, an offset of {1, 1} is allowed and
        // {2, 1}, about 2.24, is not.
        const bool isNearHome = ToVec2(cell - _startCell).Length() <= _maxDistance;
        if (isNearHome && _controller->IsWalkable(cell) && !Contains(route, cell)) return cell;
    }
    return std::nullopt;
}

}  // namespace Ombrel::Engine
