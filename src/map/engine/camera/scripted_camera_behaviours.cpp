/*
 * Runs the camera moves that the game asks for: flights and zooms of a fixed length, the chase of
 * an object, and the steady tracking of one. The timed ones share a frame in which a motion
 * begins, steps by a share from 0 to 1 and finishes; the zoom to a value uses a routine instead of
 * the tween. An action that reaches its end fires a forced `None` and then its finish signal,
 * which frees the camera before listeners hear of the finish. Tracking has no end of its own and
 * lasts until it is disabled.
 */
#include "map/engine/camera/scripted_camera_behaviours.h"

#include "core/engine/views/animation_routine.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

// ---- Actions of a fixed length

void TimedCameraBehaviour::Play(bool instantly, float seconds, Ease ease, Tween::Step step) {
    Begin();
    if (instantly) {
        step(1);
        return Finish();
    }
    _motion = Tween::Over(*this, seconds, std::move(step)).Eased(ease).OnComplete([this] { Finish(); }).Play();
}

// Kills the former motion first, as a new request may come while one is running, and two motions
// would pull the camera to different places.
void TimedCameraBehaviour::Begin() {
    _motion.Kill();
    SetEnabled(true);
    _working = true;
}

void TimedCameraBehaviour::Finish() {
    // Cleared before the request for `None`, so that a `Disable()` brought about by it does not
    // report the finish a second time.
    _working = false;
    _signals->Fire(ChangeCameraStateSignal().SetForcedNoneState());
    _signals->Fire(CameraFinishActionSignal{RealizeState()});
}

void TimedCameraBehaviour::Disable() {
    _motion.Kill();
    SetEnabled(false);
    // An action that is cut short reports its finish too, so whoever waits for that signal is not
    // left waiting.
    if (std::exchange(_working, false)) _signals->Fire(CameraFinishActionSignal{RealizeState()});
}

COMPONENT(MoveToPositionCameraBehaviour)

void MoveToPositionCameraBehaviour::Enable(const ChangeCameraStateSignal& request) {
    // A zoom that was cut short is completed on the flight: its goal, if there is one, becomes the
    // size at the end.
    const float fromSize = Controller().Size(), toSize = Controller().SizeGoal().value_or(fromSize);
    const bool isZooming = fromSize != toSize;
    // A place near the map's edge may be in reach only once the view is smaller.
    const Vec2 from = Controller().Position();
    const Vec2 to = isZooming ? request.MoveToWorldPosition : Controller().TrimPosition(request.MoveToWorldPosition);
    const float flight = Settings().GetTimeToMoveToPosition((to - from).Length());
    // With the default settings a flight over 3.5 units takes 1 second, and one over 7 or more
    // takes 2. If a zoom is to be completed, a flight of 0.5 seconds is stretched to 1. The
    // multiplier applies to a custom time as well.
    const float seconds =
        request.CustomMotionTime.value_or(isZooming ? std::max(flight, Settings().TimeToSetZoom) : flight);
    Play(request.Instantly, seconds * request.DurationMultiplier.value_or(1), Ease::InOutQuad, [=, this](float share) {
        // The size is set before the place, so the place is trimmed to the limits of the new view.
        if (isZooming) Controller().SetOrthographicSize(Lerp(fromSize, toSize, share));
        Controller().SetTrimmedPosition(Lerp(from, to, share));
    });
    AnnounceStart();
}

COMPONENT(ZoomToValueCameraBehaviour)

void ZoomToValueCameraBehaviour::Enable(const ChangeCameraStateSignal& request) {
    AnnounceStart();
    _seconds = request.Instantly ? 0 : request.CustomMotionTime.value_or(Settings().TimeToSetZoom);
    _goal = Controller().SizeOfZoom(request.ZoomToBase ? Settings().BaseZoomRatio : request.ZoomToValue);
    // Noted before the zoom starts, so that a flight which interrupts it can still lead to this
    // size.
    Controller().SetSizeGoal(_goal);
    Begin();
    Zoom();
}

void ZoomToValueCameraBehaviour::OnEnable() {
    // Starts a zoom that is still unfinished again when the component comes back on, from the
    // present size to the same goal and with its full time.
    if (IsWorking()) Zoom();
}

