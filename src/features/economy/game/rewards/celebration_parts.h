// What the windows of rewards and levels have in common.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/canvas/controls/button.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"

namespace Ombrel::Kit {
class OpacityGroup;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

class MaterialItemBehaviour;

/// A shown copy of `source` below `parent`, with an item or a unit and "x" and its count.
MaterialItemBehaviour& MakeRewardEntry(const MaterialItemBehaviour& source, SceneObject& parent, const ItemPair& entry,
                                       bool isUnit);

inline float Seconds(int milliseconds) { return static_cast<float>(milliseconds) / 1000; }

/// These two hide their target at once and play.
Tween PopIn(SceneObject& object, float delay);
Tween FadeIn(OpacityGroup& group, float delay, float seconds);

/// Two arrows that turn a row by whole pages. Each shows while there is more on its side.
class RowPager : public Component {
public:
    CustomizableScroll& Row() const { return *_row; }
    Button& NextButton() const { return *_nextButton; }
    int ViewCount() const { return _viewCount; }

    /// After the row was filled. A row that fits, or whose paging is off, stays still and has no arrows.
    void SetPaging(bool isOn);

    void ScrollPrev();
    void ScrollNext();

protected:
    void OnCreate() override;

private:
    int LastFirstIndex() const { return static_cast<int>(_row->GetItemsData().size()) - _viewCount; }
    void ShowArrows(int firstIndex);

    Ref<CustomizableScroll> _row;
    Ref<Button> _prevButton;
    Ref<Button> _nextButton;
    int _viewCount = 7;

    bool _isPaging = false;

    RECORD_FRIEND(RowPager);
};
RECORD(RowPager, _row, _prevButton, _nextButton, _viewCount)

}  // namespace Ombrel::Tuppet
