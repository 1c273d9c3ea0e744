#pragma once

#include "kit/canvas/canvas_rect.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {

/// A tip on something that stands on the map: above it in the lower half of the screen, below it in the upper half.
/// Near the screen's edge a side with a tail gives way, and its tail stays at the thing.
class UpBottomTooltip : public Component {
public:
    /// Both are keys. An empty header is hidden.
    void Setup(std::string_view header, std::string_view message);
    void SetActive(bool isActive);

private:
    bool IsInLowerHalf() const;
    void KeepOnScreen(SceneObject& side, CanvasRect& tail);

    Ref<SceneObject> _upRect;
    Ref<BindLocale> _headerUp;  // may be missing, as may the other
    Ref<BindLocale> _messadeUp;
    Ref<SceneObject> _bottomRect;
    Ref<BindLocale> _headerBottom;
    Ref<BindLocale> _messadeBottom;
    Ref<CanvasRect> _upTail;  // may be missing, as may the other
    Ref<CanvasRect> _bottomTail;

    RECORD_FRIEND(UpBottomTooltip);
};
RECORD(UpBottomTooltip, _upRect, _headerUp, _messadeUp, _bottomRect, _headerBottom, _messadeBottom, _upTail,
       _bottomTail)

}  // namespace Ombrel::Engine
