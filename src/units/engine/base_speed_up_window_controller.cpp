/*
 * Keeps a window placed over a unit while that unit's timer runs. Opening binds it to the timer,
 * places the body and moves the camera if needed; from then on each late update places the body
 * again. The position is always the unit's screen point plus `_way`, an offset that is zero except
 * during a glide.
 */
#include "units/engine/base_speed_up_window_controller.h"

#include "core/engine/signals/camera_signals.h"
#include "core/engine/time/countdown.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "map/engine/camera/cameras_manager.h"

namespace Ombrel::Engine {

void BaseSpeedUpWindowController::BeforeOpenHook() {
    if (!CustomParams().Unit) throw std::logic_error("There is no unit to speed up");
    Countdown& timer = CustomParams().Unit->Timer();
    // Drops the watch on a former unit's timer, which could otherwise still tick here or close the
    // window.
    _timerWatch.Clear();
    _timerWatch += timer.SubscribeToTick([this](int secondsLeft) { OnTick(secondsLeft); });
    _timerWatch += timer.SubscribeToFinish([this] {
        if (State() != WindowStatesEnum::Closed) FireClose();
    });

    _titleTxt->Localize(CustomParams().titleKey);
    ShowUnit();

    // Taken before TrackUnit moves the body, as it is where a glide starts. The old glide and
    // offset are cleared first, so that FocusCamera and GlideFrom measure from the exact target.
    const Vec2 before = body->Object().WorldPosition();
    _glide.Kill();
    _way = {};
    TrackUnit();
    FocusCamera();
    if (CustomParams().IsForciblyOpen) GlideFrom(before);
}

bool BaseSpeedUpWindowController::IsOverrideableClose() {
    const auto& flag = CustomParams().OverrideableForceClose;
    return flag && flag->overrideState;
}

// A wait may also have ended before the window was open, or with its unit, and then nothing tells of it.
void BaseSpeedUpWindowController::OnLateUpdate() {
    const auto& unit = CustomParams().Unit;
    if (State() == WindowStatesEnum::Opened && (!unit || !unit->Timer().IsPlaying())) FireClose();
    TrackUnit();
}

void BaseSpeedUpWindowController::TrackUnit() {
    const Camera* camera = _cameras->CurrentCamera();
    if (camera && CustomParams().Unit)
        body->Object().SetWorldPosition(camera->WorldToScreen(CustomParams().Unit->GetUnitUpPosition()) + _way);
}

// Expects the body to be at its target already. With the old place at x 100 and the target at x
// 300, `_way` starts at -200 and is -100 at half the glide; the target may move meanwhile.
void BaseSpeedUpWindowController::GlideFrom(Vec2 place) {
    constexpr float Seconds = 0.4f;
    _way = place - body->Object().WorldPosition();
    _glide = Tween::Over(*this, Seconds, [this, whole = _way](float share) { _way = whole * (1 - share); }).Play();
    TrackUnit();
}

// Asks for a camera move only if the body lacks half its width at either side or its full height
// above or below its position. A body of 200 by 100 on a screen of 1000 by 600 fits from x 100 to
// 900 and y 100 to 500.
void BaseSpeedUpWindowController::FocusCamera() {
    LayoutRule::ApplyNow(body->Object());
    // By the window's scale, as the animation may have shrunk the body.
    const Vec2 size = body->Size() * (Object().ToWorld().Point({1, 0}) - Object().WorldPosition()).Length();
    const Vec2 place = body->Object().WorldPosition();
    const Vec2 screen = GetStage().ScreenSize();
    // The unit below it is to be seen as well.
    const bool fits =
        place.X >= size.X / 2 && place.X + size.X / 2 <= screen.X && place.Y >= size.Y && place.Y + size.Y <= screen.Y;
    if (fits) return;
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(CustomParams().Unit->GetUnitUpPosition()));
}

}  // namespace Ombrel::Engine
