/*
 * Marks a point on the map as open with a cloud and answers taps on the point or its cloud through
 * the same OnClick. Whether the point is open decides both which window appears and where the
 * camera goes.
 */
#include "buildings/engine/landmarks/base_point_of_interesting_behaviour.h"

#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/window_signals.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {
namespace {

/// The camera looks past the point, which then stands beside its window.
constexpr Vec2 Offset{-3, 2};
constexpr float Zoom = 0.08f;

}  // namespace

void BasePointOfInterestingBehaviour::SetInteractable(bool isInteractable) {
    const bool wasOpen = std::exchange(_isOpen, isInteractable);
    // Only the change from closed to open brings up the cloud, so repeated calls with true do not
    // request it again.
    if (isInteractable && !wasOpen) Tasks().Start(ShowCloudAsync("PointOfInterestingCloudOpen"));
}

Task<> BasePointOfInterestingBehaviour::ShowCloudAsync(std::string key) {
    if (const Ref cloud = co_await GetCloudAsync(std::move(key), [this] { OnClick(); })) cloud->Enable();
}

void BasePointOfInterestingBehaviour::OnClick() {
    if (_isOpen) {
        const auto params = std::make_shared<PointOfInterestingWindowParams>();
        params->BasePointOfInterestingBehaviour = this;
        params->WindowBehaviourType = TypeOf<CloseOtherWindowBehaviour>();
        _signals->Fire(OpenWindowSignal{PointOfInterestingWindowParams::WindowName, params});
    } else {
        _signals->Fire(OpenWindowSignal{"PointOfInterestingTipWindow"});
    }

    // An open point at 10, 10 sends the camera towards 7, 12, and a closed one towards 10, 12,
    // without the shift to the side. The way through the cell snaps the target to the grid.
    const Vec2Int cell = _grid->WorldToCell(Unit().Object().WorldPosition() + Vec2{_isOpen ? Offset.X : 0, Offset.Y});
    _signals->Fire(ChangeCameraStateSignal().SetMoveToAndZoomToState(_grid->CellToWorld(cell), Zoom));
}

}  // namespace Ombrel::Engine
