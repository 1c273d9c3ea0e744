#pragma once

#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

class AmbientRandom;

/// A figure that works somewhere on a field.
class FieldWorkerController : public Component {
public:
    /// Shows it at a new place.
    void Enable();
    void Disable();
    void SetRandomPosition();

private:
    /// In cells, from the field's origin.
    float minX = 0;
    float maxX = 0;
    float minY = 0;
    float maxY = 0;
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(FieldWorkerController);
};
RECORD(FieldWorkerController, minX, maxX, minY, maxY)

}  // namespace Ombrel::Engine
