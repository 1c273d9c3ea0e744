/*
 * Runs the warehouse window, the window for a full warehouse, and the yard view that both of them
 * show. Stock and capacity are read afresh at each redraw, so signals serve only as a cue to read
 * again. In the main window a change of stock marks the content stale and one recount follows in
 * the next frame, while a sale or a new capacity makes the keeper cheer at once. The chosen tab
 * filters the list, and the grid follows the list's data.
 */
#include "features/economy/game/stock/stock_window_controller.h"

#include "balance/engine/events/events_public_model.h"
#include "balance/game/town/stock_upgrade_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/utility/number_helpers.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "economy/game/stock/stock_manager.h"
#include "events/engine/event_manager.h"
#include "events/engine/i_event_observer.h"
#include "features/economy/game/stock/stock_material_cell_element.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(StockYardView)
COMPONENT(StockWindowController, OnUpgradeClick)
COMPONENT(StockFullWindowController, OnClickUpgrade)

void StockYardView::Refresh() {
    const std::size_t state = _upgrades->GetStockBuildingState(_capacity->GetStockLevel());
    // A state beyond the last picture shows the last one.
    _building->SetSprite(_buildingStates.at(std::min(state, _buildingStates.size() - 1)));

    const int fill = _capacity->GetStockFill();
    const int volume = _capacity->GetStockVolume();
    // Widened to 64 bits so that the product cannot overflow. The division rounds down: 1 of 250
    // gives 0 percent, and the fill is then hidden.
    const std::int64_t percent = volume > 0 ? std::int64_t{fill} * 100 / volume : 0;
    _capacityText->SetText(Format("{0}/{1}", ConvertToCashForm(fill), ConvertToCashForm(volume)));
    _capacityBar->SetShare(static_cast<float>(percent) / 100);
    _capacityFill->Object().SetActive(percent > 0);

    const bool isFull = _capacity->IsStockFull();
    // `_isFull` starts empty, which equals neither value, so the first refresh always goes on.
    // Later ones stop here unless fullness has changed, and so do not restart the keeper's
    // animation.
    if (std::exchange(_isFull, isFull) == isFull) return;
    _capacityFill->SetSprite(isFull ? _fullFill : _roomyFill);
    _fullNote->SetActive(isFull);
    _keeper->Play(Mood());
}

void StockYardView::Cheer() {
    // Comes first, so that the mood queued after the cheer is that of the new fill.
    Refresh();
    _keeper->Play("Happy", {.Loops = false});
    _keeper->Queue(Mood());
}

void StockWindowController::Initialize() {
    // The cell handler and the data observer are in place before the first tab is selected, so the
    // first list finds both of them ready.
    Keep(_grid->Bound.On([this](SceneObject& cell, int index) {
        cell.Get<StockMaterialCellElement>()->ProvideData(_content.Data.Get()[index]);
    }));
    Keep(_content.Data.Observe([this](const ItemPairs& entries) {
        _grid->SetCount(static_cast<int>(entries.size()));
        _emptyNote->SetActive(entries.empty());
    }));
    _tabs->Initialize([this](int key) { SelectTab(key); });
    _tabs->SelectTab(0, true);
}

void StockWindowController::OnUpgradeClick() { _manager->OpenUpgradeWindow(); }

void StockWindowController::BeforeOpenHook() {
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] {
        // Only the first change since the last recount starts a task; the others find the flag
        // already set.
        if (!std::exchange(_isStale, true)) OpeningTasks().Start(RecountAtNextFrame());
    }));
    KeepWhileOpen(_signals->On<RecountCapacitySignal>([this] { _yard->Cheer(); }));
    KeepWhileOpen(_signals->On<GameEventSignal>([this](const GameEventSignal& event) {
        if (event.Eventname == BaseGameEvents::ItemSell) _yard->Cheer();
    }));
    // Also clears a stale flag left from an earlier opening, which would otherwise keep new
    // changes from starting a recount.
    Recount();
    ShowTrailPassBonus();
}

void StockWindowController::SelectTab(int key) {
    _content.SetFilter(key);
    _content.CollectData();
    _grid->ScrollTo(0);
    PlayAnimationBumpContent();
}

void StockWindowController::PlayAnimationBumpContent() {
    // A bump still running is finished first. Otherwise the offset read below would be a point on
    // its way, and the grid would come to rest there. With a height of 800 and a factor of 0.1 it
    // starts 80 off its place.
    _bump.Complete();
    CanvasRect& grid = *_grid->Object().Get<CanvasRect>();
    const Vec2 rest = grid.Offset();
    const Vec2 drop{0, _bumpFactor * grid.Size().Y};
    grid.SetOffset(rest - drop);
    const auto step = [=, &grid](float share) { grid.SetOffset(rest - drop * (1 - share)); };
    _bump = Tween::Over(grid, _bumpTime, step).Eased(Ease::OutCubic).Play();
}

Task<> StockWindowController::RecountAtNextFrame() {
    co_await NextFrame();
    Recount();
}

void StockWindowController::Recount() {
    // Cleared before collecting, so that a change from here on asks for another recount.
    _isStale = false;
    _content.CollectData();
    _yard->Refresh();
}

void StockWindowController::ShowTrailPassBonus() {
    const int bonus = _capacity->TrailPassBonus();
    _bonus->SetActive(bonus > 0);
    if (bonus == 0) return;
    _bonusText->SetTextKey("percent", {Format("+{0}", bonus)});
    // Clears the time of an earlier opening, as the returns below leave the bonus shown without a
    // countdown.
    _bonusTime->SetText("");

    const IEventObserver* pass = _events->GetWorkerByType("trailpass");
    if (!pass || !pass->HasRunningEvent()) return;
    const EventPublicScheme* entry = pass->GetPublicEventScheme(pass->GetRunningEvent().CalendarId);
    if (!entry) return;
    _bonusTimer.StartUntil(entry->EndDate, [this] { _bonus->SetActive(false); });
    KeepWhileOpen(_bonusTimer.SubscribeToTick(
        [this](int secondsLeft) { _bonusTime->SetText(_timeConvert->SecondsToStringLocalized(secondsLeft)); }));
}

void StockFullWindowController::BeforeOpenHook() {
    // The flag outlives an opening, so it is reset here.
    UpgradeSelected = false;
    // The harvest that has filled the warehouse may still be flying there.
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] { _yard->Refresh(); }));
    _yard->Refresh();
}

void StockFullWindowController::OnClickUpgrade() {
    // Set before closing, so that whoever reacts to the close already reads the right answer.
    UpgradeSelected = true;
    FireClose();
    _manager->OpenUpgradeWindow();
}

}  // namespace Ombrel::Tuppet
