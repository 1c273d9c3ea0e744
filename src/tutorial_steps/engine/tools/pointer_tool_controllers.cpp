/*
 * Drives the pointers of the tutorial: an arrow or a finger set on one target, a finger that
 * swipes along a line, and arrows with buttons laid over several things to choose from. The work
 * hangs on the hooks around opening and closing: before opening, things are checked and placed,
 * and afterwards they grow or move. For a single target, TakeTarget sets the direction and then
 * the position, and the subclasses change only how a direction is shown. Endless tweens and copied
 * objects have to be ended by the controllers themselves.
 */
#include "tutorial_steps/engine/tools/pointer_tool_controllers.h"

#include <numbers>

#include "core/engine/signals/window_signals.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/components/engine/motion/pointer_animation_components.h"

namespace Ombrel::Engine {

namespace {

constexpr float GrowSeconds = 0.2f;

}  // namespace

COMPONENT(TutorialArrowToolController)
COMPONENT(TutorialFingerToolController)
COMPONENT(TutorialSwipeFingerToolController)
COMPONENT(ChoiseTutorToolController)

void BaseTutorialToolController::BeforeOpenHook() {
    // Pictures that took pointers would catch the tap meant for the thing beneath. Inactive ones
    // are included, since they may be switched on later.
    for (TintedWidget* picture : pointer->FindAllInChildren<TintedWidget>(Search::InactiveToo))
        picture->SetTakesPointers(false);
}

// ---- On a target

PointerRotations TutorialPointerToolController::DirectionTo(Vec2 target, Vec2 centerScreen) {
    const Vec2 way = target - centerScreen;
    // With the centre of the screen at {500, 500}, a target at {800, 200} gives RightDown and one
    // at {200, 200} LeftDown. What fits no other case, such as a target straight above the centre,
    // gets LeftUp.
    if (way.X > 0 && way.Y != 0) return way.Y < 0 ? PointerRotations::RightDown : PointerRotations::RightUp;
    return way.X < 0 && way.Y < 0 ? PointerRotations::LeftDown : PointerRotations::LeftUp;
}

void TutorialPointerToolController::BeforeOpenHook() {
    BaseTutorialToolController::BeforeOpenHook();
    TakeTarget();
    // A second request for this same window, made while it is open, moves the pointer to the new
    // target. Requests for other windows, or without parameters, are passed over.
    KeepWhileOpen(_signals->On<OpenWindowSignal>([this](const OpenWindowSignal& request) {
        if (request.WindowName != Object().Name() || !request.CustomParams) return;
        HandleParams(request.CustomParams);
        TakeTarget();
    }));
}

void TutorialPointerToolController::TakeTarget() {
    const Ref<SceneObject> target = CustomParams().UIElement;
    if (!target) return;
    const Vec2 centre = target->GetOrAdd<CanvasRect>().WorldBounds().Centre();
    // A direction given in the parameters wins over the calculated one.
    SetPointDirection(CustomParams().Direction.value_or(DirectionTo(centre, GetStage().ScreenSize() / 2)));
    SetPointPosition();
}

void TutorialPointerToolController::SetPointDirection(PointerRotations direction) {
    // The values of the enum are themselves the angles of rotation.
    pointer->SetLocalRotation(static_cast<float>(direction));
}

void TutorialPointerToolController::SetPointPosition() {
    if (!CustomParams().UIElement) return;
    const Rect target = CustomParams().UIElement->GetOrAdd<CanvasRect>().WorldBounds();
    // A multiplier of 0 means the centre, and 1 goes half the size further: 50 for a target 100
    // high.
    pointer->SetWorldPosition(target.Centre() + target.Size() / 2 * CustomParams().OffsetMultiplier);
    _placedOnScreenOf = GetStage().ScreenSize();
}

void TutorialPointerToolController::OnLateUpdate() {
    // A changed screen size moves the target as well, so the pointer is placed again even when it
    // isn't told to follow.
    if (CustomParams().UpdatePosition || _placedOnScreenOf != GetStage().ScreenSize()) SetPointPosition();
}

void TutorialArrowToolController::BeforeOpenHook() {
    // Starts from nothing, so that GrowAsync has something to grow.
    pointer->SetLocalScale({0, 0});
    TutorialPointerToolController::BeforeOpenHook();
}

Task<> TutorialArrowToolController::GrowAsync() {
    if (auto* swing = Object().FindInChildren<IAnimationComponent>()) swing->Play();
    co_await ScaleTo(*pointer, {1, 1}, GrowSeconds).Play();
}

void TutorialArrowToolController::SetPointDirection(PointerRotations direction) {
    using enum PointerRotations;
    _bottomArrow->SetActive(direction == Down);
    // Relies on the order of the enum: the directions to the right lie between Down and Up, and
    // those to the left after Up. A new value has to keep to it, or the wrong arrow is shown.
    _rightArrow->SetActive(direction > Down && direction < Up);
    _topArrow->SetActive(direction == Up);
    _leftArrow->SetActive(direction > Up);
    TutorialPointerToolController::SetPointDirection(direction);
}

void TutorialFingerToolController::BeforeOpenHook() {
    SceneObject& finger = *_iconFinger;
    finger.SetLocalPosition(_beginPoint->LocalPosition());
    finger.SetLocalScale({1, 1});
    // The old loop is endless, and would pull the finger about together with the new one.
    _fingerAnimation.Kill();
    // One round goes to the end point, presses, lets go, returns and rests. The press takes half
    // of its time each way, so 0.4 seconds make 0.2 down and 0.2 up, and the ring plays at the
    // lowest point.
    _fingerAnimation =
        Tween::Sequence()
            .Then(MoveTo(finger, _endPoint->LocalPosition(), _beginTime).Eased(_beginMoveEaseType))
            .Then(
                ScaleTo(finger, {_scalePress, _scalePress}, _scalePressTime / 2).Eased(Ease::InQuad).OnComplete([this] {
                    _ringVFX->Play();
                }))
            .Then(ScaleTo(finger, {1, 1}, _scalePressTime / 2).Eased(Ease::OutQuad))
            .Then(MoveTo(finger, _beginPoint->LocalPosition(), _endTime).Eased(_endMoveEaseType))
            .Then(Tween::Wait(0.6f))
            .Loops(Tween::Endless)
            .Play();
    TutorialPointerToolController::BeforeOpenHook();
}

void TutorialFingerToolController::SetPointDirection(PointerRotations direction) {
    // Directions up to and including Up show the finger mirrored. This turns the inner part only;
    // the base class then rotates the whole pointer.
    const bool isMirrored = direction <= PointerRotations::Up;
    _flippable->SetLocalScale({isMirrored ? -1.f : 1.f, 1});
    _flippable->SetLocalRotation(isMirrored ? 85 : 0);
    TutorialPointerToolController::SetPointDirection(direction);
}

// ---- The swipe

void TutorialSwipeFingerToolController::ShowParts(bool areShown) {
    pointer->SetActive(areShown);
    _highlightLine->Object().SetActive(areShown);
    _blackOut->SetActive(areShown);
}

void TutorialSwipeFingerToolController::BeforeOpenHook() {
    if (CustomParams().SwipePoints.empty()) throw std::runtime_error("A swipe needs its points");
    // Hidden while the window opens, because the parts are placed only in AfterOpenHook.
    ShowParts(false);
    BaseTutorialToolController::BeforeOpenHook();
}

void TutorialSwipeFingerToolController::AfterOpenHook() {
    ShowParts(true);
    const Vec2 first = CustomParams().SwipePoints.front();
    const Vec2 last = CustomParams().SwipePoints.back();
    const Vec2 way = last - first;

    // The line is laid from the first point towards the last; points between them are not used.
    // From {100, 100} to {400, 500} the way is {300, 400}, so the line is 500 long and turned by
    // about 53 degrees.
    _highlightLine->SetWidth(way.Length());
    _highlightLine->Object().SetLocalPosition(first);
    _highlightLine->Object().SetLocalRotation(std::atan2(way.Y, way.X) * 180 / std::numbers::pi_v<float>);
    pointer->SetLocalRotation(static_cast<float>(PointerRotations::RightUp));
    pointer->SetLocalPosition(first);
    _tween.Kill();
    _tween = MoveTo(*pointer, last, _swipeAnimDuration).Loops(Tween::Endless).Play();
}

// The swipe repeats without end, so closing has to stop it.
void TutorialSwipeFingerToolController::AfterCloseHook() { _tween.Kill(); }

// ---- The choice

void ChoiseTutorToolController::BeforeOpenHook() {
    const ChoiseTutorToolParams& params = CustomParams();
    if (params.Targets.empty() || !params.Focus) throw std::runtime_error("Targets for choise window not found");

    // From above, the arrows of a column would lie over the things before theirs.
    const Vec2 way = params.Targets.back().Centre() - params.Targets.front().Centre();
    // Judged by the first and last targets alone: 20 across and 300 down make a column, and equal
    // distances a row.
    const bool isColumn = std::abs(way.Y) > std::abs(way.X);
    const float scale = Object().FindInParents<Canvas>()->ScaleFactor();
    for (const Rect& target : params.Targets) {
        // The 60 is in units of the canvas, and places are on the screen: at a scale of 2 the
        // arrow stands 120 above the centre.
        const Vec2 place = isColumn ? target.PointAt({0, 0.5f}) : target.Centre() + Vec2{0, 60 * scale};
        const Ref<SceneObject>& pointer = _pointers.emplace_back(PlaceCopy(*_pointerSample, place));
        pointer->SetLocalRotation(static_cast<float>(isColumn ? PointerRotations::Right : PointerRotations::Down));
        pointer->SetLocalScale({0, 0});

        // Equals the target's place in Targets, as one button is made for each and the list is
        // emptied on closing.
        const int index = static_cast<int>(_buttons.size());
        const Ref<SceneObject>& button = _buttons.emplace_back(PlaceCopy(*_buttonSample, target.Centre()));
        // Here the conversion goes the other way: a target 200 wide on the screen needs a button
        // of 100 at a scale of 2.
        button->Get<CanvasRect>()->SetSize(target.Size() / scale);
        button->Get<Button>()->AddListener([this, index] {
            if (const auto choose = CustomParams().ClickChoiseButtonAction) choose(index);
        });
    }
    params.Focus->Disable();
}

SceneObject& ChoiseTutorToolController::PlaceCopy(const SceneObject& sample, Vec2 screenPoint) {
    SceneObject& copy = CopyOf(sample, Object(), true);
    copy.SetWorldPosition(screenPoint);
    return copy;
}

Task<> ChoiseTutorToolController::AppearAsync() {
    const Tween growing = Tween::Sequence();
    // All arrows grow side by side, so the wait is as long as for one.
    for (const Ref<SceneObject>& arrow : _pointers) growing.With(ScaleTo(*arrow, {1, 1}, GrowSeconds));
    co_await growing.Play();
    // Never returns by itself: the focus is disabled again every two frames, in case something has
    // enabled it, until the task is ended from outside.
    while (true) {
        co_await Frames(2);
        CustomParams().Focus->Disable();
    }
}

void ChoiseTutorToolController::DisableArrows() {
    for (const Ref<SceneObject>& arrow : _pointers) arrow->SetActive(false);
}

std::vector<Ref<SceneObject>> ChoiseTutorToolController::OfferedButtons() const {
    // The arrows tell whether the choice is still open: after DisableArrows no button is offered,
    // though the buttons still exist.
    return !_pointers.empty() && _pointers.front()->IsActive() ? _buttons : std::vector<Ref<SceneObject>>();
}

void ChoiseTutorToolController::AfterCloseHook() {
    // The lists are emptied before their objects are destroyed, so nothing finds a dead entry in
    // them and the next opening counts from 0.
    for (const Ref<SceneObject>& arrow : std::exchange(_pointers, {})) arrow->Destroy();
    for (const Ref<SceneObject>& button : std::exchange(_buttons, {})) button->Destroy();
}

}  // namespace Ombrel::Engine
