#pragma once

#include "kit/base/records/record.h"
#include "ui/components/engine/scrolling/item.h"

namespace Ombrel::Kit {
class CanvasRect;
class RecyclingList;
class ScrollView;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

enum class ItemsAlign { Left, Center, Right };
ENUM_NAMES(ItemsAlign, Left, Center, Right)

struct ScrollAnimationParams {
    float MoveDuration = 0.4f;
    Ease MoveEase = Ease::OutCubic;
};
RECORD_KEYS(ScrollAnimationParams, (MoveDuration, "moveDuration"), (MoveEase, "moveEase"))

/// A row of cards for any number of entries, shown by a small pool of `Item` views. It lies beside a horizontal
/// `ScrollView` (see Common/Lists/CardRow), which moves it, and adds the `RecyclingList` that hands the views round.
/// What else a row can do is a `ScrollExtension` on the same object. It can be filled before it is first shown.
///
///     _row->SetData(offers);                                               // in the window
///     void OfferCard::UpdateComponents() { Show(UserData<Offer>()); }      // in the card
///
/// An x counts from the left edge of the viewport, so the content's x is 0 at the start and falls as the row scrolls.
class CustomizableScroll : public Component {
public:
    Event<> OnDataChange;

    /// Once after each drag or turn of the wheel, when the row has stopped coasting; and once at the start.
    Event<> OnScrollComplete;
    Event<int> OnFirstIndexChange;

    /// Replaces all entries, and goes back to the start.
    template <std::ranges::input_range Elements>
    void SetData(const Elements& data) {
        SetBoxedData(std::vector<std::any>(std::ranges::begin(data), std::ranges::end(data)));
    }

    // ---- Entries

    std::span<ItemData> GetItemsData() { return _itemsData; }
    /// Null outside the list.
    ItemData* GetItemData(int position);
    void SetWidth(ItemData& entry, float width);
    float XOf(const ItemData& entry) { return ContentX() + WidthBefore(entry.Index); }

    /// Of the entry whose left edge is nearest to the viewport's; -1 without entries.
    int GetFirstIndex();

    // ---- Views, in the order of the pool

    std::vector<Item*> GetItems();
    std::vector<Item*> GetPlacedItems();
    /// Null for an entry that has no view now.
    Item* GetItem(int index);
    Item* GetCenterItem();
    SceneObject& ItemsContainer() const;

    // ---- The place

    ScrollView& View() const;
    float ItemWidth() const { return itemWidth; }
    float ViewportWidth() const;
    float ContentWidth() { return WidthBefore(static_cast<int>(_itemsData.size())); }
    float WidthBefore(int index);
    float ContentX() const;
    float DestContentX() const;

    /// Where content of this width rests when it is narrower than the viewport.
    float AlignedX(float contentWidth) const;

    bool IsInteractable() const;
    /// Off also ends a drag.
    void SetInteractable(bool isInteractable);

    /// Jumps. From beyond its ends the row then springs back; an index without an entry is ignored.
    void SetTo(float x);
    void SetToIndex(int index);
    void SetToIndexCentred(int index);

    /// These play at once. Await the result for the end of the move, which a drag or another move may bring early.
    Tween MoveTo(float x);
    Tween ScrollToIndex(int index);
    /// `onComplete` runs on arrival, or at once in a row that is narrower than its viewport.
    Tween ScrollToIndexCentred(int index, std::function<void()> onComplete = {});

protected:
    void OnCreate() override { List(); }
    void OnEnable() override;
    void OnStart() override { AwaitRest(); }
    void OnDestroy() override;

private:
    RecyclingList& List();
    void Wire();
    void SetBoxedData(std::vector<std::any> data);
    float AlignedShare() const { return static_cast<float>(alignOfSmallList) / 2; }
    std::optional<float> CentredX(int index);
    void TellFirstIndex();
    void AwaitRest();
    Task<> AwaitRestAsync();

    Ref<CanvasRect> sourceItem;
    int itemsCapacity = 7;
    float itemWidth = 400;    // also how far the row can be pulled beyond its ends
    float leftPadding = 100;  // entries this far outside the viewport still get views
    float rightPadding = 100;
    ItemsAlign alignOfSmallList = ItemsAlign::Center;
    ScrollAnimationParams animationParams;

    Ref<RecyclingList> _list;
    std::vector<ItemData> _itemsData;
    int _firstIndex = -1;
    std::int64_t _freshFrame = -1;  // in which it was filled or switched on
    bool _isFilling = false;
    bool _awaitsRest = false;

    RECORD_FRIEND(CustomizableScroll);
};
RECORD(CustomizableScroll, sourceItem, itemsCapacity, itemWidth, leftPadding, rightPadding, alignOfSmallList,
       animationParams)

/// The name under which the design and city-name windows know their row.
using LoopScrollController = CustomizableScroll;

}  // namespace Ombrel::Engine
