#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "map/engine/navigation/i_navigation_driver.h"

namespace Ombrel::Engine {
class AmbientRandom;
}

namespace Ombrel::Tuppet {

class AnimalAnimatorController;
class CarAnimatorController;

/// What driving and walking share. Whichever way a journey ends, by arrival, by giving up, by another list or by being
/// switched off, the driver frees all its points.
class BaseDriver : public Component, public INavigationDriver {
public:
    void Init(TrafficAjuster& trafficAjuster, const TilemapGridService& grid, Vec2Int direction) override;
    void GoByMoveList(WayPoints moveList, std::function<void()> onFinish) override;
    void JumpToPoint(int pointNumber) override;
    void Stop() override;
    void Release() override;
    Vec2Int CurrentOffset() const override { return _currentOffset; }

    const WayPoints& MovesList() const { return _movesList; }

protected:
    static constexpr float SecondsBetweenTries = 0.3f;

    /// `spread` is how far the places in a cell lie from its middle, as a share of the cell's size.
    BaseDriver(float spread, Vec2Int firstOffset)
        : _currentOffset(firstOffset), _spread(spread), _firstOffset(firstOffset) {}

    void OnDisable() override { EndJourney(); }

    /// Goes through the list, and waits at least once.
    virtual Task<> Travel() = 0;

    int PointCount() const { return static_cast<int>(_movesList.size()); }
    Vec2 PlaceOf(int point) const;
    /// The running move, to be awaited.
    Tween MoveTo(int point, float seconds, Ease ease = Ease::Linear);

    /// Of the points from `first` on, those that exist and are not held yet: all of them or none.
    bool Reserve(int first, int count);
    void Free(int point);
    void FreeAllBut(std::size_t newest);

    Vec2Int _currentOffset;

private:
    Task<> TravelAndFinish();
    void EndJourney();
    Vec2Int TrafficPointOf(int point) const;

    float _spread;
    Vec2Int _firstOffset;
    const TilemapGridService* _grid = nullptr;
    Ref<TrafficAjuster> _trafficAjuster;
    Vec2 _startPosition;

    WayPoints _movesList;
    std::function<void()> _onFinish;
    Tween _move;
    /// The oldest first.
    std::vector<Vec2Int> _heldPoints;
};

/// Drives a car, which holds the point that it is on and those just ahead. One that is kept waiting for some seconds
/// gives up its route: that is what undoes a gridlock.
class RoadDriver : public BaseDriver {
public:
    RoadDriver() : BaseDriver(0.125f, {}) {}

    void Init(TrafficAjuster& trafficAjuster, const TilemapGridService& grid, Vec2Int direction) override;

protected:
    Task<> Travel() override;
    virtual bool AllocatePoints(int point);

private:
    Task<bool> WaitForPoints(int point, int mostTries);

    // Each tells the point that comes next.
    Task<int> MoveToPoint(int point);
    Task<int> MoveForward(int point);
    Task<int> MoveTurn(int point);
    Task<int> MoveTurnBack(int point);
    bool StaysInCell(int from) const { return MovesList()[from].Cell == MovesList()[from + 1].Cell; }

    Ref<CarAnimatorController> _animatorController;
    /// Seconds from one quarter of a cell to the next.
    float _moveDuration = 0.3f;
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(RoadDriver);
};
RECORD(RoadDriver, _animatorController, _moveDuration)

/// Walks a citizen, who reserves points only to cross a road, and waits three seconds for them at most.
class CitizenDriver : public BaseDriver {
public:
    CitizenDriver() : BaseDriver(0.4f, {0, -1}) {}

protected:
    Task<> Travel() override;

private:
    Task<bool> WaitToCross(int point);
    Tween MoveToPoint(int point);

    Ref<AnimalAnimatorController> _animatorController;
    /// Seconds for one world unit.
    float _unitDuration = 3;

    RECORD_FRIEND(CitizenDriver);
};
RECORD(CitizenDriver, _animatorController, _unitDuration)

}  // namespace Ombrel::Tuppet
