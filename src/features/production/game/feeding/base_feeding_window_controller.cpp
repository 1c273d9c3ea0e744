/*
 * Runs the feeding window from opening to closing and keeps its slot views equal to the farm's
 * data. Changes pass through ShowSlot, which reads the farm, sets the view's state and then the
 * animal's animation. Dragging the feed goes through OnFeedItemDrag, which tests the free slots
 * under the finger and leaves payment and feeding to the derived class. Slot views exist only
 * while the window is shown, and a waiting task closes the window when the building disappears.
 */
#include "features/production/game/feeding/base_feeding_window_controller.h"

#include "core/engine/game_manager.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "features/production/game/feeding/entity_being_fed_animations_controller.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/highlights/highlight_behaviours.h"

namespace Ombrel::Tuppet {

// ---- Opening and closing

void BaseFeedingWindowController::BeforeOpenHook() {
    // The warnings start afresh with each opening, so the player sees the short text before the
    // stock window again.
    _textWarningShowCount = 0;
    InitFeedItem();
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] { OnStockChanged(); }));
    KeepWhileOpen(_signals->On<HighlightFoundProductItemSignal>([this] { HighlightFeed(true); }));
    // Has to come before ShowFarm, which may count on the slots being there.
    SpawnSlots();
    OpeningTasks().Start(CloseWithBuildingAsync());
    ShowFarm();
}

void BaseFeedingWindowController::AfterCloseHook() {
    RemoveSlots();
    HighlightFeed(false);
}

Task<> BaseFeedingWindowController::CloseWithBuildingAsync() {
    // The reference to the building turns false when the building is gone; that, and not a signal,
    // ends the wait.
    co_await Until([this] { return !CustomParams().AnimalFeedingUnitBehaviour; });
    FireClose();
}

// ---- The slots

void BaseFeedingWindowController::SpawnSlots() {
    // Opening and showing both lead here, so the old views go first; otherwise each slot would
    // appear twice.
    RemoveSlots();
    if (!CustomParams().AnimalFeedingUnitBehaviour) return;
    for (int slot = 0; slot < CustomParams().MaxSlotCount; ++slot) {
        // The view must be in the list before ShowSlot, which looks it up by index and skips
        // indexes past the end.
        _slots.emplace_back(CreateSlot(slot));
        _slots.back()->Object().SetName(Format("FeedingSlot_{0}", slot));
        ShowSlot(slot, true);
    }
}

void BaseFeedingWindowController::RemoveSlots() {
    _slots.clear();
    _slotsContainer->DestroyChildren();
}

// The index falls into one of three ranges. With six views and four slots owned, 0 to 3 show the
// farm's data, 4 is for sale and 5 is closed. An index past the views is ignored, which covers a
// hidden window and the slot after the last.
void BaseFeedingWindowController::ShowSlot(int slot, bool force) {
    if (slot >= std::ssize(_slots)) return;
    IFeedingWindowSlot& view = *_slots[slot];
    if (slot > Farm().GetSlotCount()) return view.SetState(FeedingSlotStates::Closed);
    if (slot == Farm().GetSlotCount()) {
        const auto [currency, price] = Farm().BuySlotPrice();
        view.SetState(FeedingSlotStates::BuyNew);
        return view.SetBuySlotPrice(currency, price);
    }
    const auto& saved = Farm().Data().Slots[slot];
    view.SetSlotScheme(Farm().Timer(slot), saved.StartTime.Seconds());
    view.SetState(saved.State == SlotState::Crafting   ? FeedingSlotStates::Crafting
                  : saved.State == SlotState::Finished ? FeedingSlotStates::Crafted
                                                       : FeedingSlotStates::Free);
    // Comes after SetState, because the animation is chosen by the view's state and not by the
    // farm's.
    CheckAnimalState(slot, force);
}

