/*
 * Fills two hint clouds from the parameters they are handed. The first describes one material and
 * can send the player on to the place that makes it. The second builds a row of cells by copying a
 * template, one for each item of a reward. Both may be filled again, so each filling has to
 * replace what the last one left.
 */
#include "hud/game/hud_hints.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/i_find_unit_service.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {

COMPONENT(SearchMaterialHint)
COMPONENT(DiscoPartyRewardHint)

void SearchMaterialHint::Fill(const DescriptionMaterialHintParam& param) {
    ShowHintTitle(*_hintText, param.TitleText, param.Id);
    _countOnBarnTxt->Localize("in_the_barn", {ConvertToCashForm(param.CountOnStock)});
    _image->SetSprite(_atlases->GetSprite(param.Id, "items"));
    _timerText->SetText(param.TimeText);
    _timer->SetActive(!param.TimeText.empty());
    if (!_searchButton) return;

    // The id is copied into the listener because `param` is just a reference. The place is looked
    // up at the tap, and without one no signal is fired.
    _searchButton->SetOnlyListener([this, id = param.Id] {
        if (auto command = _findUnitService->GetFindUnitForCraft(id)) _signals->Fire(RegisterCommandSignal{command});
    });
}

void DiscoPartyRewardHint::Fill(const RenovationRewardHintParam& param) {
    // The list is emptied before its cells are destroyed, so a second filling doesn't add to the
    // first.
    for (const Ref<SceneObject>& item : std::exchange(_items, {})) item->Destroy();
    for (const auto& [id, count] : param.Reward) {
        SceneObject& cell = CopyOf(*_itemTemplate, *_itemTemplate->Parent(), true);
        const std::string picture = CurrencyName::IsCurrencySoftOrHard(id) ? "a_lot_of_" + id : id;
        cell.FindInChildren<Image>(Search::InactiveToo)->SetSprite(_atlases->GetSprite(picture, "items"));
        cell.FindInChildren<Label>(Search::InactiveToo)->SetText("x" + ConvertToCashForm(count));
        _items.emplace_back(cell);
    }
}

}  // namespace Ombrel::Tuppet
