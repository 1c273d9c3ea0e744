#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/component.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {

/// Nudges the content of a horizontal list that has just been filled, and lets its scroll view pull it back. Its object
/// needs a `LayoutGroup`.
class HorizontalScrollContentBumpComponent : public Component {
public:
    void Bump(std::function<void()> onComplete = {});

private:
    float _offsetAfterCreateContentX = 15;  // the nudge is the screen's width divided by this
    float _offsetAfterCreateContentTime = 0.1f;
    float _beginSpacing = 19;
    float _endSpacing = 17;
    Tween _tweener;

    RECORD_FRIEND(HorizontalScrollContentBumpComponent);
};
RECORD(HorizontalScrollContentBumpComponent, _offsetAfterCreateContentX, _offsetAfterCreateContentTime, _beginSpacing,
       _endSpacing)

}  // namespace Ombrel::Engine
