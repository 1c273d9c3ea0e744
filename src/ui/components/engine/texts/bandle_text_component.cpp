/*
 * Routes a text to the translated label or the plain one, depending on its type and on which of
 * them the slot has.
 */
#include "ui/components/engine/texts/bandle_text_component.h"

namespace Ombrel::Engine {

SceneObject* BandleTextComponent::GetViewObject() const {
    if (_bindLocale) return &_bindLocale->Object();
    return _plainText ? &_plainText->Object() : nullptr;
}

void BandleTextComponent::SetText(std::string_view text, LocalizationTextType type) {
    using enum LocalizationTextType;
    _contentTextType = type;
    // With both elements present, a `Default` text is taken as a key and the plain label is not
    // written.
    if (_bindLocale && (type == Default || type == ForciblyLocale)) return _bindLocale->Localize(text);
    if (_plainText && (type == Default || type == ForciblySet)) _plainText->SetText(text);
}

void BandleTextComponent::SetActive(bool isActive) {
    if (SceneObject* object = _plainText ? &_plainText->Object() : GetViewObject()) object->SetActive(isActive);
}

}  // namespace Ombrel::Engine
