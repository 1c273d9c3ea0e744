// The hint clouds of the engine. Each is asked for by its `HintCloudId`.
#pragma once

#include "ui/components/engine/hints/base_hint_view.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {

/// Shows the id where a thing has no name.
void ShowHintTitle(BindLocale& title, const std::string& key, const std::string& id);

/// A good: what it is, how many are in the barn, and how long it takes to make.
class DescriptionMaterialHint : public TypedHintView<DescriptionMaterialHintParam> {
public:
    static constexpr auto HintCloudId = "DescriptionMaterialHint";

private:
    void Fill(const DescriptionMaterialHintParam& param) override;

    Ref<BindLocale> _title;
    Ref<BindLocale> _description;
    Ref<BindLocale> _inTheBarn;
    Ref<Label> _timerText;
    Ref<SceneObject> _timer;  // where it is named, a good without a time shows no clock

    RECORD_FRIEND(DescriptionMaterialHint);
};
RECORD_DERIVED(DescriptionMaterialHint, BaseHintView, _title, _description, _inTheBarn, _timerText, _timer)

/// Several paragraphs, at most as many as the template has slots.
class DescriptionTextsHint : public TypedHintView<DescriptionTextsHintParam> {
public:
    static constexpr auto HintCloudId = "DescriptionTextsHint";

private:
    void Fill(const DescriptionTextsHintParam& param) override;

    std::vector<Ref<BindLocale>> _texts;

    RECORD_FRIEND(DescriptionTextsHint);
};
RECORD_DERIVED(DescriptionTextsHint, BaseHintView, _texts)

/// One text with a parameter.
class TextHintView : public TypedHintView<TextHintParam> {
public:
    static constexpr auto HintCloudId = "HorizontalTextHint";

private:
    void Fill(const TextHintParam& param) override { _text->Localize(param.Text, {param.NumberTxt}); }

    Ref<BindLocale> _text;

    RECORD_FRIEND(TextHintView);
};
RECORD_DERIVED(TextHintView, BaseHintView, _text)

/// Tells the player that a list can be scrolled.
class VerticalScrollHintView : public TypedHintView<TextHintParam> {
public:
    static constexpr auto HintCloudId = "VerticalScrollHint";

private:
    void Fill(const TextHintParam& param) override { _text->Localize(param.Text); }

    Ref<BindLocale> _text;

    RECORD_FRIEND(VerticalScrollHintView);
};
RECORD_DERIVED(VerticalScrollHintView, BaseHintView, _text)

class TitleAndDescriptionHint : public TypedHintView<DescriptionMaterialHintParam> {
public:
    static constexpr auto HintCloudId = "TitleAndDescriptionHint";

private:
    void Fill(const DescriptionMaterialHintParam& param) override;

    Ref<BindLocale> _title;
    Ref<BindLocale> _description;

    RECORD_FRIEND(TitleAndDescriptionHint);
};
RECORD_DERIVED(TitleAndDescriptionHint, BaseHintView, _title, _description)

class TrailPassOneTextHint : public TypedHintView<TrailPassRewardHintParam> {
public:
    static constexpr auto HintCloudId = "BattlePassOneTextHint";

private:
    void Fill(const TrailPassRewardHintParam& param) override { _description->Localize(param.DescriptionText); }

    Ref<BindLocale> _description;

    RECORD_FRIEND(TrailPassOneTextHint);
};
RECORD_DERIVED(TrailPassOneTextHint, BaseHintView, _description)

/// A reward of the season pass, and what still locks it.
class TrailPassRewardHint : public TypedHintView<TrailPassRewardHintParam> {
public:
    static constexpr auto HintCloudId = "BattlePassRewardHint";

private:
    void Fill(const TrailPassRewardHintParam& param) override;

    Ref<BindLocale> _title;
    Ref<BindLocale> _description;
    Ref<Label> _lockIndexText;
    Ref<SceneObject> _goldLock;
    Ref<SceneObject> _rewardLock;

    RECORD_FRIEND(TrailPassRewardHint);
};
RECORD_DERIVED(TrailPassRewardHint, BaseHintView, _title, _description, _lockIndexText, _goldLock, _rewardLock)

}  // namespace Ombrel::Engine
