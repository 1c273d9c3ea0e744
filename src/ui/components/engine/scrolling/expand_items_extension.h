#pragma once

#include "ui/components/engine/scrolling/scroll_extension.h"

namespace Ombrel::Engine {

class IExpandableItem {
public:
    virtual void Expand() = 0;
    virtual void Collapse() = 0;

protected:
    ~IExpandableItem() = default;
};

/// On a card, for its buttons to call. The events carry the index of the card's entry.
class ItemExpandHelper : public Component {
public:
    Event<int> OnExpand;
    Event<int> OnCollapse;

    void Expand() { Tell(OnExpand); }
    void Collapse() { Tell(OnCollapse); }

private:
    void Tell(const Event<int>& event) const;
};

struct ExpandAnimationParams {
    float ExpandDuration = 0.4f;
    Ease ExpandEase = Ease::OutCubic;
    float CollapseDuration = 0.4f;
    Ease CollapseEase = Ease::OutCubic;
};
RECORD_KEYS(ExpandAnimationParams, (ExpandDuration, "expandDuration"), (ExpandEase, "expandEase"),
            (CollapseDuration, "collapseDuration"), (CollapseEase, "collapseEase"))

/// Widens a card of a row and brings it to the middle, and narrows it again. Hidden entries are left alone.
class ExpandItemsExtension : public ScrollExtension {
public:
    Event<int> OnExpand;
    /// Not for a card that collapses to make way for another.
    Event<int> OnCollapse;

    void Expand(int index);
    void Collapse(int index);
    std::vector<int> GetExpandedItemIndexes() const;

protected:
    void OnCreate() override { Prepare(); }

private:
    void Prepare();
    void NoteWidths();
    void OnDataChange();
    void OnScrollComplete();
    ItemData* ShownEntry(int index);
    void SetExpanded(ItemData& entry, bool isExpanded);
    std::optional<float> XAround(const ItemData& entry) const;

    float itemExpandedWidth = 1140;
    bool singleExpandedItem = true;
    bool expandAfterScroll = true;  // while one card is expanded, the one that a drag leaves in the middle takes over
    bool centerOnExpandedItem = true;
    bool centerOnCollapsedItem = true;
    ExpandAnimationParams animationParams;

    bool _isPrepared = false;
    bool _wasMoved = false;

    RECORD_FRIEND(ExpandItemsExtension);
};
RECORD(ExpandItemsExtension, itemExpandedWidth, singleExpandedItem, expandAfterScroll, centerOnExpandedItem,
       centerOnCollapsedItem, animationParams)

}  // namespace Ombrel::Engine
