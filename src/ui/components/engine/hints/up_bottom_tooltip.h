#pragma once

#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {

/// A tip on something that stands on the map: above it in the lower half of the screen, below it in the upper half.
class UpBottomTooltip : public Component {
public:
    /// Both are keys. An empty header is hidden.
    void Setup(std::string_view header, std::string_view message);
    void SetActive(bool isActive);

private:
    bool IsInLowerHalf() const;

    Ref<SceneObject> _upRect;
    Ref<BindLocale> _headerUp;  // may be missing, as may the other
    Ref<BindLocale> _messadeUp;
    Ref<SceneObject> _bottomRect;
    Ref<BindLocale> _headerBottom;
    Ref<BindLocale> _messadeBottom;

    RECORD_FRIEND(UpBottomTooltip);
};
RECORD(UpBottomTooltip, _upRect, _headerUp, _messadeUp, _bottomRect, _headerBottom, _messadeBottom)

}  // namespace Ombrel::Engine
