#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/route.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {

class PublicModelProvider;
class ResourceTargetComponent;
class SpriteAtlasManager;

/// The bow of a flight: the turn and the length of its two arms, as degrees and as shares of the straight way.
struct FlightCurve {
    float A_Deg = 135;
    float A_Length = 0.35f;
    float B_Deg = 155;
    float B_Length = 0.8f;

    /// The arms are those of the way from `start`; the curve itself begins at `from`. A flight to the right is the
    /// mirror image of one to the left.
    Route Between(Vec2 start, Vec2 end, Vec2 from) const;
};
RECORD(FlightCurve, A_Deg, A_Length, B_Deg, B_Length)

/// One flying piece of a reward. It is made, switched off, below a holder that stands on its target.
class IRewardActionComponent {
public:
    virtual ~IRewardActionComponent() = default;

    /// From a point on the screen. `onArrived` is called once.
    virtual void Fly(Vec2 startPosition, std::function<void()> onArrived) = 0;

    /// `type` is the atlas of the icon: "items", "ui_icons" or "units".
    virtual void Init(const std::string& itemId, std::string_view type, int count, ResourceTargetComponent& target) = 0;
};

/// An icon that pops up, curves into its target and fades there.
class DefaultRewardActionComponent : public Component, public IRewardActionComponent, public FlightCurve {
public:
    void Fly(Vec2 startPosition, std::function<void()> onArrived) override;
    void Init(const std::string& itemId, std::string_view type, int count, ResourceTargetComponent& target) override;

    void SetupMaterial(const std::string& itemId, std::string_view type);
    void SetCountText(int count);
    const std::string& MaterialId() const { return _materialId; }

protected:
    void OnCreate() override;

private:
    Tween StartPhase(Vec2 end, float seconds);
    Tween Flight(Route route, float seconds);
    Tween EndPhase(float seconds);
    void LeaveParticlesBehind();

    Ref<Label> _countText;
    Ref<Image> _image;
    float _startScale = 0.5f;
    float _startFlyScale = 0.5f;
    float _finishFlyScale = 0.5f;
    // Each phase draws its time between these two; the first and the last multiply it.
    float _maxFlyTime = 2;
    float _minFlyTime = 1;
    float _startTimeMultiplier = 0.4f;
    float _endTimeMultiplier = 0.2f;
    // The share of the way that the first phase covers lies between these two. Below 0 the icon backs away.
    float _maxXOffset = 0.15f;
    float _minXOffset = 0.15f;
    Ease BeginEaseType = DefaultEase;
    Ease MainFlyEaseType = DefaultEase;
    Ease EndEaseType = DefaultEase;
    Ref<SceneObject> flyParticles;
    Ref<SceneObject> completeParticles;

    std::string _materialId;
    Inject<SpriteAtlasManager> _spriteAtlasManager;
    Inject<PublicModelProvider> _publicModelProvider;
    Inject<Random> _random;

    RECORD_FRIEND(DefaultRewardActionComponent);
};
RECORD_DERIVED(DefaultRewardActionComponent, FlightCurve, _countText, _image, _startScale, _startFlyScale,
               _finishFlyScale, _maxFlyTime, _minFlyTime, _startTimeMultiplier, _endTimeMultiplier, _maxXOffset,
               _minXOffset, BeginEaseType, MainFlyEaseType, EndEaseType, flyParticles, completeParticles)

}  // namespace Ombrel::Engine
