/*
 * Shows progress along the trail, from the towns' markers and name plates to the coloured part of
 * the road. A town is set up hidden, then switched active or presented by a camera flight that
 * ends in the same click as a player's tap. The road gets a share of the way through `FillPath`,
 * which passes it to the line of pieces and recolours the dots. Pieces and dots are laid on first
 * use, and later calls only change how they look.
 */
#include "features/trade/game/trail/halvyn_route.h"

#include <numbers>

#include "core/engine/signals/camera_signals.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/components/game/progress/dotted_progress_bar_component.h"

namespace Ombrel::Tuppet {

COMPONENT(HalvynRoutePointController)
COMPONENT(TrailLine)
COMPONENT(HalvynRouteController)

// ---- A town

void HalvynRoutePointController::OnCreate() {
    ExtraLocationPoint::OnCreate();
    _routePoint = Object().FindInChildren<RoutePoint>(Search::InactiveToo);
    // Forced, so that the plates are set even if the remembered state already says hidden.
    ToggleDescription(false, true);
}

void HalvynRoutePointController::Initialize(HalvynTrailUnitParams params) {
    ExtraLocationUnitController::Initialize(std::move(params));
    // Read from `_params`, as the argument has just been moved into the base class.
    _nameLabel->Localize(_params.Title);
    _descriptionPlate->Setup(_params.Title, _params.Description);
    _routePoint->Hide();
    DisplayNamePlate(false);
}

void HalvynRoutePointController::OnClick() {
    if (_params.OnClick) _params.OnClick(*this);
    PlayAnimationDown();
}

void HalvynRoutePointController::ToggleDescription(bool isShown, bool isForced) {
    // A description begins with the name.
    _namePlate->SetActive(!isShown);
    if (!isShowReward) return ExtraLocationPoint::ToggleDescription(isShown, isForced);
    // The new state is stored even when the call ends here. Hiding a hidden hint does nothing
    // unless it is forced.
    if (std::exchange(_isHintShown, isShown) == isShown && !isForced) return;
    isShown ? DottedProgressBarComponent::ShowReward() : _descriptionPlate->SetActive(false);
}

Vec2 HalvynRoutePointController::UpScale() const {
    constexpr float Enlargement = 1.2f;
    return NormalScale() * (_upscale ? Enlargement : 1);
}

void HalvynRoutePointController::ToggleActive(bool isActive) {
    constexpr float GrowSeconds = 0.3f, ShrinkSeconds = 0.2f;
    if (std::exchange(_isActive, isActive) == isActive) return;
    ToggleRoutePoint(isActive);

    _growth.Kill();
    // Growth starts from the normal size and shrinking from the enlarged one, wherever a killed
    // tween had left the town. `SetUpScale` must come before activation, because the target is
    // read here; without it both sizes are equal.
    _cityObject->SetLocalScale(isActive ? NormalScale() : UpScale());
    _growth = isActive ? ScaleTo(*_cityObject, UpScale(), GrowSeconds).Eased(_scaleCurve).Play()
                       : ScaleTo(*_cityObject, NormalScale(), ShrinkSeconds).Eased(Ease::OutSine).Play();
}

void HalvynRoutePointController::DisplayNamePlate(bool isShown) {
    constexpr float ComingSeconds = 0.5f, PunchSeconds = 0.4f;
    constexpr Vec2 Punch{0.1f, 0.1f};
    // A repeated request lets the running animation finish instead of starting it over.
    if (isShown && _namePlateBump.IsPlaying()) return;

    OpacityGroup& opacity = _namePlate->GetOrAdd<OpacityGroup>();
    _namePlateBump.Kill();
    opacity.SetAlpha(0);
    // Hiding is immediate, and the zero scale is what the next showing grows from.
    if (!isShown) return _namePlate->SetLocalScale({0, 0});
    _namePlateBump = Tween::Sequence()
                         .Then(ScaleTo(*_namePlate, {1, 1}, ComingSeconds).Eased(Ease::OutSine))
                         .With(FadeTo(opacity, 1, ComingSeconds).Eased(Ease::InSine))
                         .Then(PunchScale(*_namePlate, Punch, PunchSeconds).Eased(Ease::OutSine))
                         .Play();
}

Task<> HalvynRoutePointController::PresentAsync() {
    constexpr Vec2 ViewFromTown{4, 0};
    constexpr double LongestFlight = 5;
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(Object().WorldPosition() + ViewFromTown));

