/*
 * Shows a figure at a random spot of a rectangle of cells, and hides it again.
 */
#include "units/engine/pieces/field_worker_controller.h"

#include "kit/scene/scene_object.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Engine {

COMPONENT(FieldWorkerController, Enable, Disable, SetRandomPosition)

void FieldWorkerController::Enable() {
    Object().SetActive(true);
    SetRandomPosition();
}

void FieldWorkerController::Disable() { Object().SetActive(false); }

void FieldWorkerController::SetRandomPosition() {
    const float x = _random->Range(minX, maxX);
    const float y = _random->Range(minY, maxY);
    // Turns cells into the slanted view: x = 3 and y = 1 give {2, 2}, and one cell along either
    // axis is half as high as wide.
    Object().SetLocalPosition({x - y, (x + y) / 2});
}

}  // namespace Ombrel::Engine
