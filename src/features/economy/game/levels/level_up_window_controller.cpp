/*
 * Fills the window of a new level in steps that build on each other: `InitReward` stores the whole
 * reward and its money, which `CreateReward`, `InitContent` and `ConfirmLevelUp` then read. Units,
 * items and decorations end up in one list for the scrolling row, whose cards pop in once they are
 * laid out. Alerts for the money and for new shop units are fired along the way, and confirming
 * ends those of the money.
 */
#include "features/economy/game/levels/level_up_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/game/items/items_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "buildings/game/shop/shop_windows.h"
#include "core/engine/signals/alert_signals.h"
#include "core/game/currency_name.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "economy/game/levels/level_manager.h"
#include "features/economy/game/levels/level_cells.h"
#include "kit/base/tasks/before_drawing.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(LevelUpWindowController)

void LevelUpWindowController::UpdateLevelTxt() { _levelTxt->SetText(std::to_string(CustomParams().Level)); }

void LevelUpWindowController::InitReward() {
    // The ledger is asked here once, and the later steps use the stored answer.
    _wholeReward = _ledger->WonNow(_levels->GetBalanceByLevel(CustomParams().Level).Reward);
    _rewardsList = _wholeReward;
    // Of a reward of coins and a decoration, just the coins stay in this list. The decoration is
    // found again through `_wholeReward`.
    std::erase_if(_rewardsList, [](const ItemPair& item) { return !CurrencyName::IsCurrencySoftOrHard(item.first); });
    for (const auto& [id, count] : _rewardsList) _signals->Fire(RegisterAlertSignal(AlertTagsOf(id)));
}

std::vector<std::string> LevelUpWindowController::AlertTagsOf(const std::string& reward) const {
    // Both the start and the end of an alert take their tags from here, so that `ConfirmLevelUp`
    // names the same alert that `InitReward` registered.
    return {"NewItem", std::string(EnumText(_itemsPublicModel->Content().At(reward).Type)), reward};
}

void LevelUpWindowController::CreateReward() {
    // The delay grows before it is used, so the first entry pops in after 0.5 s and the second
    // after 0.7 s.
    float delay = 0.3f;
    for (const ItemPair& reward : _rewardsList)
        PopIn(MakeRewardEntry(*_rewardSource, *rewardsPanel, reward, false).Object(), delay += 0.2f);
}

void LevelUpWindowController::InitContent() {
    constexpr float MusicFadeOutSeconds = 1, MusicFadeInSeconds = 0.25f;

    // This call also fires the alerts of the new units, so it belongs here once per opening.
    std::vector<OpenedThing> opened = OpenUnits();
    for (const ItemPublicScheme* item : _itemsPublicModel->GetItemsByLevel(CustomParams().Level)) {
        if (item->Type == ItemType::Special) continue;
        // An id that a unit or an earlier item has already taken is logged and left out, which
        // keeps the row free of a second card for it.
        if (std::ranges::count(opened, item->Id(), &OpenedThing::Id)) {
            Log::Error("An item with the same key has already been added. Key: {0}", item->Id());
        } else {
            opened.push_back({item->Id()});
        }
    }
    // The title is chosen before the decorations join the list. A level that brings nothing but a
    // decoration therefore keeps the reward title, yet its panel is shown, as that test comes
    // after.
    _openedTitle->Localize(opened.empty() ? "reward:title" : "levelup:opened");
    for (OpenedThing& won : OpenedThing::WonWith(_wholeReward, *_unitsPublicModel)) opened.push_back(std::move(won));
    _openedItemsPanel->SetActive(!opened.empty());
    openedItemsScroll->Row().SetData(opened);
    openedItemsScroll->SetPaging(true);
    _soundAdapter->PlayFanfare(SFX::UI().Windows.LevelUp, MusicFadeOutSeconds, MusicFadeInSeconds);
}

std::vector<OpenedThing> LevelUpWindowController::OpenUnits() {
    std::vector<OpenedThing> units;
    for (const UnitPublicScheme* unit : _unitsPublicModel->GetUnitsByLevel(CustomParams().Level)) {
        units.push_back(OpenedThing::Of(*unit, CustomParams().Level));
        // A unit that is not sold in the shop is still listed, but gets no alert.
        if (!IsShopCategory(unit->Type)) continue;

        _signals->Fire(LastingAlert(NewUnitAlertTags(*unit)));
    }
    return units;
}

void LevelUpWindowController::BeforeOpenHook() { OpeningTasks().Start(PopInOpenedAsync()); }

Task<> LevelUpWindowController::PopInOpenedAsync() {
    // The row hands out its cards once it is laid out.
    co_await BeforeDrawing();
    // The cards start one after another by their index: card 0 after 0.9 s, card 3 after 1.26 s.
    // The cast relies on the row being made of `LevelUpOpenedItem` cards.
    for (Item* card : openedItemsScroll->Row().GetPlacedItems())
        PopIn(static_cast<LevelUpOpenedItem*>(card)->Cell(),
              0.9f + 0.12f * static_cast<float>(card->GetItemData()->Index));
}

void LevelUpWindowController::ConfirmLevelUp() {
    _levelManager->ConfirmLevelUp(_flyingRewardsPivot->WorldPosition());
    for (const auto& [id, count] : _rewardsList) _signals->Fire(EndOfAlerts(AlertTagsOf(id)));
    // The alert about the storage is for decorations, so a reward without any ends here.
    if (OpenedThing::WonWith(_wholeReward, *_unitsPublicModel).empty()) return;
    _signals->Fire(LastingAlert(NewInStorageAlertTags()));
}

void LevelUpWindowController::AfterCloseHook() { rewardsPanel->DestroyChildren(); }

}  // namespace Ombrel::Tuppet
