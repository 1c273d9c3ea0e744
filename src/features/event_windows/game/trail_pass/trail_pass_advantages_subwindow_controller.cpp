#include "features/event_windows/game/trail_pass/trail_pass_advantages_subwindow_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/i_item_provider.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "features/event_windows/game/trail_pass/trail_pass_reward_item.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(TrailPassAdvantagesItem)
COMPONENT(TrailPassAdvantagesSubindowController)

void TrailPassAdvantagesItem::OnCreate() {
    Keep(_clickCollider->Clicked.On([this] { ShowTip(); }));
    Keep(_buyBattlepassButton->Clicked.On([this] { _observer->OpenOfferWindow(); }));
}

void TrailPassAdvantagesItem::UpdateContent(const std::string& itemId) {
    _itemId = itemId;
    _itemIcon->SetSprite(_atlases->GetSprite(itemId, "items"));
    _titleTxt->SetTextKey(_items->GetTitle(itemId));
    _effectTxt->SetText(TrailPassRewardPictures::CountText({itemId, 1}));

    const bool isPurchased = _observer->IsTrailPassPurchased();
    const bool acts = isPurchased && _stock->HasItem(itemId);
    _goldTicketFrame->SetActive(!acts);
    _greenTicketFrame->SetActive(acts);
    _goldTicketCheck->SetActive(acts);
    _waitingIcon->SetActive(isPurchased && !acts);
    _unblock->SetActive(!isPurchased);
    _stagePlate->SetActive(!acts);
    if (!acts) ShowStage();
}

void TrailPassAdvantagesItem::ShowStage() {
    const auto& provider = _observer->DataProvider();
    const auto [id, eventId] = _observer->GetRunningEvent();
    const int stage = provider.GetGoldRewardIndex(eventId, _itemId);
    if (stage <= provider.GetEarnedRewardIndex(id, eventId)) return _stageTxt->SetTextKey("trail_pass:waiting");
    _stageTxt->SetTextKey("trail_pass:from_stage", {std::to_string(stage)});
}

void TrailPassAdvantagesItem::ShowTip() {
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
    if (value) UpdateContent();
}

void TrailPassAdvantagesSubindowController::UpdateContent() {
    for (std::size_t index = 0; index < _content.size(); ++index) {
        _content[index]->Object().SetActive(index < _benefits.size());
        if (index < _benefits.size()) _content[index]->UpdateContent(_benefits[index]);
    }
}

}  // namespace Ombrel::Tuppet
