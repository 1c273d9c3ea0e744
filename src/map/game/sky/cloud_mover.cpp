/*
 * Moves a cloud a little each frame and, once it is outside its box and still heading out, fades
 * it, moves it to the other side and fades it in again. The drift goes on during both fades.
 */
#include "map/game/sky/cloud_mover.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Tuppet {

COMPONENT(CloudMover, UpdateDirection)

void CloudMover::UpdateDirection() {
    // Draws from a square until the point falls in the unit circle, so that no direction is
    // favoured; (0.9, 0.8) is drawn again.
    do {
        _translation = {_random->Range(-1.f, 1.f), _random->Range(-1.f, 1.f)};
    } while (_translation.Length() > 1);
}

void CloudMover::OnStart() {
    constexpr float NoLength = 1e-5f;
    if (_translation.Length() < NoLength) UpdateDirection();
    SetAlphaOfSprites(_sprite->Object(), _dencity);
}

void CloudMover::OnUpdate() {
    const Vec2 velocity = Affine::Of({}, {1, 1}, Object().LocalRotation()).Point(_translation) * _movingSpeed;
    Object().SetLocalPosition(Object().LocalPosition() + velocity * FrameLoop::Current().DeltaTime());
    // The flag keeps a second round from starting while the cloud, still outside, fades.
    if (!_fadeInProgress && IsLeaving(velocity)) Tasks().Start(GoRound());
}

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
    // Mirrored through the origin, so (12, 3) becomes (-12, -3), and the velocity that led out
    // there leads in here.
    Object().SetLocalPosition(-Object().LocalPosition());
    co_await FadeTo(_dencity);
    _fadeInProgress = false;
}

Task<> CloudMover::FadeTo(float alpha) {
    const auto fade = [this, from = _sprite->Alpha(), alpha](float share) {
        SetAlphaOfSprites(_sprite->Object(), Lerp(from, alpha, share));
    };
    co_await Tween::Over(*this, _fadeDuration, fade).Play();
}

}  // namespace Ombrel::Tuppet
