/*
 * Moves cars and citizens along a list of way points, and reserves traffic points so that they
 * keep clear of each other. GoByMoveList ends the former journey and starts TravelAndFinish, which
 * awaits the Travel of the derived driver, frees what is still held and calls onFinish. Init must
 * come first, since places and reservations need its grid and adjuster. Cars reserve ahead all the
 * way and keep their newest points, while citizens reserve at crosswalks. The held points are the
 * state that all of this shares.
 */
#include "map/game/traffic/drivers.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/traffic/traffic_ajuster.h"
#include "map/game/traffic/animal_animator_controller.h"
#include "map/game/traffic/car_animator_controller.h"

namespace Ombrel::Tuppet {
namespace {

constexpr std::size_t MostPointsOfACar = 3;
// Cars differ in their patience, so that of two which block each other one goes first.
constexpr int LeastTriesOfACar = 15, MostTriesOfACar = 29;
constexpr int TriesOfACitizen = 10;
constexpr int WaitingIdle = 1;

// Up on the right of the screen is (1, 0), up on the left (0, 1), down on the right (0, -1) and
// down on the left (-1, 0), which a zero way gives too.
Vec2Int StepThatLooksLike(Vec2 way) {
    if (way.X > 0) return way.Y > 0 ? Vec2Int{1, 0} : Vec2Int{0, -1};
    return way.Y > 0 ? Vec2Int{0, 1} : Vec2Int{-1, 0};
}

}  // namespace

COMPONENT(RoadDriver)
COMPONENT(CitizenDriver)

void BaseDriver::Init(TrafficAjuster& trafficAjuster, const TilemapGridService& grid, Vec2Int /*direction*/) {
    // Comes before the new adjuster is stored, as the held points must go back to the one that
    // granted them.
    EndJourney();
    _trafficAjuster = trafficAjuster;
    _grid = &grid;
    _startPosition = Object().WorldPosition();
    _currentOffset = _firstOffset;
}

void BaseDriver::GoByMoveList(WayPoints moveList, std::function<void()> onFinish) {
    // The old routine reads _movesList by index, so it has to end before the list is replaced. The
    // former onFinish is dropped uncalled.
    EndJourney();
    _movesList = std::move(moveList);
    _onFinish = std::move(onFinish);
    Routines().Start(TravelAndFinish());
}

Task<> BaseDriver::TravelAndFinish() {
    co_await Travel();
    FreeAllBut(0);
    // Taken out of the member before the call, because the callback may start the next journey and
    // store a new one.
    if (const auto onFinish = std::exchange(_onFinish, {})) onFinish();
}

void BaseDriver::JumpToPoint(int pointNumber) {
    _currentOffset = _movesList.at(pointNumber).Offset;
    Object().SetWorldPosition(PlaceOf(pointNumber));
}

void BaseDriver::Stop() {
    EndJourney();
    // Back to where the object stood at Init, not to the start of the present list.
    Object().SetWorldPosition(_startPosition);
}

void BaseDriver::Release() {
    EndJourney();
    _onFinish = {};
}

void BaseDriver::EndJourney() {
    Routines().Clear();
    _move.Kill();
    FreeAllBut(0);
}

Vec2 BaseDriver::PlaceOf(int point) const {
    const WayPoint& at = _movesList[point];
    // Half a cell above the cell's own position is its middle. With a spread of 0.4, an offset of
    // (0, -1) lies 0.5 - 0.4 = 0.1 of the cell's height above that position.
    return _grid->CellToWorld(at.Cell) + (Vec2{0, 0.5f} + ToVec2(at.Offset) * _spread) * _grid->TilemapCellSize();
}

Tween BaseDriver::MoveTo(int point, float seconds, Ease ease) {
    return _move = MoveInWorldTo(Object(), PlaceOf(point), seconds).Eased(ease).Play();
}

Vec2Int BaseDriver::TrafficPointOf(int point) const {
    return TrafficAjuster::CalculateWaypointCell(_movesList[point].Cell, _movesList[point].Offset);
}

bool BaseDriver::Reserve(int first, int count) {
    std::vector<Vec2Int> wanted;
    // Stops at the end of the list and skips points already held, so that none is asked for twice.
    for (int point = first; point < std::min(first + count, PointCount()); ++point)
        if (std::ranges::count(_heldPoints, TrafficPointOf(point)) == 0) wanted.push_back(TrafficPointOf(point));

    if (!_trafficAjuster->AllocatePoints(wanted)) return false;
    _heldPoints.insert(_heldPoints.end(), wanted.begin(), wanted.end());
    return true;
}

void BaseDriver::Free(int point) {
    if (std::erase(_heldPoints, TrafficPointOf(point)) > 0) _trafficAjuster->FreePoint(TrafficPointOf(point));
}

void BaseDriver::FreeAllBut(std::size_t newest) {
    while (_heldPoints.size() > newest) {
        // There is no adjuster before Init, but OnDisable may come earlier.
        if (_trafficAjuster) _trafficAjuster->FreePoint(_heldPoints.front());
        _heldPoints.erase(_heldPoints.begin());
    }
}

// ---- Cars

void RoadDriver::Init(TrafficAjuster& trafficAjuster, const TilemapGridService& grid, Vec2Int direction) {
    BaseDriver::Init(trafficAjuster, grid, direction);
    _animatorController->SetDirection(direction, true);
}

Task<> RoadDriver::Travel() {
    co_await NextFrame();
    // One draw for the whole journey, while the tries are counted anew at each stop: 15 to 29 of
    // them, 0.3 seconds apart, make 4.5 to 8.7 seconds.
    const int mostTries = _random->Range(LeastTriesOfACar, MostTriesOfACar + 1);
    for (int point = 1; point < PointCount();) {
        // Giving up ends the journey like an arrival does, so onFinish is still called.
        if (!co_await WaitForPoints(point, mostTries)) break;
        point = co_await MoveToPoint(point);
    }
    FreeAllBut(1);
    co_await NextFrame();
}

Task<bool> RoadDriver::WaitForPoints(int point, int mostTries) {
    for (int tries = 0; tries < mostTries; ++tries) {
        if (AllocatePoints(point)) co_return true;
        _animatorController->SetSpeed(0);
        co_await Delay(SecondsBetweenTries);
    }
    co_return false;
}

bool RoadDriver::AllocatePoints(int point) {
    // A forward step needs its point and the next, a turn one more. At point 4 going forward, 4
    // and 5 are wanted, and if 4 is held from the step before, just 5 is asked for.
    if (!Reserve(point, MovesList()[point].PointType == WayPointType::Forward ? 2 : 3)) return false;
    // Trimmed after the new points are granted, so a car that has to wait gives up none of its
    // own.
    FreeAllBut(MostPointsOfACar);
    return true;
}

Task<int> RoadDriver::MoveToPoint(int point) {
    const WayPointType type = MovesList()[point].PointType;
    if (type == WayPointType::Forward) return MoveForward(point);
    return type == WayPointType::TurnBack ? MoveTurnBack(point) : MoveTurn(point);
}

Task<int> RoadDriver::MoveForward(int point) {
    _currentOffset = MovesList()[point].Offset;
    _animatorController->SetSpeed(1);
    _animatorController->SetDirection(PlaceOf(point) - Object().WorldPosition(), false);
    // One quarter of a cell within the cell, three to the next: 0.3 or 0.9 seconds by default.
    co_await MoveTo(point, (StaysInCell(point - 1) ? 1 : 3) * _moveDuration);
    co_return point + 1;
}

// Uses up two points, so the list must go on after the turn's first. Where both lie in one cell
// the turn takes 2 + 2 durations, otherwise 3 + 5: by default 1.2 or 2.4 seconds.
Task<int> RoadDriver::MoveTurn(int point) {
    _currentOffset = MovesList().at(point + 1).Offset;
    const bool isLeftTurn = StaysInCell(point);
    co_await MoveTo(point, (isLeftTurn ? 2 : 3) * _moveDuration, DefaultEase);
    _animatorController->SetDirection(PlaceOf(point + 1) - PlaceOf(point), false);
    co_await MoveTo(point + 1, (isLeftTurn ? 2 : 5) * _moveDuration);
    co_return point + 2;
}

Task<int> RoadDriver::MoveTurnBack(int point) {
    _currentOffset = MovesList().at(point + 2).Offset;
    // Already faces the last of the three points before the first move, and so skips the sideways
    // heading between.
    _animatorController->SetDirection(PlaceOf(point + 2) - PlaceOf(point), false);
    co_await MoveTo(point + 1, 2 * _moveDuration, DefaultEase);
    co_await MoveTo(point + 2, _moveDuration);
    co_return point + 3;
}

// ---- Citizens

Task<> CitizenDriver::Travel() {
    // A list without a second point has no move to await, and onFinish must not be called from
    // within GoByMoveList.
    if (PointCount() < 2) co_await NextFrame();
    for (int point = 1; point < PointCount(); ++point) {
        if (MovesList()[point].PointType == WayPointType::Crosswalk && !co_await WaitToCross(point)) break;
        co_await MoveToPoint(point);
    }
}

Task<bool> CitizenDriver::WaitToCross(int point) {
    int tries = 0;
    // Success after three failures leaves tries at 3 and gives true; ten failures end the loop at
    // 10 and give false. A grant at once leaves 0, and the walker never goes idle.
    for (; tries < TriesOfACitizen && !Reserve(point, 2); ++tries) {
        if (tries == 0) _animatorController->StartIdle(WaitingIdle, 1);
        co_await Delay(SecondsBetweenTries);
    }
    if (tries > 0) _animatorController->StopIdle();
    co_return tries < TriesOfACitizen;
}

Tween CitizenDriver::MoveToPoint(int point) {
    // The walk to point 5 gives back point 2. Free ignores points that are not held, so this needs
    // no check for crosswalks.
    if (point >= 3) Free(point - 3);
    _currentOffset = MovesList()[point].Offset;
    const Vec2 way = PlaceOf(point) - Object().WorldPosition();
    _animatorController->SetDirection(StepThatLooksLike(way));
    // The time grows with the distance, which keeps the pace even: half a unit takes 1.5 seconds
    // by default.
    return MoveTo(point, _unitDuration * way.Length());
}

}  // namespace Ombrel::Tuppet
