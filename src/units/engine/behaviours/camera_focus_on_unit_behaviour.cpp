/*
 * Picks one of three ways to bring the camera to the unit, by how far the town has loaded when the
 * behaviour is attached. During start-up or loading it waits for a signal and then queues the
 * opening move; in a finished town it waits for Begin and queues a flight. `_waiting` holds the
 * pending subscriptions, and clearing it calls off whatever has not happened yet.
 */
#include "units/engine/behaviours/camera_focus_on_unit_behaviour.h"

#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/camera/camera_commands.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/input/town_editing.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/locations/location_friend_choose_controller.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {

UNIT_BEHAVIOUR(CameraFocusOnUnitBehaviour, "CameraFocus", Both)

void CameraFocusOnUnitBehaviour::Init() {
    // Subscribes through `_signals` directly, as the base's On ignores signals until the record
    // has come. It also lets `_waiting` drop all the listeners together.
    if (!_locations->IsInitialised()) {
        _waiting += _signals->On<OnLoadingScreenClosedSignal>([this] { PlaceCamera(); });
        _waiting += _signals->On<LocationScreenCompleteSignal>([this] { QueueGameStartMove(); });
        // Any request for the camera made meanwhile cancels both the placing and the opening move.
        _waiting += _signals->On<ChangeCameraStateSignal>([this] { _waiting.Clear(); });
    } else if (_locations->LoadingState() != LoadingStatus::Done) {
        _waiting += _signals->On<LocationLoadedSignal>([this] { QueueGameStartMove(); });
    } else {
        // Only noted here, as Init runs before the unit has a record and the flight belongs to
        // Begin.
        _comesLater = true;
    }
}

// Whoever rearranges the town has the unit before his eyes.
void CameraFocusOnUnitBehaviour::Begin() {
    if (_comesLater && !_editing->IsUnderWay()) Tasks().Start(FlyToUnit());
}

Task<> CameraFocusOnUnitBehaviour::FlyToUnit() {
    // A new unit gets its place and its looks after its behaviours.
    co_await NextFrame();
    // The centre is calculated after the wait, so the flight goes to where the unit stands by
    // then.
    _signals->Fire(RegisterCommandSignal{
        std::make_shared<MoveCameraToPositionCommand>(Unit().CalculateUnitVisualCenter(), std::nullopt, true)});
}

// The town shows through the fading screen already. Without a request, which would take the opening zoom from whoever
// asks for the camera meanwhile.
void CameraFocusOnUnitBehaviour::PlaceCamera() {
    // Without a current camera nothing is placed, while the opening move stays pending.
    if (CameraController* camera = _cameras->CurrentCameraController()) camera->SetTrimmedPosition(OpeningPoint());
}

void CameraFocusOnUnitBehaviour::QueueGameStartMove() {
    constexpr float FarthestZoom = 1;
    // Cleared first, so that no later signal can queue the move a second time.
    _waiting.Clear();
    _signals->Fire(RegisterCommandSignal{std::make_shared<GameStartCameraMoveCommand>(OpeningPoint(), FarthestZoom)});
}

// Falls back to this unit when there is no host, no wish to look at a building, or no such
// building. The offset applies only then: a middle at (10, 4) with an offset of (2, -1) gives (12,
// 3).
Vec2 CameraFocusOnUnitBehaviour::OpeningPoint() const {
    const std::shared_ptr<FriendItemData>& host = _visit->GetFriendItemData();
    const UnitController* goal = host && !host->LookAt.empty() ? _units->GetFirstUnitById(host->LookAt) : nullptr;
    return goal ? goal->CalculateUnitVisualCenter() : Unit().CalculateUnitVisualCenter() + Settings().OpeningOffset;
}

}  // namespace Ombrel::Engine
