/*
 * Runs a paddock window in which recipes lie in a scrolling list and are dragged onto the animals.
 * Opening builds the list and keeps it in step with the stock; the animals and the list become
 * active once the window is open, and stop before it closes. A finished drag is either refused,
 * which cancels the preview, or sends a copy of the icon to the target and feeds the farm. A
 * waiting task closes the window when the building is gone.
 */
#include "features/production/game/feeding/base_paddock_window_controller.h"

#include "core/engine/signals/economy_signals.h"
#include "features/production/game/crafts/craft_desk.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "state/game/player_model.h"
#include "ui/components/engine/paging/ombrel_scroll_snap.h"

namespace Ombrel::Tuppet {

COMPONENT(PaddockHoverComponent)

void PaddockHoverComponent::Highlight(bool enable) {
    // The exchange stores the new value and compares the old one in a single step, so a repeated
    // call does not restart the delay.
    if (!_highlightImage || std::exchange(_isHighlighted, enable) == enable) return;
    // Without this, a highlight that returns within 0.4 seconds would still be greyed by the
    // earlier wait.
    _greying.Kill();
    if (enable) return _highlightImage->SetGrey(false);
    _greying = Tween::Wait(0.4f).BoundTo(this).OnComplete([this] { _highlightImage->SetGrey(true); }).Play();
}

void PaddockHoverComponent::BackToStartPosition() {
    if (InDroptargetRect) Highlight(false);
    // Over the target the item jumps back at once, since a copy of its icon makes the flight
    // there; elsewhere it glides home.
    FlyBack(InDroptargetRect ? 0 : ReturnSeconds());
}

void PaddockHoverComponent::OnDisable() {
    HoverComponent::OnDisable();
    // Otherwise the first Highlight(true) after enabling could be taken for no change and skipped.
    _isHighlighted = false;
}

HoverComponent* BasePaddockWindowController::GetCraftHoverComponent(std::string_view feedId) const {
    return draggableScrollView->GetItemObject(feedId);
}

void BasePaddockWindowController::BeforeOpenHook() {
    CreateRecipeItems();
    KeepWhileOpen(_signals->On<StockChangedSignal>([this](const StockChangedSignal&) {
        for (const auto& [id, view] : _feedItems) SetupItemView(id, *view);
    }));
    OpeningTasks().Start(CloseWithBuildingAsync());
    ShowFarm();
}

void BasePaddockWindowController::AfterOpenHook() {
    draggableScrollView->SetActive(true);
    StartAnimals();
}

void BasePaddockWindowController::BeforeCloseHook() {
    draggableScrollView->SetActive(false);
    StopAnimals();
}

void BasePaddockWindowController::AfterCloseHook() {
    RemoveSlots();
    // The map refers to the list's views, so it is emptied before they are removed.
    _feedItems.clear();
    draggableScrollView->RemoveAllItems();
}

void BasePaddockWindowController::ShowAmbarWarning(Vec2 screenPoint) {
    CraftDesk desk(TemplateName);
    _warnings->CanShowTextWarning() ? desk.Say("warehouse_full", screenPoint) : desk.OpenStockFullWindow();
}

void BasePaddockWindowController::CreateRecipeItems() {
    _feedItems.clear();
    draggableScrollView->RemoveAllItems();
    for (const auto& [id, level] : RecipeEnumerator()) {
        const bool isOpen = _player->Level() >= level;
        SceneObject& view = draggableScrollView->AddItemToScroll(
            isOpen, {.OnTouchDown = [this, id] { CraftInfo().SetupView(id); },
                     .OnDragStart = [this, id](bool) { PreviewCraft(id); },
                     .OnDragFinish = [this, id](HoverComponent& item,
                                                bool isTaken) { OnDragFinishHandler(id, item, isTaken); }});
        view.SetName(id);
        SetupItemView(id, view);
        _feedItems[id] = &view;
        // Shows one locked recipe as a preview and stops. At level 5, with recipes for levels 1,
        // 4, 7 and 9, three are listed and the third is locked. This relies on the recipes coming
        // in order of level.
        if (!isOpen) break;
    }
}

void BasePaddockWindowController::OnDragFinishHandler(const std::string& feedId, HoverComponent& item, bool isTaken) {
    if (!CustomParams().AnimalFeedingUnitBehaviour) return;
    if (!item.InDroptargetRect || isTaken || State() != WindowStatesEnum::Opened || !CanAddFeed(feedId)) {
        // Clears the flag that BackToStartPosition reads, so that a refused item counts as dropped
        // outside the target.
        item.InDroptargetRect = false;
        return CancelPreviewCraft();
    }
    SceneObject& icon = *item.Object().FindChild("Icon");
    SceneObject& copy = CopyOf(icon, Object());
    copy.DestroyChildren();
    // The copy has another parent than the icon, so its place is set in world coordinates.
    copy.SetWorldPosition(icon.WorldPosition());
    FlyRecipeToTarget(copy);

    // The change of the warehouse fades it in again.
    icon.Get<Image>()->SetAlpha(0);
    // Comes after the icon is hidden; in the other order, hiding it could undo the fade that the
    // stock change starts.
    AddFeed(feedId);
}

Task<> BasePaddockWindowController::CloseWithBuildingAsync() {
    co_await Until([this] { return !CustomParams().AnimalFeedingUnitBehaviour; });
    FireClose();
}

}  // namespace Ombrel::Tuppet
