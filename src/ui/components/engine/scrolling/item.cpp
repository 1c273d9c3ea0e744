/*
 * Binds the view to its entry first, so that UpdateComponents can already read it.
 */
#include "ui/components/engine/scrolling/item.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(Item)

void Item::SetItemData(ItemData& data) {
    _itemData = &data;
    Object().SetActive(true);
    UpdateComponents();
}

}  // namespace Ombrel::Engine
