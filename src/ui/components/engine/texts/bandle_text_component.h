#pragma once

#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {

/// Whether a text is a key: where its slot can translate, never, or always.
enum class LocalizationTextType { Default, ForciblySet, ForciblyLocale };
ENUM_NAMES(LocalizationTextType, Default, ForciblySet, ForciblyLocale)

enum class ContentTextType { Main, Secondary, AdditionalInfo };
ENUM_NAMES(ContentTextType, Main, Secondary, AdditionalInfo)

/// One text slot of a content view. A write for which the slot has no element is skipped.
///
///     { "_key": "price", "_bindLocale": "Price", "_plainText": "Price" }
class BandleTextComponent {
public:
    /// The name by which a view's content asks for this slot.
    const std::string& Key() const { return _key; }

    /// Null for a slot without any element.
    SceneObject* GetViewObject() const;

    void SetText(std::string_view text, LocalizationTextType type = LocalizationTextType::Default);
    LocalizationTextType GetContentTextType() const { return _contentTextType; }
    void SetContentTextType(LocalizationTextType type) { _contentTextType = type; }

    void SetActive(bool isActive);

private:
    Ref<BindLocale> _bindLocale;
    Ref<Label> _plainText;
    std::string _key;
    LocalizationTextType _contentTextType = LocalizationTextType::Default;

    RECORD_FRIEND(BandleTextComponent);
};
RECORD(BandleTextComponent, _bindLocale, _plainText, _key, _contentTextType)

}  // namespace Ombrel::Engine
