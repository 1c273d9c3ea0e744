/*
 * Carries one reward icon from its start point to the origin of its parent in three chained
 * tweens: a lead-in, a curved flight and a fade-out. Fly draws the times at random and joins the
 * phases; the arrival callback runs between the flight and the fade, and the particles go over to
 * the parent at the end. Image, label and both particle objects may be absent.
 */
#include "economy/engine/rewards/default_reward_action_component.h"

#include <numbers>

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/i_icon.h"
#include "balance/engine/public_model_provider.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/random.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/particles/emitter.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

// Keeps the length: (1, 0) turned by 90 degrees becomes (0, 1).
Vec2 Turned(Vec2 way, float degrees) {
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    return Vec2{way.X, way.Y} * std::cos(angle) + Vec2{-way.Y, way.X} * std::sin(angle);
}

}  // namespace

COMPONENT(DefaultRewardActionComponent)

Route FlightCurve::Between(Vec2 start, Vec2 end, Vec2 from) const {
    const Vec2 way = end - start;
    // The sign mirrors the bow. From (-100, 0) to (0, 0) the side is -1, so the first arm is (100,
    // 0) turned by -135 degrees and cut to 0.35, which puts its point near (-124.7, -24.7).
    const float side = start.X < end.X ? -1 : 1;
    return Route::Arc(from, start + Turned(way, side * A_Deg) * A_Length, end + Turned(way, side * B_Deg) * B_Length,
                      end);
}

void DefaultRewardActionComponent::OnCreate() {
    if (completeParticles) completeParticles->SetActive(false);
}

void DefaultRewardActionComponent::Init(const std::string& itemId, std::string_view type, int /*count*/,
                                        ResourceTargetComponent& /*target*/) {
    SetupMaterial(itemId, type);
    if (_countText) _countText->SetText("");
}

void DefaultRewardActionComponent::SetupMaterial(const std::string& itemId, std::string_view type) {
    _materialId = itemId;
    // A model that is missing or is no IIcon leaves the item id itself as the sprite key.
    const auto* icons = dynamic_cast<const IIcon*>(_publicModelProvider->Get(type));
    if (_image) _image->SetSprite(_spriteAtlasManager->GetSprite(icons ? icons->GetIconKey(itemId) : itemId, type));
}

void DefaultRewardActionComponent::SetCountText(int count) {
    if (_countText) _countText->SetText(ConvertToCashForm(count));
}

void DefaultRewardActionComponent::Fly(Vec2 startPosition, std::function<void()> onArrived) {
    if (_image) {
        _image->SetAlpha(0);
        _image->Object().SetLocalScale({_startScale, _startScale});
    }
    Object().SetWorldPosition(startPosition);
    Object().SetActive(true);

    const auto drawTime = [this] { return _random->Range(_minFlyTime, _maxFlyTime); };
    // With the default fields the phases last 0.4 to 0.8, 1 to 2 and 0.2 to 0.4 seconds, each from
    // a draw of its own.
    const float startTime = drawTime() * _startTimeMultiplier;
    const float flyTime = drawTime();
    const float endTime = drawTime() * _endTimeMultiplier;
    // Read only after the world position is set. The target is the local origin, so scaling this
    // vector shortens the way: (200, 0) with an offset of 0.15 takes off from (170, 0).
    const Vec2 start = Object().LocalPosition();
    const Vec2 takeOff = start * (1 - _random->Range(_minXOffset, _maxXOffset));

    Tween::Sequence()
        .Then(StartPhase(takeOff, startTime))
        .Then(Flight(Between(start, {}, takeOff), flyTime))
        .Then(Tween::Call(*this, std::move(onArrived)))
        .Then(EndPhase(endTime))
        .OnComplete([this] { LeaveParticlesBehind(); })
        .Play();
}

Tween DefaultRewardActionComponent::StartPhase(Vec2 end, float seconds) {
    const Tween phase = Tween::Sequence().Then(MoveTo(Object(), end, seconds).Eased(BeginEaseType));
    if (!_image) return phase;
    return phase.With(ScaleTo(_image->Object(), {_startFlyScale, _startFlyScale}, seconds).Eased(BeginEaseType))
        .With(FadeTo(*_image, 1, seconds).Eased(BeginEaseType));
}

Tween DefaultRewardActionComponent::Flight(Route route, float seconds) {
    const Tween phase = Tween::Sequence().Then(MoveAlong(Object(), std::move(route), seconds).Eased(MainFlyEaseType));
    if (!_image) return phase;
    return phase.With(ScaleTo(_image->Object(), {_finishFlyScale, _finishFlyScale}, seconds).Eased(EndEaseType));
}

Tween DefaultRewardActionComponent::EndPhase(float seconds) {
    // The flight has already ended at the origin, so this move gives the phase its length, even
    // without image or label.
    const Tween phase = Tween::Sequence().Then(MoveTo(Object(), {}, seconds).Eased(MainFlyEaseType));
    if (_image) phase.With(FadeTo(*_image, 0, seconds).Eased(EndEaseType));
    if (_countText) phase.With(FadeTo(*_countText, 0, seconds).Eased(EndEaseType));
    return phase;
}

void DefaultRewardActionComponent::LeaveParticlesBehind() {
    if (flyParticles) {
        flyParticles->SetParent(*Object().Parent(), Keeping::WorldPlace);
        for (Emitter* trail : flyParticles->FindAllInChildren<Emitter>()) trail->Stop();
    }
    if (completeParticles) {
        completeParticles->SetParent(*Object().Parent(), Keeping::WorldPlace);
        completeParticles->SetActive(true);
    }
    // Forgotten here, so that a second call cannot move them again.
    flyParticles = completeParticles = nullptr;
}

}  // namespace Ombrel::Engine
