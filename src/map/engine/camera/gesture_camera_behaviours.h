// The camera behaviours that follow the player's fingers.
#pragma once

#include "map/engine/camera/camera_controller.h"

namespace Ombrel::Engine {

struct InputModel;
struct WheelZoomSignal;

/// The map follows the finger, and glides on when that is lifted.
class MoveCameraBehaviour : public BaseCameraBehaviour {
public:
    CameraState RealizeState() const override { return CameraState::Move; }
    void Enable(const ChangeCameraStateSignal& request) override;

private:
    void OnEnable() override;
    void OnUpdate() override;
    void Follow(float seconds);
    void Glide(float seconds);

    /// How much of its former speed the glide's speed keeps in each frame of the drag.
    float speedLerp = 0.1f;

    Inject<InputModel> _input;
    /// Never trimmed: a finger that has dragged past a limit has to come back as far.
    Vec2 _targetPosition;
    Vec2 _currentSpeed;
    bool _isMoveByInertia = false;

    RECORD_FRIEND(MoveCameraBehaviour);
};
RECORD(MoveCameraBehaviour, speedLerp)

/// The pinch with its elastic limits, and the wheel, which zooms towards the mouse.
class ZoomCameraBehaviour : public BaseCameraBehaviour {
public:
    CameraState RealizeState() const override { return CameraState::Zoom; }
    void Enable(const ChangeCameraStateSignal& request) override;
    /// A size beyond the limits still springs back, whatever the camera does next.
    void Disable() override;
    /// Leads to that size without haste, whatever the camera does next.
    void SettleAt(float size);

private:
    void OnEnable() override;
    void OnUpdate() override;
    void OnWheel(const WheelZoomSignal& wheel);
    void Settle();
    void Apply();
    float WithinLimits(float size) const;
    float WithinElasticLimits(float size) const;

    Inject<InputModel> _input;
    float _targetZoom = 0;
    float _currentZoom = 0;
    /// The fingers have gone, and the size is settling.
    bool _zoomSelf = false;
    bool _isCurrentState = false;
    bool _isCalm = false;
    /// The pixel that keeps its place on the map; none is the middle of the screen.
    std::optional<Vec2> _anchor;
};

/// Scrolls while something is dragged near an edge of the screen.
class TrackBorderCameraBehaviour : public BaseCameraBehaviour {
public:
    CameraState RealizeState() const override { return CameraState::TrackBorder; }

private:
    void OnUpdate() override;

    Inject<InputModel> _input;
};

}  // namespace Ombrel::Engine
