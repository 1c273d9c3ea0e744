#pragma once

#include "kit/canvas/image.h"
#include "kit/canvas/label.h"

namespace Ombrel::Engine {

/// An icon with a number, such as a price. It is laid out within the call that fills it.
class IconCountField : public Component {
public:
    /// A field that has a zero object shows only that for a count of 0. Without a sprite the icon is hidden.
    void Initialize(SpriteRef icon, int count, bool tint = false, std::string_view prefix = {},
                    std::string_view suffix = {}, bool isCurrencyBucks = false);

    /// Without a sprite the icon stays as it is.
    void Initialize(SpriteRef icon, std::string_view text);

private:
    void ShowZero(bool isZero);

    Ref<Image> _icon;
    Ref<Label> _count;
    Ref<SceneObject> _zeroObj;
    Color _defaultColor{1, 1, 1, 1};
    Color _tintColor{1, 1, 1, 1};
    Color _tintColorBucks{1, 1, 1, 1};
    std::string _defaultMaterialPreset;  // empty leaves the label's material alone
    std::string _tintMaterialPreset;

    RECORD_FRIEND(IconCountField);
};
RECORD(IconCountField, _icon, _count, _zeroObj, _defaultColor, _tintColor, _tintColorBucks, _defaultMaterialPreset,
       _tintMaterialPreset)

}  // namespace Ombrel::Engine
