// The camera behaviours that go where the game wants the player to look.
#pragma once

#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/interpolate_position_controller.h"

namespace Ombrel::Engine {

/// An action that ends by itself, and then unlocks the camera. A `CameraFinishActionSignal` tells of its end, also
/// when another request cuts it short. It pauses while its camera is hidden.
class TimedCameraBehaviour : public BaseCameraBehaviour {
public:
    void Disable() override;

protected:
    void AnnounceStart() { _signals->Fire(CameraStartActionSignal{RealizeState()}); }
    /// In place of what is running. An instant one has finished when the call returns.
    void Play(bool instantly, float seconds, Ease ease, Tween::Step step);

    /// The two of which `Play` is made.
    void Begin();
    void Finish();
    bool IsWorking() const { return _working; }

    void OnEnable() override { _motion.SetPaused(false); }
    void OnDisable() override { _motion.SetPaused(true); }

private:
    Tween _motion;
    bool _working = false;
};

/// It goes on with a zoom that it cuts short, so that the player never stays with half of one. An instant move
/// announces its finish before its start.
class MoveToPositionCameraBehaviour : public TimedCameraBehaviour {
public:
    CameraState RealizeState() const override { return CameraState::MoveToPoint; }
    void Enable(const ChangeCameraStateSignal& request) override;
};

/// One whose camera was hidden takes its whole time for the rest of the way.
class ZoomToValueCameraBehaviour : public TimedCameraBehaviour {
public:
    CameraState RealizeState() const override { return CameraState::SetZoom; }
    void Enable(const ChangeCameraStateSignal& request) override;

private:
    void OnEnable() override;
    void Zoom();

    float _goal = 0;
    float _seconds = 0;
};

class MoveAndZoomToCameraBehaviour : public TimedCameraBehaviour {
public:
    CameraState RealizeState() const override { return CameraState::MoveToAndZoomTo; }
    void Enable(const ChangeCameraStateSignal& request) override;
};

/// Speeds up towards an object, and reports its finish on arrival, or when the object is gone.
class MoveToObjectCameraBehaviour : public BaseCameraBehaviour {
public:
    CameraState RealizeState() const override { return CameraState::MoveToObject; }
    void Enable(const ChangeCameraStateSignal& request) override;

private:
    void OnUpdate() override;
    void Finish();

    Ref<SceneObject> _targetObject;
    double _startMoveTime = 0;
};

/// Follows an object with a lag, until the next request.
class TrackObjectCameraBehaviour : public BaseCameraBehaviour {
public:
    CameraState RealizeState() const override { return CameraState::TrackObject; }
    void Enable(const ChangeCameraStateSignal& request) override;

private:
    void OnUpdate() override;
    void OnDisable() override { currentInterpolator.Dispose(); }

    InterpolatePositionController currentInterpolator;
    Ref<SceneObject> _trackedObject;

    RECORD_FRIEND(TrackObjectCameraBehaviour);
};
RECORD(TrackObjectCameraBehaviour, currentInterpolator)

}  // namespace Ombrel::Engine
