#include "map/game/sky/cloud_mover.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/input/town_editing.h"

namespace Ombrel::Tuppet {
namespace {

/// Zooms between which the clouds come in, where 1 is the farthest.
constexpr float Near = 0.4f, Far = 0.7f;
constexpr float FadeSeconds = 0.5f;

}  // namespace

COMPONENT(CloudMover, UpdateDirection)

void CloudMover::UpdateDirection() {
    do {
        _translation = {_random->Range(-1.f, 1.f), _random->Range(-1.f, 1.f)};
    } while (_translation.Length() > 1);
}

void CloudMover::OnStart() {
    constexpr float NoLength = 1e-5f;
    if (_translation.Length() < NoLength) UpdateDirection();
    _distance = ShareByDistance();
    ShowOpacity();
}

void CloudMover::OnUpdate() {
    const Vec2 velocity = Affine::Of({}, {1, 1}, Object().LocalRotation()).Point(_translation) * _movingSpeed;
    Object().SetLocalPosition(Object().LocalPosition() + velocity * FrameLoop::Current().DeltaTime());
    if (!_fadeInProgress && IsLeaving(velocity)) Tasks().Start(GoRound());

    const float goal = ShareByDistance(), step = FrameLoop::Current().DeltaTime() / FadeSeconds;
    if (_distance == goal) return;
    _distance = std::clamp(goal, _distance - step, _distance + step);
    ShowOpacity();
}

float CloudMover::ShareByDistance() const {
    const auto* editing = _editing.TryGet();
    if (editing && editing->IsUnderWay()) return 0;
    const auto* cameras = _cameras.TryGet();
    const CameraController* camera = cameras ? cameras->CurrentCameraController() : nullptr;
    return camera ? std::clamp((camera->NormalizedSize() - Near) / (Far - Near), 0.f, 1.f) : 1;
}

void CloudMover::ShowOpacity() { SetAlphaOfSprites(_sprite->Object(), _dencity * _presence * _distance); }

// One that has faded in just outside the box is on its way in. Were that enough, it would go round for ever.
bool CloudMover::IsLeaving(Vec2 velocity) const {
    const Vec2 place = Object().LocalPosition();
    const auto [min, max] = _movingBounds;
    return (place.X > max.X && velocity.X >= 0) || (place.X < min.X && velocity.X <= 0) ||
           (place.Y > max.Y && velocity.Y >= 0) || (place.Y < min.Y && velocity.Y <= 0);
}

Task<> CloudMover::GoRound() {
    _fadeInProgress = true;
    co_await FadeTo(0);
    Object().SetLocalPosition(-Object().LocalPosition());
    co_await FadeTo(1);
    _fadeInProgress = false;
}

Task<> CloudMover::FadeTo(float presence) {
    const auto fade = [this, from = _presence, presence](float share) {
        _presence = Lerp(from, presence, share);
        ShowOpacity();
    };
    co_await Tween::Over(*this, _fadeDuration, fade).Play();
}

}  // namespace Ombrel::Tuppet
