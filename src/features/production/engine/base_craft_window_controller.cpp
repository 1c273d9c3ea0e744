/*
 * Fills a strip with recipes and turns the drag of one into a preview and, on a drop inside the
 * target, into a start. The base class wires the callbacks of each item at the opening and follows
 * the drag through _craftPreviewWasShown, while derived classes supply the recipes, the look and
 * the craft itself. The guided variant adds a highlight that a search signal raises and the next
 * touch lowers.
 */
#include "features/production/engine/base_craft_window_controller.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/signals/flow_signals.h"
#include "kit/base/tasks/waits.h"
#include "ui/components/engine/highlights/highlight_behaviours.h"

namespace Ombrel::Engine {

HoverComponent* BaseCraftWindowController::GetCraftHoverComponent(std::string_view itemId) const {
    return draggableScrollView->GetItemObject(itemId);
}

void BaseCraftWindowController::BeforeOpenHook() {
    draggableScrollView->RemoveAllItems();
    for (const auto& [id, level] : RecipeEnumerator()) {
        const bool isAvailable = PlayerLevel() >= level;
        // The callbacks hold their own copy of the id, since the list it comes from ends with the
        // loop.
        SceneObject& view = draggableScrollView->AddItemToScroll(
            isAvailable,
            {.OnTouchDown = [this, id] { OnItemDownHandler(id); },
             .OnDrag = [this, id](HoverComponent& item, Vec2) { OnDrag(id, item.InDroptargetRect); },
             .OnDragFinish = [this, id](HoverComponent& item,
                                        bool isTaken) { OnDragFinish(id, item.InDroptargetRect && !isTaken); }});
        view.SetName(id);
        SetupItemView(id, view, isAvailable);
        // The recipes must come sorted by level. At player level 3, levels 1, 3, 5 and 8 give two
        // open items and a locked one, and the fourth is not added.
        if (!isAvailable) break;
    }
    OpeningTasks().Start(CloseWithBuildingAsync());
}

void BaseCraftWindowController::AfterOpenHook() { draggableScrollView->SetActive(true); }

void BaseCraftWindowController::BeforeCloseHook() {
    draggableScrollView->SetActive(false);
    _craftPreviewWasShown = false;
}

void BaseCraftWindowController::AfterCloseHook() { draggableScrollView->RemoveAllItems(); }

std::function<void()> BaseCraftWindowController::RetryOf(std::string itemId) {
    // The weak pointer stands for this one opening. If the window has been opened again with new
    // params, the lock no longer yields the present ones, and nothing starts.
    return [self = Ref(this), opening = std::weak_ptr(_params), itemId = std::move(itemId)] {
        if (self && self->State() != WindowStatesEnum::Closed && opening.lock() == self->_params)
            self->StartCraft(itemId);
    };
}

void BaseCraftWindowController::OnDrag(const std::string& itemId, bool isInside) {
    // Only a change passes: the reports out, in, in, out give one preview and one cancel.
    if (std::exchange(_craftPreviewWasShown, isInside) == isInside) return;
    isInside ? PreviewCraft(itemId) : CancelPreviewCraft();
}

void BaseCraftWindowController::OnDragFinish(const std::string& itemId, bool isInside) {
    _craftPreviewWasShown = false;
    // Also runs when no preview was shown, so an override has to bear that. A drop on a window
    // that is closing gets this far but starts nothing.
    CancelPreviewCraft();
    if (isInside && State() == WindowStatesEnum::Opened) StartCraft(itemId);
}

Task<> BaseCraftWindowController::CloseWithBuildingAsync() {
    co_await Until([this] { return !CustomParams().CraftBehaviour; });
    FireClose();
}

void BaseGuidedCraftWindowController::BeforeOpenHook() {
    BaseCraftWindowController::BeforeOpenHook();
    KeepWhileOpen(_signals->On<HighlightFoundProductItemSignal>(
        [this](const HighlightFoundProductItemSignal& found) { HighlightProduct(found.ProductId); }));
}

void BaseGuidedCraftWindowController::OnItemDownHandler(const std::string& itemId) {
    BaseCraftWindowController::OnItemDownHandler(itemId);
    _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseCraft.CraftTakeFromPanel);
    LowerHighlight();
}

void BaseGuidedCraftWindowController::HighlightProduct(std::string_view productId) {
    for (HoverComponent* item : Object().FindAllInChildren<HoverComponent>()) {
        // BeforeOpenHook names the view after its recipe, and the hover component has to lie
        // directly under that view for this to find the id.
        const std::string& recipe = item->Object().Parent()->Name();
        if (!EqualsIgnoringCase(recipe, productId)) continue;
        LowerHighlight();
        draggableScrollView->SetScrollValue(recipe);
        _highlightedItem = item->Object().FindInChildren<JumpingHighlightBehaviour>();
        // A recipe without the jumping part is still scrolled to.
        if (_highlightedItem) _highlightedItem->Highlight(true);
        return;
    }
}

void BaseGuidedCraftWindowController::LowerHighlight() {
    if (_highlightedItem) _highlightedItem->Highlight(false);
    _highlightedItem = nullptr;
}

}  // namespace Ombrel::Engine
