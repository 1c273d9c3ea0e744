#pragma once

#include "kit/base/color.h"
#include "kit/canvas/widget.h"

namespace Ombrel::Kit {

/// What pictures and labels have in common, so that one fade or tint serves both.
class TintedWidget : public Widget {
public:
    Color GetColor() const { return _color; }
    void SetColor(Color color) { Change(_color, color); }
    float Alpha() const { return _color.A; }
    void SetAlpha(float alpha) { SetColor(_color.WithAlpha(alpha)); }

    /// Pictures do unless told otherwise, even wholly transparent ones; labels don't.
    bool TakesPointers() const { return _takesPointers; }
    void SetTakesPointers(bool takesPointers) { _takesPointers = takesPointers; }

    bool StopsPointer(Vec2 /*worldPoint*/) const override { return _takesPointers; }

protected:
    explicit TintedWidget(bool takesPointers) : _takesPointers(takesPointers) {}

private:
    Color _color{1, 1, 1, 1};
    bool _takesPointers;

    RECORD_FRIEND(TintedWidget);
};
RECORD(TintedWidget, _color, _takesPointers)

}  // namespace Ombrel::Kit
