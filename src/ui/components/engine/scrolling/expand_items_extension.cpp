/*
 * Turns a request to expand or collapse an entry into a flag on the entry, a tween of its width
 * and a move of the row. The flag is set before the move is worked out, because XAround reads it
 * to pick the entry's final width. The move counts with final widths rather than those the entry's
 * own tween has reached, so the row heads at once for where it will rest.
 */
#include "ui/components/engine/scrolling/expand_items_extension.h"

#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ItemExpandHelper, Expand, Collapse)
COMPONENT(ExpandItemsExtension, Expand, Collapse)

void ItemExpandHelper::Tell(const Event<int>& event) const {
    const Item* card = Object().Get<Item>();
    if (card && card->IsPlaced()) event.Fire(card->GetItemData()->Index);
}

void ExpandItemsExtension::Expand(int index) {
    ItemData* entry = ShownEntry(index);
    if (!entry) return;
    SetExpanded(*entry, true);
    if (const std::optional<float> x = XAround(*entry)) Scroll().MoveTo(*x);

    if (singleExpandedItem) {
        for (const int other : GetExpandedItemIndexes()) {
            if (other != index) SetExpanded(*Scroll().GetItemData(other), false);
        }
    }
    OnExpand.Fire(index);
}

void ExpandItemsExtension::Collapse(int index) {
    ItemData* entry = ShownEntry(index);
    if (!entry) return;
    SetExpanded(*entry, false);
    if (const std::optional<float> x = XAround(*entry)) Scroll().MoveTo(*x);
    OnCollapse.Fire(index);
}

std::vector<int> ExpandItemsExtension::GetExpandedItemIndexes() const {
    std::vector<int> indexes;
    for (const ItemData& entry : Scroll().GetItemsData()) {
        if (entry.IsExpanded && !entry.IsHidden) indexes.push_back(entry.Index);
    }
    return indexes;
}

// A window may expand a card before the row is first shown.
void ExpandItemsExtension::Prepare() {
    // Both OnCreate and ShownEntry come here; without the flag each event would be subscribed more
    // than once.
    if (std::exchange(_isPrepared, true)) return;
    Keep(Scroll().OnDataChange.On([this] { OnDataChange(); }));
    Keep(Scroll().OnScrollComplete.On([this] { OnScrollComplete(); }));
    Keep(Scroll().View().DragStarted.On([this] { _wasMoved = true; }));
    Keep(Scroll().View().Wheeled.On([this] { _wasMoved = true; }));
    for (const Item* card : Scroll().GetItems()) {
        auto* helper = card->Object().Get<ItemExpandHelper>();
        if (!helper) continue;
        Keep(helper->OnExpand.On([this](int index) { Expand(index); }));
        Keep(helper->OnCollapse.On([this](int index) { Collapse(index); }));
    }
    NoteWidths();
}

void ExpandItemsExtension::NoteWidths() {
    for (ItemData& entry : Scroll().GetItemsData()) {
        // Zero stands for not yet noted. Width has to be read before a tween changes it, or a
        // half-widened card would count as collapsed.
        if (entry.CollapsedWidth == 0) entry.CollapsedWidth = entry.Width;
        if (entry.ExpandedWidth == 0) entry.ExpandedWidth = itemExpandedWidth;
    }
}

void ExpandItemsExtension::OnDataChange() {
    NoteWidths();
    const ItemData* first = Scroll().GetItemData(0);
    // If collapsed cards are centred, the clamp still brings a long row to its start: a first card
    // of 400 in a viewport of 1920 gives 960 - 200 = 760, cut to 0.
    if (const std::optional<float> x = first ? XAround(*first) : std::nullopt) Scroll().SetTo(*x);
}

// The row's first rest is no choice of the player, and must not take the place of a card that the window has expanded.
void ExpandItemsExtension::OnScrollComplete() {
    if (!_wasMoved || !singleExpandedItem || !expandAfterScroll || GetExpandedItemIndexes().empty()) return;
    if (const Item* card = Scroll().GetCenterItem()) Expand(card->GetItemData()->Index);
}

ItemData* ExpandItemsExtension::ShownEntry(int index) {
    Prepare();
    ItemData* entry = Scroll().GetItemData(index);
    return entry && !entry->IsHidden ? entry : nullptr;
}

void ExpandItemsExtension::SetExpanded(ItemData& entry, bool isExpanded) {
    // Compared before the flag is overwritten below, so that a card hears only of a real change.
    // An entry without a view just gets the flag and the tween.
    if (auto* card = entry.IsExpanded != isExpanded ? CardOf<IExpandableItem>(entry) : nullptr)
        isExpanded ? card->Expand() : card->Collapse();
    entry.IsExpanded = isExpanded;

    const ExpandAnimationParams& params = animationParams;
    // The tween starts from the factor reached so far, so a card turned back halfway, at 770
    // between 400 and 1140, does not jump.
    TweenWidth(entry, entry.ExpandFactor, isExpanded ? 1 : 0,
               isExpanded ? params.ExpandDuration : params.CollapseDuration,
               isExpanded ? params.ExpandEase : params.CollapseEase,
               [&entry](float factor) { return std::lerp(entry.CollapsedWidth, entry.ExpandedWidth, factor); });
}

// By the widths that the entries are about to have.
std::optional<float> ExpandItemsExtension::XAround(const ItemData& entry) const {
    const bool othersCollapse = entry.IsExpanded && singleExpandedItem;
    const float own = entry.IsExpanded ? entry.ExpandedWidth : entry.CollapsedWidth;
    float before = 0;
    float total = own;
    for (const ItemData& other : Scroll().GetItemsData()) {
        if (other.Index == entry.Index || other.IsHidden) continue;
        const float width = othersCollapse ? other.CollapsedWidth : other.Width;
        total += width;
        if (other.Index < entry.Index) before += width;
    }
    const bool centres = entry.IsExpanded ? centerOnExpandedItem : centerOnCollapsedItem;
    // Expanding the middle one of three cards from 400 to 1140 in a viewport of 1920 gives a total
    // of 1940 and a centre of 400 + 570 = 970, so x is 960 - 970 = -10, within the limits of -20
    // and 0.
    return RestingX(total, centres ? std::optional(before + own / 2) : std::nullopt);
}

}  // namespace Ombrel::Engine
