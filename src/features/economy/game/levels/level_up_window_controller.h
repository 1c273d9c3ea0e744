/*
 * Declares the level-up window as a set of overridden steps that share two lists of rewards.
 * `InitReward` sets both lists and so has to run before the steps that show or confirm the reward.
 * The opening hook then starts a task that brings in the cards of the row.
 */
#pragma once

#include "economy/engine/levels/level_windows.h"
#include "features/economy/game/levels/level_cells.h"
#include "features/economy/game/rewards/celebration_parts.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Engine {
class RewardLedger;
}

namespace Ombrel::Tuppet {

class ItemsPublicModel;

class LevelManager;
class LevelsBalancePublicModel;

/// Celebrates a new level with its money and with what it opens, and marks those things as new.
class LevelUpWindowController : public BaseLevelUpWindowController {
protected:
    void UpdateLevelTxt() override;
    void InitReward() override;
    void CreateReward() override;
    void InitContent() override;
    void ConfirmLevelUp() override;

    void BeforeOpenHook() override;
    void AfterCloseHook() override;

private:
    // `reward` has to be the id of an item, as its type is looked up among the items.
    std::vector<std::string> AlertTagsOf(const std::string& reward) const;
    // More than a query: it also fires an alert for each new unit of the shop.
    std::vector<OpenedThing> OpenUnits();
    // Waits for the layout before it asks for the cards.
    Task<> PopInOpenedAsync();

    Ref<Label> _levelTxt;
    // Its position on confirmation is passed to the level manager.
    Ref<SceneObject> _flyingRewardsPivot;
    Ref<SceneObject> rewardsPanel;
    // Copied below `rewardsPanel` for each entry of money; closing destroys the copies.
    Ref<MaterialItemBehaviour> _rewardSource;
    Ref<RowPager> openedItemsScroll;
    Ref<SceneObject> _openedItemsPanel;  // only for a level that opens something, or brings a decoration
    Ref<BindLocale> _openedTitle;

    // Kept whole because its decorations are needed twice: for the row and for the alert about the
    // storage.
    ItemPairs _wholeReward;
    ItemPairs _rewardsList;  // its money
    Fanfare _fanfare;
    Inject<LevelManager> _levelManager;
    Inject<LevelsBalancePublicModel> _levels;
    Inject<RewardLedger> _ledger;
    Inject<UnitsPublicModel> _unitsPublicModel;
    Inject<ItemsPublicModel> _itemsPublicModel;

    RECORD_FRIEND(LevelUpWindowController);
};
RECORD_DERIVED(LevelUpWindowController, BaseWindowController, _levelTxt, _flyingRewardsPivot, rewardsPanel,
               _rewardSource, openedItemsScroll, _openedItemsPanel, _openedTitle)

}  // namespace Ombrel::Tuppet
