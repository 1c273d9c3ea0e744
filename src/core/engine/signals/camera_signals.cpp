/*
 * Fills in a camera request through chained setters. Each one stores the data that its state needs
 * and ends in `Set`, which writes the state and the forced flag and returns the same signal, ready
 * to be fired. Nothing resets the fields of an earlier call, so a signal that is reused still
 * carries its old target, timing or zoom.
 */
#include "core/engine/signals/camera_signals.h"

namespace Ombrel::Engine {

ChangeCameraStateSignal& ChangeCameraStateSignal::Set(CameraState state, bool isForced) {
    State = state;
    IsForced = isForced;
    return *this;
}

// Passes the current flag back in: a signal forced by an earlier setter stays forced, and a fresh
// one stays unforced.
ChangeCameraStateSignal& ChangeCameraStateSignal::SetNoneState() { return Set(CameraState::None, IsForced); }

ChangeCameraStateSignal& ChangeCameraStateSignal::SetForcedNoneState() { return Set(CameraState::None, true); }

ChangeCameraStateSignal& ChangeCameraStateSignal::SetMoveState() { return Set(CameraState::Move, false); }

ChangeCameraStateSignal& ChangeCameraStateSignal::SetZoomState() { return Set(CameraState::Zoom, false); }

ChangeCameraStateSignal& ChangeCameraStateSignal::SetHoldState(bool isForced) {
    return Set(CameraState::Hold, isForced);
}

ChangeCameraStateSignal& ChangeCameraStateSignal::SetTrackBorderState(bool isForced) {
    return Set(CameraState::TrackBorder, isForced);
}

ChangeCameraStateSignal& ChangeCameraStateSignal::SetTrackObjectState(Ref<SceneObject> target, bool isForced) {
    TargetObject = std::move(target);
    return Set(CameraState::TrackObject, isForced);
}

ChangeCameraStateSignal& ChangeCameraStateSignal::SetMoveToObjectState(Ref<SceneObject> target, bool isForced) {
    TargetObject = std::move(target);
    return Set(CameraState::MoveToObject, isForced);
}

ChangeCameraStateSignal& ChangeCameraStateSignal::SetMoveToPositionState(Vec2 position, bool instantly, bool isForced,
                                                                         std::optional<float> motionTime,
                                                                         std::optional<float> durationMultiplier) {
    MoveToWorldPosition = position;
    Instantly = instantly;
    CustomMotionTime = motionTime;
    // Always holds a number after this setter, 1 when the caller gave none. The other setters
    // leave it as it was, which is empty in a fresh signal.
    DurationMultiplier = durationMultiplier.value_or(1);
    return Set(CameraState::MoveToPoint, isForced);
}

ChangeCameraStateSignal& ChangeCameraStateSignal::SetMoveToAndZoomToState(Vec2 position, float zoom, bool instantly,
                                                                          bool isForced) {
    MoveToWorldPosition = position;
    ZoomToValue = zoom;
    Instantly = instantly;
    return Set(CameraState::MoveToAndZoomTo, isForced);
}

ChangeCameraStateSignal& ChangeCameraStateSignal::SetZoomToValueState(float zoom, bool instantly, bool isForced) {
    ZoomToValue = zoom;
    Instantly = instantly;
    return Set(CameraState::SetZoom, isForced);
}

// The type of the second argument picks the overload: 0.5f is a time, `true` means instantly. A
// plain 0.5 or 1 converts equally well to both and does not compile.
ChangeCameraStateSignal& ChangeCameraStateSignal::SetZoomToValueState(float zoom, float motionTime, bool isForced) {
    CustomMotionTime = motionTime;
    // The literal `false` selects the `bool` overload, so this does not call itself. It also makes
    // sure that a motion with a time is not marked as instant.
    return SetZoomToValueState(zoom, false, isForced);
}

ChangeCameraStateSignal& ChangeCameraStateSignal::SetZoomToBaseState(bool instantly, bool isForced) {
    // Shares `SetZoom` with the setters for a value, so only this flag tells the two apart.
    // `ZoomToValue` is not touched here and stays 0 in a fresh signal.
    ZoomToBase = true;
    Instantly = instantly;
    return Set(CameraState::SetZoom, isForced);
}

}  // namespace Ombrel::Engine
