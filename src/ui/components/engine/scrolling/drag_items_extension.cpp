/*
 * Hooks the row up to the drag helpers on its pooled views once, at creation. After that a helper
 * is set up anew each time it asks for data. The provider is questioned at that moment, so its
 * answer fits the entry that the view shows by then.
 */
#include "ui/components/engine/scrolling/drag_items_extension.h"

#include "kit/canvas/canvas_rect.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/dragging/item_drag_helper.h"

namespace Ombrel::Engine {

COMPONENT(DragItemsExtension, DestroyAllClones)

void DragItemsExtension::DestroyAllClones() {
    for (const Ref<ItemDragHelper>& card : _draggableItems) {
        if (card) card->DestroyClone();
    }
}

void DragItemsExtension::OnCreate() {
    for (const Item* item : Scroll().GetItems()) {
        auto* card = item->Object().Get<ItemDragHelper>();
        // The first view without a helper ends the loop, so the views after it stay unwired too.
        if (!card) break;
        _draggableItems.emplace_back(card);
        Keep(card->OnDataUpdateNeeded.On([this, item, card] {
            if (item->IsPlaced()) SetUp(*card);
        }));
    }
}

void DragItemsExtension::SetUp(ItemDragHelper& card) {
    card.SetupItem({.Draggable = _provider && _provider->CheckIfDraggable(card),
                    .OnDragStart = [this, &card](bool) { OnItemDraggedOut.Fire(card); },
                    .DragBorderRect = _dragBorderRect,
                    .ScrollBorderRect = _scrollBorderRect});
    card.Scroll = &Scroll();
    card.ShouldDragDirectionBeLimited = _shouldDragDirectionBeLimited;
    card.DragExpectedDirection = _dragExpectedDirection;
    card.DragExpectedDegreesError = _dragExpectedDegreesError;
}

}  // namespace Ombrel::Engine
