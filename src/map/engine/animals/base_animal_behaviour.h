#pragma once

#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/component.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {

class AmbientRandom;
class AnimalsController;

/// Walks short random routes around its home, and may rest between them. Its parent stands on the world's origin.
class BaseAnimalBehaviour : public Component {
public:
    /// Makes the nearest free waypoint its home. The controller resets it before going away.
    void Init(const AnimalsController& controller);

    void WakeUpAndGo();
    /// Puts it at its home, out of sight.
    void Reset();

    /// The rest of its route touches the zone.
    bool IsGoInZone(Vec2Int zone) const;
    /// It stands in the zone, or is stepping into it.
    bool IsStayInZone(Vec2Int zone) const;
    /// It drops its route at the end of the present step.
    void RebuildWay() { _isNeedToRebuildWay = true; }

    /// The cell that it stands on or has just left.
    Vec2Int CurrentCell() const;

private:
    virtual void SetDirection(Vec2Int step) = 0;
    /// False when it does not rest.
    virtual bool TryRunIdle(std::function<void()> onFinish) = 0;

    void OnEnable() override;
    void OnDisable() override { _step.Kill(); }

    Task<> Roam();
    Task<> Walk(std::vector<Vec2Int> route);
    std::vector<Vec2Int> PlanRoute(int length);
    std::optional<Vec2Int> NextCellOf(const std::vector<Vec2Int>& route);

    /// How many cells it strays from home.
    float _maxDistance = 0;
    /// The seconds of a step.
    float _walkTime = 1;

    Inject<AmbientRandom> _random;
    const AnimalsController* _controller = nullptr;
    Vec2Int _startCell;
    Vec2 _startPoint;
    std::vector<Vec2Int> _currentPath;
    /// The one that it walks to.
    int _currentPathPoint = 0;
    bool _isNeedToRebuildWay = false;
    bool _isAwake = false;
    Tween _step;

    RECORD_FRIEND(BaseAnimalBehaviour);
};
RECORD(BaseAnimalBehaviour, _maxDistance, _walkTime)

}  // namespace Ombrel::Engine
