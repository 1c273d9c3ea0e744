#pragma once

#include "kit/base/color.h"
#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// Gives the sprites on and below its object an outline that breathes: it narrows to nothing and comes back.
class AnimateOutliner : public Component {
private:
    void OnStart() override;

    /// The seconds of one way.
    float duration = 0.5f;
    Color _color{1, 1, 1, 1};
    /// In world units.
    float _width = 0.05f;

    RECORD_FRIEND(AnimateOutliner);
};
RECORD(AnimateOutliner, duration, _color, _width)

}  // namespace Ombrel::Engine
