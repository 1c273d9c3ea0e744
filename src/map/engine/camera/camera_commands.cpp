/*
 * Both commands steer the camera by firing requests on the signal bus, and the move also listens
 * there to learn when its flight is over.
 */
#include "map/engine/camera/camera_commands.h"

#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "ui/components/engine/hud/hud_controller.h"

namespace Ombrel::Engine {

Task<> MoveCameraToPositionCommand::LaunchAsync() {
    if (_resetsHud) {
        _signals->Fire<CloseAllWindowsSignal>();
        _signals->Fire(SetHudStateSignal{{HudGroup::All}});
    }

    bool isFlying = false;
    // The listeners must stand before the request is fired, or a start signalled during `Fire`
    // would be missed. If no start comes, the flag stays false and the wait has nothing to hold
    // it.
    const Subscription started = _signals->On<CameraStartActionSignal>(
        [&](const auto& action) { isFlying |= action.ActionType == CameraState::MoveToPoint; });
    const Subscription finished = _signals->On<CameraFinishActionSignal>(
        [&](const auto& action) { isFlying &= action.ActionType != CameraState::MoveToPoint; });
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(_worldPosition, false, false, _motionTime));
    co_await Until([&] { return !isFlying; });
}

// The first move is instant, so there is no finish left to wait for.
Task<> GameStartCameraMoveCommand::LaunchAsync() {
    HudController::Ask(*_signals, {HudGroup::All});
    _signals->Fire(ChangeCameraStateSignal().SetMoveToAndZoomToState(_worldPosition, _startZoom, true));
    // The zoom is asked for second, so that it sets out from `_startZoom`.
    _signals->Fire(ChangeCameraStateSignal().SetZoomToBaseState());
    return {};
}

}  // namespace Ombrel::Engine
