#pragma once

#include "kit/base/records/record.h"
#include "kit/canvas/pointer/pointer_area.h"

namespace Ombrel::Kit {
class CanvasRect;
class ScrollView;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

enum class ScrollDirection { Horizontal, Vertical };
ENUM_NAMES(ScrollDirection, Horizontal, Vertical)

/// Lets a list scroll only while its content does not fit. Put it on the content.
class ScrollActivationHelper : public Component {
private:
    void OnStart() override;
    void CheckScroll();
    void UpdateScroll();

    Ref<ScrollView> scrollRect;
    ScrollDirection direction = ScrollDirection::Horizontal;
    Ref<CanvasRect> viewport;
    Ref<PointerArea> contentTouchMask;

    bool isScrollActive = false;

    RECORD_FRIEND(ScrollActivationHelper);
};
RECORD(ScrollActivationHelper, scrollRect, direction, viewport, contentTouchMask)

}  // namespace Ombrel::Engine
