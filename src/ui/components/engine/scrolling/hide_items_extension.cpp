/*
 * Hides an entry by flagging it, sending the row to where it will rest without it, and shrinking
 * its width to 0. The flag is set before the sums, so the entry drops out of them by itself. It
 * also makes a second Hide of the same entry do nothing.
 */
#include "ui/components/engine/scrolling/hide_items_extension.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ItemHideHelper, Hide)
COMPONENT(HideItemsExtension, Hide)

void ItemHideHelper::Hide() {
    const Item* card = Object().Get<Item>();
    if (card && card->IsPlaced()) OnHide.Fire(card->GetItemData()->Index);
}

void HideItemsExtension::Hide(int index) {
    ItemData* entry = Scroll().GetItemData(index);
    if (!entry || entry->IsHidden) return;
    if (auto* card = CardOf<IHideableItem>(*entry)) card->Hide();
    entry->IsHidden = true;

    // Entries that are still shrinking count as gone, or the row would come to rest beyond its end.
    float before = 0;
    float rest = 0;
    for (const ItemData& other : Scroll().GetItemsData()) {
        if (other.IsHidden) continue;
        rest += other.Width;
        if (other.Index < index) before += other.Width;
    }
    // When centred, the closing gap goes to the middle: hiding the third of five cards of 400 in a
    // viewport of 1000 leaves 1600, with 800 before the gap, so x is 500 - 800 = -300.
    if (const auto x = RestingX(rest, centerOnHiddenItem ? std::optional(before) : std::nullopt)) Scroll().MoveTo(*x);

    // The start width is copied, since Width itself falls with every step.
    TweenWidth(*entry, entry->HideFactor, 1, animationParams.HideDuration, animationParams.HideEase,
               [start = entry->Width](float factor) { return start * (1 - factor); });
    OnHide.Fire(index);
}

std::vector<int> HideItemsExtension::GetShownItemIndexes() const {
    std::vector<int> indexes;
    for (const ItemData& entry : Scroll().GetItemsData()) {
        if (!entry.IsHidden) indexes.push_back(entry.Index);
    }
    return indexes;
}

void HideItemsExtension::OnCreate() {
    for (const Item* card : Scroll().GetItems()) {
        if (auto* helper = card->Object().Get<ItemHideHelper>())
            Keep(helper->OnHide.On([this](int index) { Hide(index); }));
    }
}

}  // namespace Ombrel::Engine
