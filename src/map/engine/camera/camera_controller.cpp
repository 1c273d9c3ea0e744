/*
 * Turns camera requests into one active behaviour and holds the limits for place and size. A
 * request disables the other behaviours and then enables the wanted one. Size changes made here
 * pass through `SetOrthographicSize`, which trims the position again, because a larger view leaves
 * less room on the map. `_cameraSettings` may be scaled to an extra area, with the unscaled values
 * kept aside.
 */
#include "map/engine/camera/camera_controller.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "map/engine/camera/gesture_camera_behaviours.h"
#include "map/engine/grid/tilemap_grid_service.h"

namespace Ombrel::Engine {
namespace {

// Crossed limits mean that the view is larger than the room for it, so the middle is taken: limits
// 4 and 2 give 3.
float Within(float value, float least, float most) {
    return least > most ? (least + most) / 2 : std::clamp(value, least, most);
}

/// A flight goes on to the present goal, and the others choose one.
bool LeadsToSize(CameraState state) {
    return state == CameraState::MoveToPoint || state == CameraState::SetZoom || state == CameraState::MoveToAndZoomTo;
}

}  // namespace

COMPONENT(CameraController)

// The town opens from as far away as can be. Whoever takes the camera before its opening zoom brings it nearer as well.
void CameraController::OnCreate() {
    if (Size() >= _cameraSettings.MaxCameraSize) _sizeGoal = SizeOfZoom(_cameraSettings.BaseZoomRatio);
}

void CameraController::OnEnable() {
    KeepWhileRunning(
        _signals->On<ChangeCameraStateSignal>([this](const auto& request) { OnChangeCameraState(request); }));

    KeepWhileRunning(GetStage().GetDisplay().Resized.On([this] { FitToWindow(); }));
}

// A large window may show the town from farther away than the player has chosen. A small one then brings it back.
void CameraController::FitToWindow() {
    // This has to be asked before the fitting below changes the size. If the size is still what
    // the last resize left, the older chosen share holds: a share of 0.4 with a maximum of 10 asks
    // for 4 again, even if the last window forced 5.
    const bool isAsWindowLeftIt = Size() == _sizeInWindow;
    if (!isAsWindowLeftIt) _chosenShare = Size() / _cameraSettings.MaxCameraSize;
    FitSizesToExtraArea();
    const float chosen = isAsWindowLeftIt ? _chosenShare * _cameraSettings.MaxCameraSize : Size();
    SetOrthographicSize(std::max(chosen, MinCameraSize()));
    _sizeInWindow = Size();
}

void CameraController::OnChangeCameraState(const ChangeCameraStateSignal& request) {
    // While a forced request holds, only another forced one gets through. A forced `None` lifts
    // the hold.
    if (_isForced && !request.IsForced) return;
    _isForced = request.IsForced && request.State != CameraState::None;
    // A flight to a point keeps the goal for the size. Other requests clear it, so it is copied
    // first and can still be handed to the zoom behaviour below.
    const std::optional<float> goal = _sizeGoal;
    if (request.State != CameraState::MoveToPoint) _sizeGoal.reset();

    // Whoever hears that an action was cut short may ask for the next at once. That request is the later one and holds.
    const int number = ++_requestsHeard;
    BaseCameraBehaviour* wanted = nullptr;
    for (BaseCameraBehaviour* behaviour : Object().GetAll<BaseCameraBehaviour>()) {
        if (behaviour->RealizeState() == request.State)
            wanted = behaviour;
        else
            behaviour->Disable();
        // `Disable` led to a newer request, which has been handled in full by now. Going on would
        // undo it.
        if (number != _requestsHeard) return;
    }
    auto* zoom = Object().Get<ZoomCameraBehaviour>();
    if (goal && zoom && !LeadsToSize(request.State)) zoom->SettleAt(*goal);
    if (wanted) wanted->Enable(request);
    // A short flight may be over before the frame is.
    NoteFlight();
}

void CameraController::NoteFlight() {
    if (IsFlying()) _lastFlight = FrameLoop::Current().RealTime();
}

Camera& CameraController::GetCamera() const { return Object().GetOrAdd<Camera>(); }

CameraState CameraController::State() const {
    for (const BaseCameraBehaviour* behaviour : Object().GetAll<BaseCameraBehaviour>())
        if (behaviour->IsEnabled()) return behaviour->RealizeState();
    return CameraState::None;
}

// ---- The place

Rect CameraController::MapBounds() const {
    // An extra area takes precedence over the grid. Until the grid is initialized the bounds are
    // empty, and `TrimPosition` then lets every position pass.
    if (_extraMapArea != Rect{}) return _extraMapArea;
    return _grid.TryGet() && _grid->IsInitialized() ? _grid->GameArea() : Rect{};
}

void CameraController::SetExtraLocationMapBounds(Rect area) {
    _extraMapArea = area;
    FitSizesToExtraArea();
    SetTrimmedPosition(Position());
}

void CameraController::FitSizesToExtraArea() {
    if (!_fitsExtraArea || _extraMapArea.IsEmpty()) return;
    // Saved once, so that repeated fits scale the original sizes and not those already scaled.
    if (!_unfittedSettings) _unfittedSettings = _cameraSettings;
    const Vec2 room = _extraMapArea.Size() / GetCamera().View().Size();
    // The size times the tighter ratio is the half height at which the view just fills the area.
    // At size 5 with ratio 1.5 that is 7.5, and with an elastic maximum of 10 all four sizes
    // shrink to 0.75. Sizes never grow beyond the originals.
    const float scale = std::min(1.f, Size() * std::min(room.X, room.Y) / _unfittedSettings->MaxElasticCameraSize);
    // Taken before the loop changes the maximum that it is measured against.
    const float shareOfLargest = Size() / _cameraSettings.MaxCameraSize;
    for (const auto size : {&CameraSettings::MinElasticCameraSize, &CameraSettings::MinCameraSize,
                            &CameraSettings::MaxCameraSize, &CameraSettings::MaxElasticCameraSize})
        _cameraSettings.*size = (*_unfittedSettings).*size * scale;
    // The zoom stays what it was, so that a place at the edge can be put into view right away.
    SetOrthographicSize(std::min(shareOfLargest, 1.f) * _cameraSettings.MaxCameraSize);
}

Vec2 CameraController::Position() const { return Object().WorldPosition(); }

Vec2 CameraController::TrimPosition(Vec2 position) const {
    const Rect map = MapBounds();
    if (map.IsEmpty()) return position;

    const CameraSettings& settings = _cameraSettings;
    const Vec2 half = GetCamera().View().Size() / 2;
    // Half a view is kept from each edge: a map from 0 to 20 and a view 8 wide allow 4 to 16.
    // Offsets are in world units, while margins are in pixels and are converted by `ZoomRatio`.
    const Vec2 least = map.Min + half +
                       Vec2{settings.OffsetMoveCameraOutBorderLeftX, settings.OffsetMoveCameraOutBorderDownY} +
                       Vec2{settings.CameraMarginLeft, settings.CameraMarginDown} * ZoomRatio();
    const Vec2 most = map.Max - half +
                      Vec2{settings.OffsetMoveCameraOutBorderRightX, settings.OffsetMoveCameraOutBorderUpY} +
                      Vec2{settings.CameraMarginRight, settings.CameraMarginUp} * ZoomRatio();
    return {Within(position.X, least.X, most.X), Within(position.Y, least.Y, most.Y)};
}

void CameraController::SetTrimmedPosition(Vec2 position) { Object().SetWorldPosition(TrimPosition(position)); }

Vec2 CameraController::GetCameraParalaxFocus() const {
    const Rect map = MapBounds();
    if (map.IsEmpty()) return Position();
    // The focus runs ahead of the camera, away from the map's centre. On a map from 0 to 20 with a
    // view 8 wide, a camera at 15 gives 15 + 5 / 20 * 8 / 2 = 16.
    return Position() + (Position() - map.Centre()) / map.Size() * GetCamera().View().Size() / 2;
}

// ---- The size

float CameraController::Size() const { return GetCamera().HalfHeight(); }

void CameraController::SetOrthographicSize(float size) {
    GetCamera().SetHalfHeight(size);
    SetTrimmedPosition(Position());
}

float CameraController::MinCameraSize() const {
    // Even the finest screen keeps some room to zoom in.
    constexpr float LargestShareOfFarthest = 0.65f;
    if (_cameraSettings.SharpPixelsPerUnit <= 0) return _cameraSettings.MinCameraSize;
    // The half height at which a unit covers that many pixels: 1000 pixels at 100 per unit give 5.
    // With a maximum of 6, the cap below lowers this to 3.9.
    const float sharp = GetCamera().PixelSize().Y / 2 / _cameraSettings.SharpPixelsPerUnit;
    return std::max(_cameraSettings.MinCameraSize,
                    std::min(sharp, _cameraSettings.MaxCameraSize * LargestShareOfFarthest));
}

float CameraController::SizeOfZoom(float zoom) const {
    return Lerp(MinCameraSize(), _cameraSettings.MaxCameraSize, std::clamp(zoom, 0.f, 1.f));
}

// The inverse of `SizeOfZoom`, but not clamped: sizes beyond the limits give values below 0 or
// above 1.
float CameraController::NormalizedSize() const {
    return (Size() - MinCameraSize()) / (_cameraSettings.MaxCameraSize - MinCameraSize());
}

// World units per pixel: a half height of 5 on 1000 pixels gives 0.01.
float CameraController::ZoomRatio() const { return 2 * Size() / GetCamera().PixelSize().Y; }

void CameraController::OnLateUpdate() {
    // Keeps the last two views and the time between them for `GlideSpeed`.
    _formerView = std::exchange(_view, GetCamera().View());
    _secondsBetween = FrameLoop::Current().RealDeltaTime();
    NoteFlight();
}

bool CameraController::IsFlying() const {
    const CameraState state = State();
    return !_isForced && (state == CameraState::MoveToPoint || state == CameraState::MoveToAndZoomTo);
}

float CameraController::GlideSpeed() const {
    if (State() != CameraState::Move || _formerView.IsEmpty() || _secondsBetween <= 0) return 0;
    // Only movement that both corners share counts as gliding. Shifts of 0.3 and 0.1 give 0.1,
    // while a pure zoom moves the corners in opposite directions and gives 0.
    const auto least = [](float one, float other) {
        return one * other > 0 ? std::min(std::abs(one), std::abs(other)) : 0;
    };
    const Vec2 low = _view.Min - _formerView.Min, high = _view.Max - _formerView.Max;
    // The result is in pixels per second: 0.1 units at 0.01 units per pixel in 0.02 seconds make
    // 500.
    return Vec2{least(low.X, high.X), least(low.Y, high.Y)}.Length() / ZoomRatio() / _secondsBetween;
}

CameraController& BaseCameraBehaviour::Controller() const { return *Ref(Object().Get<CameraController>()); }

}  // namespace Ombrel::Engine
