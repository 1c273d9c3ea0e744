/*
 * Shows one prize on a board: it generates the reward from the scheme, chooses a picture and a
 * count for it, and switches between the normal, selected and completed looks. The generated items
 * are kept, because the state needs them to decide on a hint and the hint lists them. Later
 * changes of state reuse them without generating again.
 */
#include "features/offers/game/luck/prize_item.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/offers/prize_roulette_public_scheme.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "economy/game/reward_templates/reward_template_provider.h"
#include "hud/game/hud_hints.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Tuppet {

COMPONENT(PrizeItem)

void PrizeItem::OnCreate() {
    // A prize that was dealt while the window was hidden is here before this call.
    _content->SetActive(PrizeId().has_value());
    Keep(_hintButton->Clicked.On([this] { ShowHint(); }));
}

void PrizeItem::Init(const PrizeItemScheme& prize, PrizeItemStates state) {
    _prizeId = prize.Id;
    ShowReward(prize);
    // Has to follow ShowReward(), as the hint depends on how many items the reward holds.
    SetState(state);
    // SetState() lights the glow for a completed prize. Here it goes out again, so a prize dealt
    // as already won doesn't look freshly won.
    SetGlow(false);
    _content->SetActive(true);
    _content->SetLocalScale({0, 0});
    ScaleTo(*_content, {1, 1}, 0.25f).Eased(Ease::OutBack).Play();
}

void PrizeItem::ShowReward(const PrizeItemScheme& prize) {
    const Inject<RewardTemplateProvider> rewards;
    _reward = rewards->GenerateReward(prize.RewardKey, prize.RewardSeed()).value_or(ItemPairs());
    // With no items there is nothing to picture, so the icon and the labels stay as they were.
    if (_reward.empty()) return;

    const auto& [id, count] = _reward.front();
    const bool isBundle = _reward.size() > 1;
    const bool isHard = id == CurrencyName::Hard;
    // At most one label shows: the hard one for hard currency, the soft one for any other single
    // item. A bundle shows neither, since the first item's count would not describe the whole.
    for (const auto& [label, isShown] :
         {std::pair(_softCount, !isBundle && !isHard), std::pair(_hardCount, !isBundle && isHard)}) {
        label->Object().SetActive(isShown);
        label->SetText("x" + ConvertToCashForm(count));
    }

    // A picture named by the scheme goes before the one derived from the first item. An empty name
    // and "default" both mean the derived one.
    if (!prize.Icon.empty() && prize.Icon != "default") return _itemIcon->SetSprite(PictureOf(prize.Icon));
    const ItemDescriptions descriptions;
    // An id that is not among the items is looked up as a unit.
    if (!descriptions.FindItem(id)) return _itemIcon->SetSprite(descriptions.IconOf(id, "units"));
    const std::string pile = id == CurrencyName::Soft ? "a_lot_of_coins" : isHard ? "a_lot_of_bucks" : id;
    _itemIcon->SetSprite(descriptions.IconOf(pile, "items"));
}

SpriteRef PrizeItem::PictureOf(const std::string& icon) const {
    if (const SpriteRef picture = _atlases->TryGetSprite(icon, "items")) return picture;
    Log::Error("Failed to load item icon: [{0}]", icon);
    return _atlases->GetSprite("a_lot_of_coins", "items");
}

void PrizeItem::SetState(PrizeItemStates state) {
    _state = state;
    // Only a bundle that can still be won explains itself; a single item is already told by its
    // icon and count.
    const bool hasHint = _reward.size() > 1 && !IsComplete();
    _normal->SetActive(!IsComplete());
    _completed->SetActive(IsComplete());
    // A completed prize matches neither comparison, so both backgrounds go dark.
    _normalBackground->SetActive(state == PrizeItemStates::Normal);
    _selectedBackground->SetActive(state == PrizeItemStates::Selected);
    _infoIcon->SetActive(hasHint);
    _hintButton->SetInteractable(hasHint);
    if (IsComplete()) SetGlow(true);
}

void PrizeItem::ShowHint() const {
    RenovationRewardHintParam hint;
    hint.SpawnPosition = _hintPoint->WorldPosition();
    hint.Reward = _reward;
    _signals->Fire(
        HintCloudSignal{DiscoPartyRewardHint::HintCloudId, hint, _hintButton->Object().Id(), _hintPoint.Get()});
}

}  // namespace Ombrel::Tuppet