// The slot must have a view. Closed, BuyNew and WaitCraft start no animation.
void BaseFeedingWindowController::CheckAnimalState(int slot, bool force) {
    EntityBeingFedAnimationsController& animal = _slots[slot]->Animal();
    const FeedingSlotStates state = _slots[slot]->SlotState();
    if (state == FeedingSlotStates::Free) animal.PlaySleep(force);
    if (state == FeedingSlotStates::Crafting) animal.PlayEat(force);
    if (state == FeedingSlotStates::Crafted) animal.PlayIdle(force);
}

void BaseFeedingWindowController::Collect(int slot, Vec2 screenPoint) {
    // With no room in the stock the farm is left alone and the slot stays finished, so the player
    // can try again.
    if (!Farm().CanCollect()) return WarnOfFullStock(_slots[slot]->Object().WorldPosition());
    Farm().Collect(slot, screenPoint);
    ShowSlot(slot, false);
}

void BaseFeedingWindowController::WarnOfFullStock(Vec2 screenPoint) {
    CraftDesk desk(WindowId());
    // Counts up before comparing: the first two warnings of an opening are texts, and from the
    // third on the stock window opens.
    ++_textWarningShowCount <= MaxTextWarnings ? desk.Say("warehouse_full", screenPoint) : desk.OpenStockFullWindow();
}

// ---- The feed

void BaseFeedingWindowController::InitFeedItem() {
    _feedItem->Init(_feedItemRect.Get(), _dropTarget.Get());
    _feedIcon->SetSprite(CraftDesk(WindowId()).IconOf(FeedId()));
    _tips->HideTip();
    OnStockChanged();
    KeepWhileOpen(_feedItem->OnTouchDownHandler.On([this] { OnFeedItemTouch(); }));
    KeepWhileOpen(_feedItem->OnTouchUpHandler.On([this] { _tips->HideOnceRead(); }));
    KeepWhileOpen(_feedItem->OnDragHandler.On([this](HoverComponent&, Vec2 point) { OnFeedItemDrag(point); }));
    KeepWhileOpen(_feedItem->OnDragBeginHandler.On([this] {
        if (!_feedItem->DragDisabled) OnFeedItemBeginDrag();
    }));
}

void BaseFeedingWindowController::OnStockChanged() {
    if (!CustomParams().AnimalFeedingUnitBehaviour) return;
    const int count = _stock->TotalCount(FeedId());
    _feedToggle->SetState(count != 0);
    _feedCounter->SetText("x" + ConvertToCashForm(count));
    // Depends on the level and not on the count, so a player with no feed can still drag the item
    // and be offered more at the slot.
    _feedItem->DragDisabled = !IsFeedAvailable();
    _feedIcon->SetGrey(_feedItem->DragDisabled);
}

void BaseFeedingWindowController::OnFeedItemTouch() {
    // A new touch begins a new stroke, which may feed and offer again.
    _purchaseInProgress = false;
    _tips->ShowTip(_feedItemRect->Object());
    FeedInfo().SetupView(Farm().MaterialId());
    HighlightFeed(false);
}

void BaseFeedingWindowController::OnFeedItemDrag(Vec2 screenPoint) {
    if (!_feedItem->IsInOriginContainer()) _tips->HideTip();
    if (!_feedItem->InDroptargetRect || !CustomParams().AnimalFeedingUnitBehaviour) return;
    // Each drag step feeds the free slots under the point; a fed slot is no longer Free, so later
    // steps pass over it. With two portions and three free slots in the path, two are fed, the
    // third brings the offer, and the flag then ends the stroke's feeding.
    for (int slot = 0; slot < std::ssize(_slots) && !_purchaseInProgress; ++slot) {
        if (_slots[slot]->SlotState() != FeedingSlotStates::Free) continue;
        if (!_slots[slot]->Object().Get<CanvasRect>()->Contains(screenPoint)) continue;
        _purchaseInProgress = !HasItemOnStock(slot);
        if (!_purchaseInProgress) AddFeed(slot);
    }
}

void BaseFeedingWindowController::HighlightFeed(bool isOn) {
    // An icon without such a behaviour among its children is left as it is.
    if (auto* jumping = _feedIcon->Object().FindInChildren<JumpingHighlightBehaviour>()) jumping->Highlight(isOn);
}

}  // namespace Ombrel::Tuppet