void ZoomToValueCameraBehaviour::Zoom() {
    // A wider view may reach past the map's edge.
    const auto keepWithinMap = [this] { Controller().SetTrimmedPosition(Controller().Position()); };
    const auto finish = [this, keepWithinMap] {
        keepWithinMap();
        Finish();
    };
    // Removes a routine that is still running, as two would set the size against each other.
    Routines().Clear();
    Routines().Start(
        AnimationRoutine::SinusCameraOrtoSize(Controller().GetCamera(), _goal, _seconds, keepWithinMap, finish));
}

COMPONENT(MoveAndZoomToCameraBehaviour)

void MoveAndZoomToCameraBehaviour::Enable(const ChangeCameraStateSignal& request) {
    AnnounceStart();
    const Vec2 from = Controller().Position(), to = Controller().TrimPosition(request.MoveToWorldPosition);
    const float fromSize = Controller().Size(), toSize = Controller().SizeOfZoom(request.ZoomToValue);
    const float seconds = std::max(Settings().TimeToSetZoom, Settings().GetTimeToMoveToPosition((to - from).Length()));
    Controller().SetSizeGoal(toSize);
    // Place and size share one tween, and its length is that of the slower part, so both arrive
    // together.
    Play(request.Instantly, seconds, Ease::InOutQuad, [=, this](float share) {
        Controller().SetOrthographicSize(Lerp(fromSize, toSize, share));
        Controller().SetTrimmedPosition(Lerp(from, to, share));
    });
}

// ---- Going after an object

COMPONENT(MoveToObjectCameraBehaviour)

void MoveToObjectCameraBehaviour::Enable(const ChangeCameraStateSignal& request) {
    _targetObject = request.TargetObject;
    _startMoveTime = FrameLoop::Current().Time();
    SetEnabled(true);
    _signals->Fire(CameraStartActionSignal{RealizeState()});
}

void MoveToObjectCameraBehaviour::OnUpdate() {
    constexpr float NearEnough = 0.1f;
    if (!_targetObject) return Finish();

    const auto elapsed = static_cast<float>(FrameLoop::Current().Time() - _startMoveTime);
    const float speedUpTime = Settings().SpeedUpTimeOnMoveToObject;
    // The root makes the start brisk: with a speed-up time of 0.5 and a top speed of 30, the
    // camera already moves at 15 after 0.125 seconds.
    const float speed =
        Settings().MaxSpeedOnMoveToObject * (elapsed < speedUpTime ? std::sqrt(elapsed / speedUpTime) : 1);
    const float step = speed * FrameLoop::Current().DeltaTime();

    // The goal is trimmed, or the camera would never arrive at an object near the map's edge.
    const Vec2 goal = Controller().TrimPosition(_targetObject->WorldPosition());
    const float distance = (goal - Controller().Position()).Length();
    // Measures what would be left after this step: from 0.5 away, a step of 0.45 leaves 0.05 and
    // counts as arrived. A distance of zero arrives too, so the division below never meets it.
    const bool arrives = distance - step < NearEnough;
    Controller().SetTrimmedPosition(arrives ? goal : Lerp(Controller().Position(), goal, step / distance));
    if (arrives) Finish();
}

// Forced, as a forced request would otherwise keep the camera locked and report its finish in every frame.
void MoveToObjectCameraBehaviour::Finish() {
    _signals->Fire(ChangeCameraStateSignal().SetForcedNoneState());
    _signals->Fire(CameraFinishActionSignal{RealizeState()});
}

COMPONENT(TrackObjectCameraBehaviour)

void TrackObjectCameraBehaviour::Enable(const ChangeCameraStateSignal& request) {
    _trackedObject = request.TargetObject;
    currentInterpolator.SetTransformOfMoving(Object());
    SetEnabled(true);
}

void TrackObjectCameraBehaviour::OnUpdate() {
    // Trimmed before it reaches the interpolator, which moves the object directly and knows no
    // limits. If the tracked object is gone, no new target is set.
    if (_trackedObject) currentInterpolator.CallInterpolate(Controller().TrimPosition(_trackedObject->WorldPosition()));
}

}  // namespace Ombrel::Engine
