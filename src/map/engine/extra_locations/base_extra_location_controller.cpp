/*
 * Moves the given camera beside the view and hands it the view's bounds; until a camera is taken,
 * `SetLayers` changes nothing.
 */
#include "map/engine/extra_locations/base_extra_location_controller.h"

#include "kit/scene/world/camera.h"

namespace Ombrel::Engine {

void ExtraLocationView::SetLayers(SceneObject& object) const {
    if (_renderCamera) object.SetLayer(_renderCamera->Object().Layer());
}

void ExtraLocationView::TakeCamera(Camera& renderCamera) {
    _renderCamera = renderCamera;
    renderCamera.Object().SetParent(*Object().Parent(), Keeping::WorldPlace);
    // Without bounds, or without the limiting component, the camera only moves.
    if (auto* limited = renderCamera.Object().Get<IExtraLocationCamera>(); limited && _bounds)
        limited->SetExtraLocationMapBounds(_bounds->Bounds());
}

}  // namespace Ombrel::Engine
