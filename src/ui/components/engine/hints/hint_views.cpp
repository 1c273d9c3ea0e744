/*
 * Writes the records of hints into the labels and icons of their views. `Fill` runs at the end of
 * `Initialize`, before the view is shown. Views are used again, so each `Fill` must also replace
 * what the last record left.
 */
#include "ui/components/engine/hints/hint_views.h"

#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(DescriptionMaterialHint)
COMPONENT(DescriptionTextsHint)
COMPONENT(TextHintView)
COMPONENT(VerticalScrollHintView)
COMPONENT(TitleAndDescriptionHint)
COMPONENT(TrailPassOneTextHint)
COMPONENT(TrailPassRewardHint)

void ShowHintTitle(BindLocale& title, const std::string& key, const std::string& id) {
    // The id is set as plain text and not looked up as a key.
    if (key.empty()) return title.TextMesh().SetText(id);
    title.Localize(key);
}

void DescriptionMaterialHint::Fill(const DescriptionMaterialHintParam& param) {
    ShowHintTitle(*_title, param.TitleText, param.Id);
    _description->Localize(param.DescriptionText);
    _inTheBarn->Localize("in_the_barn", {ConvertToCashForm(param.CountOnStock)});
    _timerText->SetText(param.TimeText);
    if (_timer) _timer->SetActive(!param.TimeText.empty());
}

void DescriptionTextsHint::Fill(const DescriptionTextsHintParam& param) {
    for (const Ref<BindLocale>& slot : _texts) slot->Object().SetActive(false);
    for (std::size_t index = 0; const std::string& key : param.DescriptionTexts) {
        // An empty key uses up its slot: "a", "", "c" light the first and third. More keys than
        // slots make `at` throw `std::out_of_range`.
        BindLocale& slot = *_texts.at(index++);
        slot.Localize(key);
        slot.Object().SetActive(!key.empty());
    }
}

void TitleAndDescriptionHint::Fill(const DescriptionMaterialHintParam& param) {
    _title->Localize(param.TitleText);
    _description->Localize(param.DescriptionText);
}

void TrailPassRewardHint::Fill(const TrailPassRewardHintParam& param) {
    _title->Localize(param.TitleText);
    _description->Localize(param.DescriptionText);
    _lockIndexText->SetText(std::to_string(param.LockByRewardIndex));
    // At most one lock is lit: `LockByGold` picks which, and `UsedOnlySpace` turns off both.
    _goldLock->SetActive(!param.UsedOnlySpace && param.LockByGold);
    _rewardLock->SetActive(!param.UsedOnlySpace && !param.LockByGold);
}

}  // namespace Ombrel::Engine
