/*
 * Carries requests to the camera and notices of what it does. A sender starts from a default
 * `ChangeCameraStateSignal`, calls the setter for the state it wants and fires the result. Which
 * of the optional fields have a meaning depends on that state. The other signals report the start
 * and finish of an action, and add or remove an extra camera.
 */
#pragma once

#include <optional>
#include <string>

#include "core/engine/signals/values/camera_state.h"
#include "kit/base/geometry.h"
#include "kit/base/tasks/completion.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
// Declared only, since the signal just holds a `Ref` to it.
class SceneObject;
}

namespace Ombrel::Engine {

/// Asks the camera for a state.
///
///     signals.Fire(ChangeCameraStateSignal().SetMoveToPositionState(place));
struct ChangeCameraStateSignal {
    /// Leaves `IsForced` as it is.
    ChangeCameraStateSignal& SetNoneState();
    ChangeCameraStateSignal& SetForcedNoneState();
    ChangeCameraStateSignal& SetMoveState();
    ChangeCameraStateSignal& SetZoomState();
    ChangeCameraStateSignal& SetHoldState(bool isForced = false);
    ChangeCameraStateSignal& SetTrackBorderState(bool isForced = false);
    ChangeCameraStateSignal& SetTrackObjectState(Ref<SceneObject> target, bool isForced = false);
    ChangeCameraStateSignal& SetMoveToObjectState(Ref<SceneObject> target, bool isForced = false);
    // An absent time stays absent in `CustomMotionTime`, while an absent multiplier becomes 1.
    ChangeCameraStateSignal& SetMoveToPositionState(Vec2 position, bool instantly = false, bool isForced = false,
                                                    std::optional<float> motionTime = {},
                                                    std::optional<float> durationMultiplier = {});
    ChangeCameraStateSignal& SetMoveToAndZoomToState(Vec2 position, float zoom, bool instantly = false,
                                                     bool isForced = false);
    ChangeCameraStateSignal& SetZoomToValueState(float zoom, bool instantly = false, bool isForced = false);
    ChangeCameraStateSignal& SetZoomToValueState(float zoom, float motionTime, bool isForced = false);
    ChangeCameraStateSignal& SetZoomToBaseState(bool instantly = false, bool isForced = false);

    // The fields are public for the handler to read. Setting them by hand skips the setters, which
    // keep the state and its data together.
    CameraState State = CameraState::None;
    bool IsForced = false;
    Vec2 MoveToWorldPosition;
    bool Instantly = false;
    // Empty means that the sender asked for no particular time, which differs from a time of 0.
    std::optional<float> CustomMotionTime;
    std::optional<float> DurationMultiplier;
    // Set by the two setters that take an object, `SetTrackObjectState` and
    // `SetMoveToObjectState`.
    Ref<SceneObject> TargetObject;
    float ZoomToValue = 0;
    // Once set, no setter clears it, so a later request for a zoom value needs a new signal.
    bool ZoomToBase = false;

private:
    // The last step of every setter. It is private so that a state cannot be chosen from outside
    // without the arguments that belong to it.
    ChangeCameraStateSignal& Set(CameraState state, bool isForced);
};

struct CameraStartActionSignal {
    CameraState ActionType{};
};

struct CameraFinishActionSignal {
    CameraState ActionType{};
};

struct AddExtraCameraSignal {
    /// The camera's file name, and the folder of its template.
    std::string Id;
    std::string Path;
    /// The handler keeps a copy and sets it when the camera is ready; the sender awaits it.
    Completion<> Complete;
};

struct RemoveExtraCameraSignal {};

}  // namespace Ombrel::Engine
