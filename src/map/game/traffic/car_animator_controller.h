#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class StateAnimator;
}

namespace Ombrel::Engine {
class AmbientRandom;
}

namespace Ombrel::Tuppet {

/// Tells the animators of a vehicle where it is heading and how fast. "CarCitizen/Base/Vehicle" has such a chart.
///
/// A direction is a step on the grid, or a way on the screen with the length 2, rounded: (1, 0) and (2, 1) look alike.
class CarAnimatorController : public Component {
public:
    Vec2Int CurrentDirection() const { return _currentDirection; }

    /// With `immediately`, a step on the grid shows within the call.
    void SetDirection(Vec2Int direction, bool immediately);
    void SetDirection(Vec2 delta, bool immediately);
    /// Also when it is the present direction.
    void SetProperty(Vec2Int direction, bool immediately);

    /// Stands, facing the upper left or the lower right.
    void SetIdle(bool up);
    void SetSpeed(float speedMultiplier);
    void FadeOut();

protected:
    void OnEnable() override;

private:
    /// Draws the animators' next idle in every frame, for as long as the vehicle stands.
    Task<> DrawIdles();
    void SetNumber(std::string_view parameter, int number);
    void Trigger(const std::string& trigger);

    std::vector<Ref<StateAnimator>> _animators;
    /// The highest value of "Idle" that the charts know; with 0 they need neither that nor "Stop".
    int _idleCount = 0;
    /// Whether they know "Fadeout".
    bool _hasFadeOut = false;

    Vec2Int _currentDirection;
    float _currentSpeed = 0;
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(CarAnimatorController);
};
RECORD(CarAnimatorController, _animators, _idleCount, _hasFadeOut)

}  // namespace Ombrel::Tuppet
