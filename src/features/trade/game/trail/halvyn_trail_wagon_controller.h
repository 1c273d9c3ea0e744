#pragma once

#include "kit/animation/state_animator.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/motion/route.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class Voice;
}

namespace Ombrel::Engine {
class AmbientRandom;
class ISoundAdapter;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Lets the ox walk, stand, and stir now and then while it stands.
class HalvynWagonAnimatorController : public Component {
public:
    /// In degrees from the left, up to 180, which alone does not tell up from down.
    void HandleWagonAngle(int angle, bool isDownwards);
    void BeginMove();
    void StopMove();

private:
    void OnDisable() override;
    void EndRattle();
    Task<> IdleAsync();

    /// Has the parameters "Angle" and "Down".
    Ref<StateAnimator> _heading;
    /// Has the triggers "Move", "Stop" and "Idle".
    Ref<StateAnimator> _gait;

    bool _isMoving = false;
    Ref<Voice> _rattle;
    Inject<AmbientRandom> _random;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(HalvynWagonAnimatorController);
};
RECORD(HalvynWagonAnimatorController, _heading, _gait)

/// An order's wagon, which keeps to the trail: every point that it is given stands for the nearest one of the way.
class HalvynTrailWagonController : public Component {
public:
    /// Hears the wagon's share of the way whenever it is placed or moves.
    using FillCallback = std::function<void(float time)>;

    /// What the animator is told for a direction.
    static int CalculateDirectionForAnimator(Vec2 direction);

    void Init(std::string id, Route path, FillCallback onFillPath);
    const std::string& Id() const { return Object().Name(); }
    void ToggleVisibility(bool isVisible) { Object().SetActive(isVisible); }

    void SetPosition(Vec2 point);
    /// `progress` is a share of the way between the two.
    void SetPositionInProgress(Vec2 from, Vec2 to, float progress);
    /// The running move.
    Tween MoveTo(Vec2 point, int seconds);

private:
    void PlaceAt(float time);

    Ref<HalvynWagonAnimatorController> _animatorComponent;

    std::optional<Route> _vertexPath;
    FillCallback _onFillPath;

    RECORD_FRIEND(HalvynTrailWagonController);
};
RECORD(HalvynTrailWagonController, _animatorComponent)

}  // namespace Ombrel::Tuppet
