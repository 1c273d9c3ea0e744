// Once the town is in view, nobody moves its camera directly. Fire a `ChangeCameraStateSignal`, and the controller
// switches on the one behaviour of that state. After a forced request only forced ones are heard, until one of them
// asks for `None`.
#pragma once

#include "core/engine/signals/camera_signals.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/component.h"
#include "map/engine/camera/camera_settings.h"
#include "map/engine/extra_locations/i_extra_location_view.h"

namespace Ombrel::Engine {

class TilemapGridService;

/// Sits beside a `Camera` and its behaviours, and keeps it within the map. It is deaf while its object is off.
class CameraController : public Component, public IExtraLocationCamera {
public:
    const CameraSettings& Settings() const { return _cameraSettings; }
    Camera& GetCamera() const;
    /// What it is doing; `None` while it rests.
    CameraState State() const;
    bool IsMoving() const { return State() != CameraState::None; }

    /// The area of its extra location, or else that of the town; empty while there is neither.
    Rect MapBounds() const;
    void SetExtraLocationMapBounds(Rect area) override;

    Vec2 Position() const;
    /// The nearest place from which the view stays within its limits; their middle where the view is too large.
    Vec2 TrimPosition(Vec2 position) const;
    void SetTrimmedPosition(Vec2 position);

    float Size() const;
    /// The size to which a zoom leads that is under way, or that a flight has cut short. Whatever else cuts it short
    /// leaves the rest to the `ZoomCameraBehaviour`, so the player never stays with half of one.
    std::optional<float> SizeGoal() const { return _sizeGoal; }
    void SetSizeGoal(float size) { _sizeGoal = size; }
    /// Also brings the view back within its limits.
    void SetOrthographicSize(float size);
    /// The settings' closest size, or more where the pictures would be enlarged on this screen.
    float MinCameraSize() const;
    /// Zoom values run from 0 at the closest to 1 at the farthest.
    float SizeOfZoom(float zoom) const;
    float NormalizedSize() const;
    /// World units for each pixel.
    float ZoomRatio() const;
    /// Whether it is on its way to a place, and a finger may stop it.
    bool IsFlying() const;
    /// The real time at which it last did so.
    double LastFlight() const { return _lastFlight; }
    /// How many pixels a second the whole map runs past after a drag, as it is seen: the glide ends where the map does,
    /// and a zoom stands still somewhere on the screen. It is 0 on a flight, which leads to what may be tapped.
    float GlideSpeed() const;

    /// The camera's centre in the middle of the map; towards an edge it moves out to that side of the view.
    Vec2 GetCameraParalaxFocus() const;

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnChangeCameraState(const ChangeCameraStateSignal& request);
    void FitToWindow();
    void FitSizesToExtraArea();
    void NoteFlight();

    CameraSettings _cameraSettings;
    /// For an extra location with nothing around it: all sizes shrink until the widest view fits in, on any screen.
    bool _fitsExtraArea = false;
    std::optional<CameraSettings> _unfittedSettings;

    Inject<SignalBus> _signals;
    Inject<TilemapGridService> _grid;  // may be missing
    Rect _extraMapArea;
    std::optional<float> _sizeGoal;
    /// What the player has chosen, as a share of the farthest size, and what the window's last change has made of it.
    float _chosenShare = 1;
    float _sizeInWindow = 0;
    /// Of this frame and the one before.
    Rect _view, _formerView;
    float _secondsBetween = 0;
    double _lastFlight = -std::numeric_limits<double>::infinity();
    bool _isForced = false;
    int _requestsHeard = 0;

    RECORD_FRIEND(CameraController);
};
RECORD(CameraController, _cameraSettings, _fitsExtraArea)

/// Realises one `CameraState`. The component is enabled only while that state lasts.
class BaseCameraBehaviour : public Component {
public:
    virtual CameraState RealizeState() const = 0;
    /// Also called while it is on already.
    virtual void Enable(const ChangeCameraStateSignal&) { SetEnabled(true); }
    virtual void Disable() { SetEnabled(false); }

protected:
    void OnCreate() override { SetEnabled(false); }

    CameraController& Controller() const;
    const CameraSettings& Settings() const { return Controller().Settings(); }
    /// Asks for `None`, unforced.
    void LetCameraRest() { _signals->Fire(ChangeCameraStateSignal().SetNoneState()); }

    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
