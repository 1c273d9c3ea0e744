/*
 * Defines hint panels that differ in what they show besides a title: a text, a number with a
 * picture, or a time. Each pairs a record with a component. OpenAsync copies a matching record
 * into the component, and Fill receives that copy once the panel is switched on, just before it
 * pops in.
 */
#pragma once

#include "core/engine/time/time_convert_util.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/hints/base_hint_component.h"

namespace Ombrel::Tuppet {

struct TextHintParams : BaseHintComponent::ParamsBase {
    std::string HintText;  ///< a key

    std::string ToString() const { return Format("[TitleText: {0}, HintText: {1}]", TitleText, HintText); }
};

class TextHintComponent : public TypedHintComponent<TextHintParams> {
protected:
    void Fill(const Params& params) override;

    // Protected, since the horizontal variant fills it too.
    Ref<BindLocale> _hintText;

private:
    Ref<BindLocale> _titleText;

    RECORD_FRIEND(TextHintComponent);
};
// Names BaseHintComponent as its base, skipping the template between them, which has no recorded
// fields.
RECORD_DERIVED(TextHintComponent, BaseHintComponent, _titleText, _hintText)

/// Leaves the title as its template has it.
class HorizontalTextHintComponent : public TextHintComponent {
    // Replaces the parent's Fill without calling it, so a TitleText in the record has no effect
    // here.
    void Fill(const Params& params) override { _hintText->Localize(params.HintText); }
};
RECORD_DERIVED(HorizontalTextHintComponent, TextHintComponent)

struct ImageTextHintParams : BaseHintComponent::ParamsBase {
    std::string CountText;  ///< shown as it is
};

/// A number of citizens.
class ImageTextHintComponent : public TypedHintComponent<ImageTextHintParams> {
    void Fill(const Params& params) override;

    Ref<BindLocale> _titleText;
    Ref<Label> _countText;
    Ref<Image> _image;
    // Set through the record below, like the links to the labels.
    SpriteRef _iconCitizen;

    RECORD_FRIEND(ImageTextHintComponent);
};
RECORD_DERIVED(ImageTextHintComponent, BaseHintComponent, _titleText, _countText, _image, _iconCitizen)

struct TimerTextHintParams : BaseHintComponent::ParamsBase {
    std::string HintText;  ///< a key
    int Time = 0;          ///< seconds
};

class TimerTextHintComponent : public TypedHintComponent<TimerTextHintParams> {
    void Fill(const Params& params) override;

    Ref<BindLocale> _titleText;
    Ref<BindLocale> _hintText;
    Ref<Label> _timerText;
    // A helper for the conversion, left out of the record because no template sets it.
    TimeConvertUtil _timeConvertUtil;

    RECORD_FRIEND(TimerTextHintComponent);
};
RECORD_DERIVED(TimerTextHintComponent, BaseHintComponent, _titleText, _hintText, _timerText)

}  // namespace Ombrel::Tuppet
