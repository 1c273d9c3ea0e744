/*
 * Turns a count into styled text beside an icon, or swaps both for a zero object; the longer
 * `Initialize` picks the look, then hands the text to the shorter one.
 */
#include "ui/components/engine/cells/icon_count_field.h"

#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(IconCountField)

void IconCountField::Initialize(SpriteRef icon, int count, bool tint, std::string_view prefix, std::string_view suffix,
                                bool isCurrencyBucks) {
    if (_zeroObj && count == 0) return ShowZero(true);
    ShowZero(false);
    // Must follow `ShowZero`, which has just switched the icon on whether or not there is a
    // sprite.
    _icon->Object().SetActive(icon != nullptr);

    const std::string& material = tint ? _tintMaterialPreset : _defaultMaterialPreset;
    if (!material.empty()) _count->SetMaterial(material);
    // `isCurrencyBucks` matters only together with `tint`.
    _count->SetColor(!tint ? _defaultColor : isCurrencyBucks ? _tintColorBucks : _tintColor);
    Initialize(std::move(icon), Format("{0}{1}{2}", prefix, ConvertToCashForm(count), suffix));
}

void IconCountField::Initialize(SpriteRef icon, std::string_view text) {
    if (icon) _icon->SetSprite(std::move(icon));
    _count->SetText(text);
    // Comes last, since a new text can change the width.
    LayoutRule::ApplyNow(Object());
}

void IconCountField::ShowZero(bool isZero) {
    if (_zeroObj) _zeroObj->SetActive(isZero);
    _icon->Object().SetActive(!isZero);
    _count->Object().SetActive(!isZero);
}

}  // namespace Ombrel::Engine
