#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// On the body of a bubble: beside the HUD's columns of buttons it slides along its tail, so that its words can be
/// read. The tail stays where it points, and below the body.
class SlidesIntoView : public Component {
public:
    /// Returns how far to the right, in the world, the town has to move for what is still hidden.
    float Slide();

private:
    void OnLateUpdate() override { Slide(); }
};
RECORD(SlidesIntoView)

}  // namespace Ombrel::Engine
