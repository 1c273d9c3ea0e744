/*
 * Moves the camera for a step and waits for it to arrive. MoveCameraCommand holds the whole
 * course, and its subclasses supply only the target, which is asked for once the locations are
 * initialised.
 */
#include "tutorial_steps/engine/camera_steps.h"

#include "core/engine/signals/camera_signals.h"
#include "kit/base/tasks/waits.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {
namespace {

constexpr double LongestWait = 10;

}  // namespace

REGISTER_TYPE(ICommand, CameraMoveToPositionCommand, "CameraMoveToPositionCommand")
REGISTER_TYPE(ICommand, CameraFocusOnUnitCommand, "CameraFocusOnUnit")

Task<int> MoveCameraCommand::RunAsync() {
    if (!co_await Until([this] { return _locations->IsInitialised(); }, LongestWait))
        throw std::runtime_error("Stuck while waiting for location manager to initialize");

    const Vec2 target = CalculatePosition();
    const auto duration = Setting("duration") ? std::optional(Required<float>("duration")) : std::nullopt;
    // Subscribed before the signal is fired, as an instant move may finish during that call. The
    // |= keeps a later signal of another action from undoing the completion.
    _subscriptions += _signals->On<CameraFinishActionSignal>(
        [this](auto& action) { isCompleted |= action.ActionType == CameraState::MoveToPoint; });
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(target, _instantly, true, duration));

    // When this wait is skipped, the step returns at once and its subscription is dropped with it.
    if (config && Optional("await", true))
        co_await CompletionAsync(LongestWait, "Stuck while waiting for camera command to complete");
    co_return SuccessExit();
}

Vec2 CameraMoveToPositionCommand::CalculatePosition() const {
    if (const std::optional<Vec2> position = PositionSetting("position")) return *position;
    throw std::runtime_error("CameraMoveToPositionCommand: Error! Can't parse params");
}

void CameraFocusOnUnitCommand::Configure() {
    MoveCameraCommand::Configure();
    _unitInstanceId = Optional("instanceId", 0);
    // Tested first because the id is optional, but one that is given has to be a text.
    if (Setting("unitId")) _unitId = RequiredText("unitId");
}

Vec2 CameraFocusOnUnitCommand::CalculatePosition() const {
    return _units->FindUnitForTutor(_unitInstanceId, _unitId).CalculateUnitVisualCenter();
}

}  // namespace Ombrel::Engine
