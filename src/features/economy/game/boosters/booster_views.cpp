/*
 * Fills the parts of the boosters' windows from cards, runs and the stock, and decides nothing
 * itself. A card's price goes to an IngotRow, which reuses or creates one display per ingot and
 * looks up the stock for each. Setup has to come before ShowState, which reads the stored card.
 * The looks are not kept up to date from here: the owner calls again when the stock or a booster
 * changes.
 */
#include "features/economy/game/boosters/booster_views.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/features/boosters_public_model.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(IngotDataDisplay)
COMPONENT(IngotRow)
COMPONENT(BoosterCardItemView, ShowHint)
COMPONENT(ActivatedBoosterCard)

void IngotDataDisplay::Show(const IngotData& ingot) {
    Object().SetName(ingot.Id);
    _icon->SetSprite(_atlases->GetSprite(ingot.Id, "items"));
    if (_mode == IngotInfoFlags::InStock) return _number->SetText(ConvertToCashForm(ingot.InStock));
    if (_mode == IngotInfoFlags::Required) return _number->SetText(ConvertToCashForm(ingot.Required));
    // Only the stock is coloured, red when short and green otherwise: 3 of 5 is red, 5 of 5 is
    // green.
    _number->SetText(Format("<color={0}>{1}</color>/{2}", ingot.InStock < ingot.Required ? "#c72f18" : "#497F1B",
                            ConvertToCashForm(ingot.InStock), ConvertToCashForm(ingot.Required)));
}

void IngotRow::Show(const ItemPairs& ingots) {
    // A reference to the living list of children, so a display made in the loop can be found at
    // its index right away.
    const std::vector<SceneObject*>& displays = Object().Children();
    // A row that is too long is rebuilt from nothing; one that is too short keeps its displays and
    // gets the missing ones. Going from 3 ingots to 2 makes two new displays, going from 1 to 3
    // makes two more.
    if (displays.size() > ingots.size()) Object().DestroyChildren();
    for (std::size_t index = 0; const auto& [id, required] : ingots) {
        if (index == displays.size()) _templates->Instantiate(_displayTemplate, Object());
        displays[index++]->Get<IngotDataDisplay>()->Show({required, _boosters->GetIngotsCountOnStock(id), id});
    }
}

void BoosterCardItemView::Setup(BoosterCard card, std::function<void(bool)> onRequest) {
    _card = std::move(card);
    _title->SetTextKey(_card.TitleKey);
    _description->SetTextKey(_card.DescriptionKey);
    _icon->SetSprite(_atlases->GetSprite(_card.ItemId(), "items"));
    _switch->Initialize(false, std::move(onRequest));
}

void BoosterCardItemView::ShowState(bool isActivated) {
    _card.IsActivated = isActivated;
    _activatedFrame->SetActive(isActivated);
    _switch->SetValue(isActivated);
    _price->Object().SetActive(!isActivated);
    _price->Show(_card.Price());
    // A card with an empty price counts as affordable. The answer holds for the stock of this
    // moment, so ShowState is needed after each change of it.
    _affordable->SetState(std::ranges::all_of(_card.Price(),
                                              [this](const ItemPair& ingot) {
                                                  return _boosters->GetIngotsCountOnStock(ingot.first) >= ingot.second;
                                              }),
                          true);
    _totalTime->SetText(_timeConvert->SecondsToStringLocalized(_card.PublicData->Duration, false, true));
    _operatingTime->SetLocalPosition({0, isActivated ? _operatingTimeOffset : 0});
}

void BoosterCardItemView::ShowHint() {
    const DescriptionMaterialHintParam hint{
        {}, _card.Id, _hintPoint->WorldPosition(), _card.TitleKey, _card.DescriptionKey};
    _signals->Fire(HintCloudSignal{"TitleAndDescriptionHint", hint, Object().Id()});
}

void ActivatedBoosterCard::Activate(const BoosterCard& card, BoosterRun run, std::function<void()> onEnd) {
    ShowLook(true);
    _icon->SetSprite(_atlases->GetSprite(card.ItemId(), "items"));
    _description->SetTextKey(card.DescriptionKey);
    const auto showTime = [this](int left) { _time->SetText(_timeConvert->SecondsToStringLocalized(left, true)); };
    // Counts from the run's own start, so calling this again for the same run doesn't give the
    // booster more time.
    _countdown.Start(run.Start, run.Seconds, showTime, nullptr, std::move(onEnd));
}

void ActivatedBoosterCard::Empty() {
    // Without this the old countdown would go on writing the time and would call onEnd for a slot
    // that is already empty.
    _countdown.Stop();
    ShowLook(false);
    _description->SetTextKey("activate_booster");
}

void ActivatedBoosterCard::ShowLook(bool isActivated) {
    _icon->Object().SetActive(isActivated);
    _emptyIcon->SetActive(!isActivated);
    _checkMark->SetActive(isActivated);
    _timer->SetActive(isActivated);
}

}  // namespace Ombrel::Tuppet
