// The clouds that cover a town of the trail until the wagon first heads for it.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {
class AmbientRandom;
class IAssetService;
class IGameManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class HalvynRoutePointController;

/// Sways over its town until it is lifted.
class HalvynTrailCloud : public Component {
public:
    /// Its pictures drift apart and fade; then it is switched off. The tween is playing.
    Tween Hide();

private:
    void OnEnable() override;
    void OnDisable() override { _wiggle.Kill(); }
    void Wiggle();

    std::vector<Ref<SpriteView>> _clouds;
    float _fadeDuration = 3;
    /// Each picture drifts by an offset between these two.
    Vec2 _minVector{-3, -5};
    Vec2 _maxVector{-10, 5};
    /// Seconds for the way to one side.
    float _minDuration = 3;
    float _maxDuration = 5;
    float _cloudsWiggleOffset = 0.5f;
    Color _transparentColor{1, 1, 1, 0};

    std::optional<Vec2> _home;
    Tween _wiggle;
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(HalvynTrailCloud);
};
RECORD(HalvynTrailCloud, _clouds, _fadeDuration, _minVector, _maxVector, _minDuration, _maxDuration,
       _cloudsWiggleOffset, _transparentColor)

/// Makes each cloud from the template that is named as its town. What it has begun ends when the location goes.
class HalvynTrailCloudsController : public Component {
public:
    using Point = Ref<HalvynRoutePointController>;

    /// Covers these towns, and hides their names.
    void InitClouds(std::vector<Point> points);

    /// For good: a cloud that is still loading never shows. Outside a tutorial the town, if one is given, is then
    /// presented to the player.
    void HideCloud(const std::string& id, Point point);

private:
    Task<> SpawnAsync(std::vector<Point> points);
    Task<> LiftAsync(Ref<HalvynTrailCloud> cloud, Point point);

    Ref<SceneObject> _cloudsContainer;

    std::map<std::string, Ref<HalvynTrailCloud>> _spawned;
    std::set<std::string> _lifted;
    Inject<IAssetService> _assets;
    Inject<IGameManager> _game;

    RECORD_FRIEND(HalvynTrailCloudsController);
};
RECORD(HalvynTrailCloudsController, _cloudsContainer)

}  // namespace Ombrel::Tuppet
