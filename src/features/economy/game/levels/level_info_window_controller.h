/*
 * Declares the window about the next level, whose row of cells lives from one opening to the
 * closing after it, while the number last shown by the bar outlasts both. Opening loads the cells
 * and starts the bar. After that the arrow handlers merely move the row, and its scrolling
 * refreshes the arrows.
 */
#pragma once

#include "economy/engine/levels/level_windows.h"
#include "features/economy/game/levels/level_cells.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/scroll_view.h"

namespace Ombrel::Engine {
class RewardLedger;
}

namespace Ombrel::Tuppet {

class ItemsPublicModel;

class LevelsBalancePublicModel;

/// How far it is to the next level, and what that level opens.
class LevelInfoWindowController : public TypedWindowController<LevelInfoWindowParams> {
public:
    void OnLeftArrowClick() { TurnPage(-1); }
    void OnRightArrowClick() { TurnPage(+1); }

protected:
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

private:
    // Takes the level whose novelties are shown, which is the current one plus one. Expects
    // `_scrollContent` to be empty.
    void LoadCells(int level);
    void UpdateArrows();
    // `direction` is -1 for left and +1 for right, and multiplies the shift.
    void TurnPage(float direction);
    void UpdateXpCounter(int count, int maxCount);
    // Draws a single state at once; `UpdateXpCounter` calls it for each step of its animation.
    void SetXpCount(int count, int maxCount);

    Ref<Label> _levelText;
    Ref<Label> _nextLevelText;
    Ref<Label> _levelProgressText;
    Ref<ProgressBar> _experienceProgress;
    Ref<Label> _reachToUnlockText;
    Ref<ScrollView> _scrollRect;
    Ref<SceneObject> _scrollContent;
    // The pattern that is copied for the cells. Its width also goes into the width of the row.
    Ref<NextLevelCellElement> _cellElement;
    Ref<Button> _leftArrow;
    Ref<Button> _rightArrow;
    Ref<SceneObject> _nothingNew;  // in place of an empty list

    int _count = 0;  // what the bar showed last; the next opening counts on from there
    // Kept so that a new count can stop the one before it.
    Tween _tweener;
    Inject<LevelsBalancePublicModel> _levels;
    Inject<RewardLedger> _ledger;
    Inject<UnitsPublicModel> _unitsDataModel;
    Inject<ItemsPublicModel> _itemsDataModel;
    Inject<IStockModel> _stockModel;

    RECORD_FRIEND(LevelInfoWindowController);
};
RECORD_DERIVED(LevelInfoWindowController, BaseWindowController, _levelText, _nextLevelText, _levelProgressText,
               _experienceProgress, _reachToUnlockText, _scrollRect, _scrollContent, _cellElement, _leftArrow,
               _rightArrow, _nothingNew)

}  // namespace Ombrel::Tuppet
