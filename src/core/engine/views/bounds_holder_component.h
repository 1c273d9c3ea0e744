#pragma once

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// A box that a template sets for code to read, such as the area in which the camera may move.
class BoundsHolderComponent : public Component {
public:
    Rect Bounds() const { return _bounds; }

private:
    Rect _bounds;

    RECORD_FRIEND(BoundsHolderComponent);
};
RECORD(BoundsHolderComponent, _bounds)

}  // namespace Ombrel::Engine
