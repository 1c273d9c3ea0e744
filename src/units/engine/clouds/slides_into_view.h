#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// On the body of a bubble: at the edge of the screen it slides along its tail, so that its words can be read. The tail
/// stays where it points, and below the body.
class SlidesIntoView : public Component {
    void OnLateUpdate() override;
};
RECORD(SlidesIntoView)

}  // namespace Ombrel::Engine
