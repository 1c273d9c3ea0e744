/*
 * Fills the window at its opening: the cells of what the next level opens, the sentence and
 * numbers of both levels, and a bar that counts to the player's experience. The cells are copies
 * of `_cellElement` below `_scrollContent`, and the number of children there decides the row's
 * width, its arrows and how far a page turns. `AfterCloseHook` destroys them, so that the next
 * opening does not add to an old row.
 */
#include "features/economy/game/levels/level_info_window_controller.h"

#include "balance/game/items/items_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/layout/layout_group.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

COMPONENT(LevelInfoWindowController, OnLeftArrowClick, OnRightArrowClick)

void LevelInfoWindowController::BeforeOpenHook() {
    const int level = CustomParams().CurrentLevel;
    // The cells come before the jump and the arrows, because the row's width is set from their
    // number.
    LoadCells(level + 1);
    KeepWhileOpen(_scrollRect->Scrolled.On([this] { UpdateArrows(); }));
    _scrollRect->JumpTo({});
    UpdateArrows();

    _reachToUnlockText->SetTextKey("levelinfo:description");
    // The text is read back after the key is set, so "%s" is sought in the translated sentence. A
    // translation without it stays as it is.
    std::string sentence = _reachToUnlockText->Text();
    if (const auto place = sentence.find("%s"); place != std::string::npos)
        sentence.replace(place, 2, Format("<b>{0}</b>", level + 1));
    _reachToUnlockText->SetText(sentence);

    _levelText->SetText(std::to_string(level));
    _nextLevelText->SetText(std::to_string(level + 1));
    // Experience beyond the need is cut off: 130 with a need of 100 is shown as 100 of 100.
    const int needed = _levels->GetBalanceByLevel(level).Exp;
    UpdateXpCounter(std::min(_stockModel->Count(CurrencyName::Experience), needed), needed);
}

void LevelInfoWindowController::LoadCells(int level) {
    const auto add = [this](OpenedThing thing) {
        CopyOf(_cellElement->Object(), *_scrollContent, true).Get<NextLevelCellElement>()->Initialize(std::move(thing));
    };
    for (const ItemPublicScheme* item : _itemsDataModel->GetItemsByLevel(level)) add({item->Id()});
    for (const UnitPublicScheme* unit : _unitsDataModel->GetUnitsByLevel(level)) add(OpenedThing::Of(*unit, level));
    const ItemPairs reward = _ledger->WonNow(_levels->GetBalanceByLevel(level).Reward);
    for (OpenedThing& won : OpenedThing::WonWith(reward, *_unitsDataModel)) add(std::move(won));

    // A short row stands in the middle, and needs no arrows.
    constexpr std::size_t CellsInSight = 6;
    const std::size_t count = _scrollContent->Children().size();
    // A step is a cell and the gap after it. With a step of 110, three cells make the row 330
    // wide, while nine leave it at 660, the width of six, and bring the arrows.
    const float step = _cellElement->Object().Get<CanvasRect>()->Size().X + _scrollContent->Get<LayoutGroup>()->Gap();
    _scrollRect->Object().Get<CanvasRect>()->SetWidth(step * static_cast<float>(std::min(count, CellsInSight)));
    _leftArrow->Object().SetActive(count > CellsInSight);
    _rightArrow->Object().SetActive(count > CellsInSight);
    _nothingNew->SetActive(count == 0);
}

void LevelInfoWindowController::UpdateArrows() {
    const float offset = _scrollRect->Offset().X;
    // A tolerance of one unit at both ends, so that a row resting a fraction away from its end
    // still counts as being there.
    _leftArrow->SetInteractable(offset > 1);
    _rightArrow->SetInteractable(offset < _scrollRect->Range().X - 1);
}

void LevelInfoWindowController::TurnPage(float direction) {
    constexpr float CellsOnAPage = 4;
    const float hidden = static_cast<float>(_scrollContent->Children().size()) - CellsOnAPage;
    if (hidden <= 0) return;
    // The shift is a share of the scroll range: half of it with 12 cells (4 / 8), and all of it
    // with 8 (4 / 4). With fewer it would overshoot, which the clamp stops. Four cells or fewer
    // have returned above, which also keeps the divisor from being zero.
    const Vec2 step{direction * _scrollRect->Range().X * CellsOnAPage / hidden, 0};
    _scrollRect->MoveTo(_scrollRect->Clamped(_scrollRect->Offset() + step), 0.2f);
}

void LevelInfoWindowController::UpdateXpCounter(int count, int maxCount) {
    // Goes on from the number shown last, unless the count has dropped, as it may after a new
    // level. From 80 to 95 the bar starts at 80; from 80 to 30 it starts at 0. The lambda keeps
    // its own copy of `start`, since `_count` changes at each step.
    const int start = count < _count ? 0 : _count;
    const auto step = [=, this](double share) {
        SetXpCount(start + static_cast<int>((count - start) * share), maxCount);
    };
    step(0);
    _tweener.Kill();
    _tweener = Tween::Over(*this, 0.5f, step).Play();
}

void LevelInfoWindowController::SetXpCount(int count, int maxCount) {
    _count = count;
    _levelProgressText->SetText(Format("{0}/{1}", ConvertToCashForm(count), ConvertToCashForm(maxCount)));
    _experienceProgress->SetShare(static_cast<float>(count) / static_cast<float>(maxCount));
}

void LevelInfoWindowController::AfterCloseHook() { _scrollContent->DestroyChildren(); }

}  // namespace Ombrel::Tuppet
