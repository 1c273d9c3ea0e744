#include "map/engine/input/input_controller_base.h"

#include "core/engine/game_manager.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/input/input_gate.h"
#include "map/engine/input/input_handler.h"

namespace Ombrel::Engine {

void InputControllerBase::OnCreate() {
    Keep(_signals->On<GameStartedSignal>([this] {
        if (!std::exchange(_hasGameStarted, true)) Keep(FrameLoop::Current().On(Phase::Input, [this] { ReadFrame(); }));
    }));
    Keep(_input->Map.Pointer.On([this](const PointerEvent& event) {
        if (event.IsCancelled) _clickDeadline = 0;
    }));
}

// One frame may hold the end of one gesture and the whole of the next.
void InputControllerBase::ReadFrame() {
    std::vector<Press> all;
    std::ranges::copy_if(_input->Presses(), std::back_inserter(all),
                         [this](const Press& press) { return IsOwn(press); });
    const auto haveEnded = [](Presses some) { return std::ranges::all_of(some, &Press::EndedThisFrame); };

    Presses presses = all;
    const Presses older(presses.begin(), std::ranges::find_if(presses, &Press::BeganThisFrame));
    if (haveEnded(older)) {
        if (_hasModel) Advance(older);
        presses = presses.subspan(older.size());
    }
    Advance(presses);
    if (_hasModel && haveEnded(presses)) Advance(presses);
}

void InputControllerBase::Advance(Presses presses) {
    if (presses.empty() || (!_hasModel && _model->InputState != InputState::Wait)) return;
    Step(presses);
    _hasModel = _model->InputState != InputState::Wait;
}

void InputControllerBase::GoToWait() {
    _model->InputState = InputState::Wait;
    _model->LastMouseDownInputHandler = nullptr;
    _model->DragDelta = _model->DragFrameDelta = {};
}

// ---- Presses

// An error of a handler must not leave the input half-way between two states.
template <class Handler>
void InputControllerBase::Tell(void (Handler::*news)()) {
    try {
        if (auto* handler = dynamic_cast<Handler*>(_model->LastMouseDownInputHandler.Get())) (handler->*news)();
    } catch (...) {
        Log::Exception("Something on the map failed to answer a press", std::current_exception());
    }
}

bool InputControllerBase::AcceptPress(const Press& press) {
    _model->InputState = InputState::TouchDown;
    _model->StartTouchPosition = _model->TouchPosition = press.BeganThisFrame ? press.Start : press.Position;
    _model->LastMouseDownInputHandler = InputHandlerAt(GetStage().GetScenery(), _model->TouchPosition);
    _meansAnother = MeansAnother();
    if (!IsValid()) {
        GoToWait();
        return false;
    }
    Tell(&ITouchable::OnTouchDown);
    // A thumb that has rested there while another finger was busy taps nothing.
    _clickDeadline = press.BeganThisFrame ? FrameLoop::Current().RealTime() + _clickTimout : 0;
    return true;
}

void InputControllerBase::FinishPress() {
    _model->InputState = InputState::TouchFinish;
    ClickOrEndHold();
    Announce<TouchFinishSignal>();
    GoToWait();
}

void InputControllerBase::ClickOrEndHold() {
    if (!IsQuickPress()) return Announce<HoldFinishSignal>();
    if (_meansAnother) return;
    // A copy, as the tap may begin something that changes the model.
    const Ref handler = _model->LastMouseDownInputHandler;
    if (CanvasPointers* pointers = _pointers.TryGet(); pointers && handler)
        pointers->RememberTap(_model->TouchPosition, handler->Object());
    const Subscription opening = _signals->On<OpenWindowSignal>([this] { StayForWindow(); });
    TellOfClick(*_signals, {_model->TouchPosition, _model->GameState}, handler);
}

// Slow frames must not turn a tap into a hold.
bool InputControllerBase::IsQuickPress() const { return FrameLoop::Current().EarliestInput() < _clickDeadline; }

bool InputControllerBase::MeansAnother() {
    // What lies on a gliding map is gone before a finger can mean it.
    const CameraController* camera = CameraOfMap();
    if (camera && camera->GlideSpeed() > _fastestToClick * GetStage().GetDisplay().DotsPerInch()) return true;

    CanvasPointers* pointers = _pointers.TryGet();
    const auto onMap = [this](Vec2 point) -> const SceneObject* {
        const Component* handler = InputHandlerAt(GetStage().GetScenery(), point);
        return handler ? &handler->Object() : nullptr;
    };
    const double lastFlight = camera ? camera->LastFlight() : -std::numeric_limits<double>::infinity();
    if (!pointers || !pointers->MeansAnother(_model->TouchPosition, onMap, lastFlight)) return false;

    // What a tap has sent there, while the town is rearranged, is what the finger moves on.
    if (IsRearranging(_model->GameState)) return true;
    // A finger that stays down lifts what it has tapped, and not what has come there.
    const SceneObject* tapped = pointers->LastTapped(_model->TouchPosition);
    if (auto* handler = tapped ? dynamic_cast<Component*>(tapped->Get<IInputHandler>()) : nullptr)
        _model->LastMouseDownInputHandler = handler;
    return true;
}

const CameraController* InputControllerBase::CameraOfMap() const {
    const Camera* camera = GetStage().GetScenery().MainCamera();
    return camera ? camera->Object().Get<CameraController>() : nullptr;
}

bool InputControllerBase::IsValid() const {
    return _gate->IsValid(_model->InputState, dynamic_cast<IInputHandler*>(_model->LastMouseDownInputHandler.Get()));
}

bool InputControllerBase::LeavesFlightAlone() const {
    const CameraController* camera = CameraOfMap();
    return _meansAnother && camera && camera->IsFlying();
}

// One that belongs to the tap before does not close what that has opened.
void InputControllerBase::AnnouncePress() {
    if (!LeavesFlightAlone()) Announce<TouchStartSignal>();
}

void InputControllerBase::StopCameraForPress() {
    if (!LeavesFlightAlone()) StopCamera();
}

// What a tap opens belongs to what lies under the finger, so it also ends a flight that heeds no finger.
void InputControllerBase::StayForWindow() {
    const CameraController* camera = CameraOfMap();
    const IGameManager* game = _gameManager.TryGet();
    if (!camera || !camera->IsMoving() || camera->IsFlying() || (game && game->IsTutorialState())) return;
    _signals->FireGuarded(ChangeCameraStateSignal().SetForcedNoneState());
}

void InputControllerBase::StopCamera() { _signals->FireGuarded(ChangeCameraStateSignal().SetNoneState()); }

float InputControllerBase::InchesFromPressPoint(Vec2 pixel) const {
    return (pixel - _model->StartTouchPosition).Length() / GetStage().GetDisplay().DotsPerInch();
}

bool InputControllerBase::HasLeftPressPoint(const Press& press) const {
    const float least = LeavesFlightAlone() ? _distanceToStopClick : _distanceToStartDrag;
    return InchesFromPressPoint(press.Position) > least;
}

// ---- Drags

void InputControllerBase::AnnounceDrag(Vec2 position, Vec2 frameDelta) {
    _model->InputState = InputState::DragStart;
    _model->TouchPosition = position;
    _model->DragDelta = position - _model->StartTouchPosition;
    _model->DragFrameDelta = frameDelta;
    Announce<DragStartSignal>();
    _signals->FireGuarded(ChangeCameraStateSignal().SetMoveState());
}

void InputControllerBase::StartDrag() {
    Tell(&IDragable::OnStartDrag);
    _model->InputState = InputState::Drag;
}

void InputControllerBase::ContinueDrag(Vec2 position) {
    _model->DragFrameDelta = position - std::exchange(_model->TouchPosition, position);
    _model->DragDelta = position - _model->StartTouchPosition;
    Tell(&IDragable::OnDrag);
    if (InchesFromPressPoint(position) >= _distanceToStopClick) Announce<HoldFinishSignal>();
}

void InputControllerBase::FinishDrag(bool hasLetGo) {
    _model->InputState = InputState::DragFinish;
    _model->DragDelta = _model->DragFrameDelta = {};
    Announce<DragFinishSignal>();
    Announce<TouchFinishSignal>();
    Tell(&IDragable::OnFinishDrag);
    if (InchesFromPressPoint(_model->TouchPosition) < _distanceToStopClick) {
        // A tap that has slipped throws no map, or the next thing in a quick row would lie elsewhere.
        if (hasLetGo && IsQuickPress()) StopCamera();
        hasLetGo ? ClickOrEndHold() : Announce<HoldFinishSignal>();
    }
    GoToWait();
}

// ---- Zooms, and presses on the interface

void InputControllerBase::StartZoom() {
    // The finger that is lifted last may still be where it came down, and has tapped nothing there.
    _clickDeadline = 0;
    _model->InputState = InputState::Zoom;
    _model->ZoomDelta = 0;
    _signals->FireGuarded(ChangeCameraStateSignal().SetZoomState());
    _signals->FireGuarded<TwoFingersDragStartSignal>();
}

void InputControllerBase::StartUiTouch(const Press& press) {
    _model->InputState = InputState::UiTouch;
    _model->TouchPosition = press.Position;
    Announce<UITouchStartSignal>();
}

void InputControllerBase::ContinueUiTouch(const Press& press, bool isOver) {
    _model->TouchPosition = press.Position;
    if (!isOver) return;
    Announce<UITouchFinishSignal>();
    GoToWait();
}

}  // namespace Ombrel::Engine
