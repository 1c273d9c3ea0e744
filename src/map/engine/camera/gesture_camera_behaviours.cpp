/*
 * Turns the input model's drags, pinches and wheel notches into camera places and sizes, frame by
 * frame. A behaviour works from the moment its state enables it, and the drag and the zoom ask for
 * `None` themselves once their glide or settling has run out. The zoom may outlast its state: it
 * stays enabled until its size is back within the limits, and gives way if anything else changes
 * the size meanwhile. Places go through the controller's trimming, so no gesture shows more than
 * the view's limits allow.
 */
#include "map/engine/camera/gesture_camera_behaviours.h"

#include "core/engine/signals/input_signals.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "map/engine/input/input_model.h"

namespace Ombrel::Engine {

// ---- The drag

COMPONENT(MoveCameraBehaviour)

void MoveCameraBehaviour::Enable(const ChangeCameraStateSignal&) {
    _isMoveByInertia = false;
    _targetPosition = Controller().Position();
    _currentSpeed = {};
    SetEnabled(true);
}

void MoveCameraBehaviour::OnEnable() {
    KeepWhileRunning(_signals->On<DragFinishSignal>([this] {
        _isMoveByInertia = Settings().IsIntertiaMoveAvailable;
        if (!_isMoveByInertia) Disable();
    }));
}

void MoveCameraBehaviour::OnUpdate() {
    const float seconds = FrameLoop::Current().DeltaTime();
    if (_isMoveByInertia)
        Glide(seconds);
    else
        Follow(seconds);
}

void MoveCameraBehaviour::Follow(float seconds) {
    _targetPosition -= _input->DragFrameDelta * Controller().ZoomRatio();
    // Mostly the newest speed, with a little of the former to smooth it: at a `speedLerp` of 0.1,
    // a former speed of 10 and a new one of 20 give 19. A frame of no length is left out, as it
    // would divide by zero.
    if (seconds > 0)
        _currentSpeed = Lerp((_targetPosition - Controller().Position()) / seconds, _currentSpeed, speedLerp);
    Controller().SetTrimmedPosition(_targetPosition);
}

void MoveCameraBehaviour::Glide(float seconds) {
    constexpr float LeastSpeed = 0.01f;
    Controller().SetTrimmedPosition(Controller().Position() + _currentSpeed * seconds);

    const float speed = _currentSpeed.Length();
    // The brake has a part that grows as the map slows down, and one for the excess over the
    // `MaxMoveSpeed`. With the default settings a speed of 3 loses 3 a second, and a speed of 9
    // loses 6.4.
    const float deceleration =
        Settings().MoveByInertiaDeceleration * (2 / (speed + 1) + 1 + std::max(0.f, speed - Settings().MaxMoveSpeed));
    const float speedLeft = speed - deceleration * seconds;
    // Ends before the speed could turn negative and send the map backwards; the least speed also
    // keeps the division below away from zero.
    if (speed < LeastSpeed || speedLeft < 0) return LetCameraRest();
    _currentSpeed = _currentSpeed * (speedLeft / speed);
}

// ---- The pinch

COMPONENT(ZoomCameraBehaviour)

void ZoomCameraBehaviour::Enable(const ChangeCameraStateSignal&) {
    // If the last zoom is still settling, its sizes are kept and the new pinch goes on from them.
    if (!IsEnabled()) _targetZoom = _currentZoom = Controller().Size();
    _isCurrentState = true;
    _zoomSelf = _isCalm = false;
    _anchor.reset();
    SetEnabled(true);
}

// The fingers of a pinch are seldom lifted in the same frame, so as a rule a drag follows it.
void ZoomCameraBehaviour::Disable() {
    if (!std::exchange(_isCurrentState, false)) return;
    // Drops what was left of the zoom, so only a size beyond the limits still moves. With a
    // farthest size of 200, 215 springs back to 200, while 120 stays and the component goes off at
    // once.
    _targetZoom = _currentZoom;
    Settle();
    if (_targetZoom == _currentZoom) SetEnabled(false);
}

// Leaves `_isCurrentState` alone, so a settling that starts outside the zoom state ends without
// asking for `None`.
void ZoomCameraBehaviour::SettleAt(float size) {
    _currentZoom = Controller().Size();
    _targetZoom = size;
    _zoomSelf = _isCalm = true;
    _anchor.reset();
    SetEnabled(_targetZoom != _currentZoom);
}

void ZoomCameraBehaviour::OnEnable() {
    KeepWhileRunning(_signals->On<TwoFingersDragFinishSignal>([this] { Settle(); }));
    KeepWhileRunning(_signals->On<WheelZoomSignal>([this](const auto& wheel) { OnWheel(wheel); }));
}

void ZoomCameraBehaviour::OnWheel(const WheelZoomSignal& wheel) {
    constexpr float ZoomPerNotch = 1.15f;
    if (!_isCurrentState) return;
    // Notches multiply, so each changes the view by the same share: one positive notch leads from
    // 100 to about 87, and one back leads to 100 again.
    _targetZoom /= std::pow(ZoomPerNotch, wheel.Notches);
    _anchor = wheel.Position;
    Settle();
}

void ZoomCameraBehaviour::Settle() {
    _zoomSelf = true;
    _targetZoom = WithinLimits(_targetZoom);
}

void ZoomCameraBehaviour::OnUpdate() {
    constexpr float LongestStep = 0.08f;
    constexpr float NearEnough = 0.01f;
    constexpr float CalmShare = 0.4f;
    const bool doesAnotherZoom = !_isCurrentState && Controller().Size() != _currentZoom;
    if (doesAnotherZoom) return SetEnabled(false);

    if (!_zoomSelf) _targetZoom = WithinElasticLimits(_targetZoom - _input->ZoomDelta * Controller().ZoomRatio());
    const float pace = Settings().ZoomLerpMultiplier * (_isCalm ? CalmShare : 1);
    // A long frame counts as 0.08 seconds, so a hitch does not make the size jump. At a multiplier
    // of 9, a frame of 0.02 seconds covers 18% of the way, or 7.2% when calm.
    const float share = std::min(FrameLoop::Current().DeltaTime(), LongestStep) * pace;
    _currentZoom = WithinElasticLimits(Lerp(_currentZoom, _targetZoom, std::clamp(share, 0.f, 1.f)));
    // The steps shrink with the distance, so without this the sizes might not become equal, which
    // the end below waits for.
    if (std::abs(_targetZoom - _currentZoom) < NearEnough) _currentZoom = _targetZoom;
    Apply();

    if (!_zoomSelf || _currentZoom != _targetZoom) return;
    SetEnabled(false);
    // The flag is cleared before the request goes out, so a `Disable()` that follows from it
    // returns at once.
    if (std::exchange(_isCurrentState, false)) LetCameraRest();
}

void ZoomCameraBehaviour::Apply() {
    Camera& camera = Controller().GetCamera();
    // The map point under the anchor is read before and after the change of size, and the camera
    // moves by the difference, which puts that point back under its pixel.
    const Vec2 anchor = _anchor.value_or(camera.PixelSize() / 2);
    const Vec2 held = camera.ScreenToWorld(anchor);
    camera.SetHalfHeight(_currentZoom);
    Controller().SetTrimmedPosition(Controller().Position() + (held - camera.ScreenToWorld(anchor)));
}

float ZoomCameraBehaviour::WithinLimits(float size) const {
    return std::clamp(size, Controller().MinCameraSize(), Settings().MaxCameraSize);
}

float ZoomCameraBehaviour::WithinElasticLimits(float size) const {
    // The give comes from the settings but is taken off the controller's closest size: with 50 and
    // 40 in the settings, a closest size of 70 lets a pinch reach 60.
    const float give = Settings().MinCameraSize - Settings().MinElasticCameraSize;
    return std::clamp(size, Controller().MinCameraSize() - give, Settings().MaxElasticCameraSize);
}

// ---- Edge scrolling

COMPONENT(TrackBorderCameraBehaviour)

void TrackBorderCameraBehaviour::OnUpdate() {
    if (_input->InputState == InputState::Wait) return;
    const float border = Settings().BorderDistance * GetStage().GetDisplay().DotsPerInch();

    // A mouse may be dragged out of the window, where it pulls no harder than at the edge.
    const auto closeness = [border](float gap) { return 1 - std::max(gap, 0.f) / border; };
    // The pull grows with the square of the closeness: with a border of 100 pixels, a gap of 50
    // gives a quarter of the `MoveSpeed` and a gap of 0 all of it. Where both borders overlap, the
    // side of the lower coordinate wins.
    const auto pull = [&](float place, float length) -> float {
        if (place < border) return -std::pow(closeness(place), 2.f);
        return length - place < border ? std::pow(closeness(length - place), 2.f) : 0;
    };
    const Vec2 place = _input->TouchPosition, screen = GetStage().ScreenSize();
    const Vec2 speed = Vec2{pull(place.X, screen.X), pull(place.Y, screen.Y)} * Settings().MoveSpeed;
    Controller().SetTrimmedPosition(Controller().Position() + speed * FrameLoop::Current().DeltaTime());
}

}  // namespace Ombrel::Engine
