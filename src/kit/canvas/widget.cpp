/*
 * Looks up the object's rectangle and remembers it for later calls.
 */
#include "kit/canvas/widget.h"

namespace Ombrel::Kit {

CanvasRect& Widget::OwnRect() const {
    if (_rect) return *_rect;
    CanvasRect& rect = Object().GetOrAdd<CanvasRect>();
    _rect = &rect;
    return rect;
}

}  // namespace Ombrel::Kit
