#pragma once

#include "ui/components/engine/scrolling/scroll_extension.h"

namespace Ombrel::Engine {

class ItemDragHelper;

class IDraggableInfoProvider {
public:
    virtual ~IDraggableInfoProvider() = default;

    /// Asked whenever a card has got another entry.
    virtual bool CheckIfDraggable(const ItemDragHelper& card) const = 0;
};

/// Lets the player drag cards out of a row; each card needs an `ItemDragHelper` on its root. A drag on a card that may
/// not leave, or along the row, scrolls that. A card has left with the finger that carries it.
class DragItemsExtension : public ScrollExtension {
public:
    /// The copy of this card has left the row's area.
    Event<ItemDragHelper&> OnItemDraggedOut;

    /// Set it before the row is filled. Without one, no card can be dragged.
    void SetDraggableInfoProvider(std::shared_ptr<const IDraggableInfoProvider> provider) {
        _provider = std::move(provider);
    }

    void DestroyAllClones();

protected:
    void OnCreate() override;

private:
    void SetUp(ItemDragHelper& card);

    Ref<CanvasRect> _dragBorderRect;
    Ref<CanvasRect> _scrollBorderRect;
    bool _shouldDragDirectionBeLimited = false;
    Vec2 _dragExpectedDirection{0, 1};
    int _dragExpectedDegreesError = 30;

    std::shared_ptr<const IDraggableInfoProvider> _provider;
    std::vector<Ref<ItemDragHelper>> _draggableItems;

    RECORD_FRIEND(DragItemsExtension);
};
RECORD(DragItemsExtension, _dragBorderRect, _scrollBorderRect, _shouldDragDirectionBeLimited, _dragExpectedDirection,
       _dragExpectedDegreesError)

}  // namespace Ombrel::Engine
