/*
 * Fills the cards for the gold track's advantages from three sources: whether the pass is bought,
 * what the stock holds, and how far the running event has got. The controller hands one item id to
 * each card when its page is switched on. The card then decides which size to show, whether it
 * already acts, and what to say about the next stage. It keeps the id it shows in `_itemId`, which
 * `ShowStage` and `ShowTip` read later.
 */
#include "features/event_windows/game/trail_pass/trail_pass_advantages_subwindow_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/i_item_provider.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "features/event_windows/game/trail_pass/trail_pass_reward_item.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

namespace {

/// The trail gives a small booster first, and a large one in its place later.
std::string SmallOneOf(std::string itemId) {
    // Only the last character changes: "x_2" becomes "x_1", and an id with another ending stays as
    // it is.
    if (itemId.ends_with("_2")) itemId.back() = '1';
    return itemId;
}

}  // namespace

COMPONENT(TrailPassAdvantagesItem)
COMPONENT(TrailPassAdvantagesSubindowController)

void TrailPassAdvantagesItem::OnCreate() {
    Keep(_clickCollider->Clicked.On([this] { ShowTip(); }));
    Keep(_buyBattlepassButton->Clicked.On([this] { _observer->OpenOfferWindow(); }));
}

void TrailPassAdvantagesItem::UpdateContent(const std::string& itemId) {
    const bool isPurchased = _observer->IsTrailPassPurchased();
    // The large one is shown only when the pass is bought and the stock holds it; in all other
    // cases the card falls back to the small one.
    const bool isWhole = isPurchased && _stock->HasItem(itemId);
    _itemId = isWhole ? itemId : SmallOneOf(itemId);
    _itemIcon->SetSprite(_atlases->GetSprite(_itemId, "items"));
    _titleTxt->SetTextKey(_items->GetTitle(_itemId));
    _effectTxt->SetText(TrailPassRewardPictures::CountText({_itemId, 1}));

    // Asks again, now for the id that is shown. With the pass bought and only "x_1" in stock,
    // `isWhole` is false but `acts` is true: the card shows "x_1" as active, and its stage plate
    // speaks of "x_2".
    const bool acts = isPurchased && _stock->HasItem(_itemId);
    _goldTicketFrame->SetActive(!acts);
    _greenTicketFrame->SetActive(acts);
    _goldTicketCheck->SetActive(acts);
    _waitingIcon->SetActive(isPurchased && !acts);
    _unblock->SetActive(!isPurchased);
    _stagePlate->SetActive(!isWhole);
    // Names the next thing to get: the large one if the small one already acts, otherwise the
    // small one itself.
    if (!isWhole) ShowStage(acts ? itemId : _itemId);
}

void TrailPassAdvantagesItem::ShowStage(const std::string& nextItemId) {
    const auto& provider = _observer->DataProvider();
    const RunningEvent run = _observer->GetRunningEvent();
    const int stage = provider.GetGoldRewardIndex(run.EventId, nextItemId);
    // The stage has been reached, so the reward only has to be taken. With 5 stages earned, a
    // reward at stage 5 is waiting, while one at stage 6 is still announced with its number.
    if (stage <= provider.GetEarnedRewardIndex(run)) return _stageTxt->SetTextKey("trail_pass:waiting");
    if (nextItemId == _itemId) return _stageTxt->SetTextKey("trail_pass:from_stage", {std::to_string(stage)});
    _stageTxt->SetTextKey("trail_pass:more_from_stage",
                          {TrailPassRewardPictures::CountText({nextItemId, 1}), std::to_string(stage)});
}

void TrailPassAdvantagesItem::ShowTip() {
    // A card that has not been filled yet has no item to describe.
    if (_itemId.empty()) return;
    TrailPassRewardHintParam hint;
    hint.SpawnPosition = _pointForHint->WorldPosition();
    hint.TitleText = _items->GetTitle(_itemId);
    hint.DescriptionText = _items->GetDescription(_itemId);
    hint.UsedOnlySpace = true;
    _signals->Fire(HintCloudSignal{"BattlePassRewardHint", hint, Object().Id()});
}

void TrailPassAdvantagesSubindowController::SetActive(bool value) {
    Subwindow::SetActive(value);
    // The cards are filled only here, so benefits set while the page is open appear when it is
    // next switched on.
    if (value) UpdateContent();
}

void TrailPassAdvantagesSubindowController::UpdateContent() {
    // Goes by the number of cards: with 4 cards and 3 benefits the last card is switched off, and
    // benefits beyond the last card are not shown.
    for (std::size_t index = 0; index < _content.size(); ++index) {
        _content[index]->Object().SetActive(index < _benefits.size());
        if (index < _benefits.size()) _content[index]->UpdateContent(_benefits[index]);
    }
}

}  // namespace Ombrel::Tuppet
