/*
 * Writes the stored record of each panel into its labels when the panel is shown. Keys go through
 * Localize, finished texts through SetText.
 */
#include "ui/components/game/hints/hint_components.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(TextHintComponent)
COMPONENT(HorizontalTextHintComponent)
COMPONENT(ImageTextHintComponent)
COMPONENT(TimerTextHintComponent)

void TextHintComponent::Fill(const Params& params) {
    _titleText->Localize(params.TitleText);
    _hintText->Localize(params.HintText);
}

void ImageTextHintComponent::Fill(const Params& params) {
    _titleText->Localize(params.TitleText);
    _countText->SetText(params.CountText);
    // The picture comes from the template's own field, not from the record.
    _image->SetSprite(_iconCitizen);
}

void TimerTextHintComponent::Fill(const Params& params) {
    _titleText->Localize(params.TitleText);
    _hintText->Localize(params.HintText);
    // Converted once per fill, from whole seconds.
    _timerText->SetText(_timeConvertUtil.SecondsToStringLocalized(params.Time));
}

}  // namespace Ombrel::Tuppet
