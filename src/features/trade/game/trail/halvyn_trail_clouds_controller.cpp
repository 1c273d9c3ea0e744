/*
 * Covers the towns of the trail with swaying clouds and lifts them for good. InitClouds starts a
 * coroutine that loads one template per town and files the new cloud under the town's id;
 * HideCloud takes that entry out again and runs the parting. The set of lifted ids joins the two
 * paths, so a town may be lifted before, during or after the loading of its cloud.
 */
#include "features/trade/game/trail/halvyn_trail_clouds_controller.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "core/engine/game_manager.h"
#include "features/trade/game/trail/halvyn_route.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Tuppet {

COMPONENT(HalvynTrailCloud)
COMPONENT(HalvynTrailCloudsController)

void HalvynTrailCloud::OnEnable() {
    // The home is taken at the first enable only. A later enable may find the cloud in mid-swing,
    // and reading the place again would let it wander off.
    if (!_home) _home = Object().LocalPosition();
    Object().SetLocalPosition(*_home);
    Wiggle();
}

void HalvynTrailCloud::Wiggle() {
    const float seconds = _random->Range(_minDuration, _maxDuration);
    const Vec2 swing{_cloudsWiggleOffset, 0};
    // Each round draws a new duration and starts the next on completion. With an offset of 0.5 the
    // very first leg covers 0.5 and each later one 1.0, in the same range of seconds.
    _wiggle = Tween::Sequence()
                  .Then(MoveTo(Object(), *_home - swing, seconds))
                  .Then(MoveTo(Object(), *_home + swing, seconds))
                  .BoundTo(*this)
                  .OnComplete([this] { Wiggle(); })
                  .Play();
}

Tween HalvynTrailCloud::Hide() {
    _wiggle.Kill();
    // The wait gives the pictures' tweens a step to run beside, and keeps the length at
    // _fadeDuration even without pictures.
    const Tween parting = Tween::Sequence().Then(Tween::Wait(_fadeDuration));
    for (const Ref<SpriteView>& picture : _clouds) {
        const Vec2 drift{Lerp(_minVector.X, _maxVector.X, _random->Share()),
                         Lerp(_minVector.Y, _maxVector.Y, _random->Share())};
        SceneObject& object = picture->Object();
        parting.With(MoveTo(object, object.LocalPosition() + drift, _fadeDuration).Eased(Ease::InSine))
            .With(TweenOf(*picture, &SpriteView::Tint, &SpriteView::SetTint, _transparentColor, _fadeDuration)
                      .Eased(Ease::InSine));
    }
    return parting.BoundTo(*this).OnComplete([this] { Object().SetActive(false); }).Play();
}

void HalvynTrailCloudsController::InitClouds(std::vector<Point> points) {
    for (const Point& point : points)
        if (point->Id() != TrailDestinationId) point->DisplayNamePlate(false);
    Routines().Start(SpawnAsync(std::move(points)));
}

Task<> HalvynTrailCloudsController::SpawnAsync(std::vector<Point> points) {
    for (const Point& point : points) {
        const std::string id = point->Id(), key = "ExtraLocation/HalvynTrailClouds/" + id;
        if (_spawned.contains(id)) continue;
        const auto view = co_await _assets->GetAssetAsync<ViewTemplate>(key, TypeOf<HalvynTrailCloudsController>());
        if (!view) continue;

        // Asked after the await, because HideCloud may have run while the template was loading.
        // The asset is released either way.
        if (!_lifted.contains(id)) {
            SceneObject& cloud = view->Instantiate(*_cloudsContainer, true);
            cloud.SetLayer(_cloudsContainer->Layer());
            _spawned[id] = cloud.Get<HalvynTrailCloud>();
        }
        _assets->ReleaseAsset(key, TypeOf<HalvynTrailCloudsController>());
    }
}

void HalvynTrailCloudsController::HideCloud(const std::string& id, Point point) {
    // Recorded even when there is no cloud yet, which is what stops SpawnAsync later. Extracting
    // the entry means that a second call finds nothing to lift and presents no town.
    _lifted.insert(id);
    if (const auto entry = _spawned.extract(id)) Routines().Start(LiftAsync(entry.mapped(), point));
}

Task<> HalvynTrailCloudsController::LiftAsync(Ref<HalvynTrailCloud> cloud, Point point) {
    co_await cloud->Hide();
    if (point && !_game->IsTutorialState()) co_await point->PresentAsync();
}

}  // namespace Ombrel::Tuppet