    // Only from here on: a flight that this one has cut short has just reported its end.
    bool hasArrived = false;
    const Subscription flights = _signals->On<CameraFinishActionSignal>(
        [&](const CameraFinishActionSignal& signal) { hasArrived |= signal.ActionType == CameraState::MoveToPoint; });
    // The limit keeps a flight whose end is never reported from holding up the presentation for
    // good.
    co_await Until([&] { return hasArrived; }, LongestFlight);

    DisplayNamePlate(true);
    OnClick();
}

std::string HalvynRoutePointController::ToString() const {
    return Format("[Id: {0}, Active: {1}, RoutePoint: {2}]", Id(), _isActive, _routePoint->IsShown());
}

// ---- The road

void TrailLine::SetFillAmount(float amount) {
    if (_pieces.empty()) LayPieces();
    _fillAmount = std::clamp(amount, 0.f, 1.f);
    // Rounded down, so a piece shows only when its full share is reached: of 40 pieces, 0.5 shows
    // 20 and 0.99 shows 39. The loops below then switch only the difference.
    const int wanted = FloorToInt(_fillAmount * static_cast<float>(_pieces.size()));
    while (_shownPieces < wanted) _pieces[_shownPieces++]->SetActive(true);
    while (_shownPieces > wanted) _pieces[--_shownPieces]->SetActive(false);
}

void TrailLine::LayPieces() {
    const Route way = _pathCreator->GetVertexPath();
    // Rounding up makes `_spacing` an upper limit: a way of 10.1 at 0.25 gives 41 pieces, set
    // slightly closer so that they end exactly with the way.
    const auto count = static_cast<float>(CeilToInt(way.Length() / _spacing));
    for (float index = 0; index < count; ++index) {
        const Vec2 from = way.PointAt(index / count), to = way.PointAt((index + 1) / count);
        SceneObject& piece = CopyOf(*_piece, Object());
        piece.SetWorldPosition((from + to) / 2);
        // The angle is in degrees from the right, the way the template points: a stretch going
        // equally right and up gives 45.
        piece.SetLocalRotation(std::atan2(to.Y - from.Y, to.X - from.X) * 180 / std::numbers::pi_v<float>);
        _pieces.emplace_back(piece);
    }
}

void HalvynRouteController::FillPath(float time) {
    if (_pathDots.empty()) LayDots();
    _pathFill->SetFillAmount(time);

    const int passed = FloorToInt(static_cast<float>(_dotCount) * time);
    // `_passedDots` starts without a value, so the first call paints the dots even when none is
    // passed. After that they are repainted only when the number changes: of 10 dots, 0.32 and
    // 0.38 both give 3.
    if (std::exchange(_passedDots, passed) == passed) return;
    for (int index = 0; index < _dotCount; ++index)
        _pathDots[index]->ChangeView(index < passed ? _defaultMaterial : _bwMaterial);
}

// Each lies where the wagon is when its turn has come.
void HalvynRouteController::LayDots() {
    const Route way = _pathCreator->GetVertexPath();
    // Counted from 1 to match the rounding down in `FillPath`: of 10 dots, the first lies at 0.1
    // of the way and the last at its end, with none at the start.
    for (int number = 1; number <= _dotCount; ++number) {
        SceneObject& dot = CopyOf(*_dot, Object(), true);
        dot.SetWorldPosition(way.PointAt(static_cast<float>(number) / static_cast<float>(_dotCount)));
        _pathDots.emplace_back(dot.Get<RoutePoint>());
    }
}

}  // namespace Ombrel::Tuppet
