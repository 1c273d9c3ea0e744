/*
 * Makes and animates entries for windows that celebrate something, and turns a row page by page.
 * In `RowPager` a click scrolls the row, the row reports its new first index, and that report
 * switches the arrows. `_isPaging` guards both the scrolling and the reports.
 */
#include "features/economy/game/rewards/celebration_parts.h"

#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Tuppet {

COMPONENT(RowPager)

MaterialItemBehaviour& MakeRewardEntry(const MaterialItemBehaviour& source, SceneObject& parent, const ItemPair& entry,
                                       bool isUnit) {
    auto& view = *CopyOf(source.Object(), parent, true).Get<MaterialItemBehaviour>();
    view.Object().SetName(entry.first);
    isUnit ? view.SetupUnit(entry.first) : view.SetupMaterial(entry.first);
    view.SetupCountWithX(entry.second);
    return view;
}

Tween PopIn(SceneObject& object, float delay) {
    // Shrunk now rather than when the tween starts, or the object would stand there at full size
    // during the delay.
    object.SetLocalScale({0, 0});
    return ScaleTo(object, {1, 1}, 0.5f).Eased(Ease::OutBack).After(delay).Play();
}

Tween FadeIn(OpacityGroup& group, float delay, float seconds) {
    group.SetAlpha(0);
    return FadeTo(group, 1, seconds).Eased(Ease::OutCubic).After(delay).Play();
}

void RowPager::OnCreate() {
    Keep(_prevButton->Clicked.On([this] { ScrollPrev(); }));
    Keep(_nextButton->Clicked.On([this] { ScrollNext(); }));
    Keep(_row->OnFirstIndexChange.On([this](int index) {
        if (_isPaging) ShowArrows(index);
    }));
}

void RowPager::SetPaging(bool isOn) {
    // With 7 in view, a row of 7 has a last first index of 0 and nothing to turn; a row of 10 has
    // 3.
    _isPaging = isOn && LastFirstIndex() > 0;
    _row->SetInteractable(_isPaging);
    ShowArrows(0);
}

void RowPager::ShowArrows(int firstIndex) {
    _prevButton->Object().SetActive(_isPaging && firstIndex > 0);
    _nextButton->Object().SetActive(_isPaging && firstIndex < LastFirstIndex());
}

void RowPager::ScrollPrev() {
    if (_isPaging) _row->ScrollToIndex(std::max(_row->GetFirstIndex() - _viewCount, 0));
}

void RowPager::ScrollNext() {
    // Stops at the last full view: of 10 cards with 7 in view, a step from 0 leads to 3, not to 7.
    if (_isPaging) _row->ScrollToIndex(std::min(_row->GetFirstIndex() + _viewCount, LastFirstIndex()));
}

}  // namespace Ombrel::Tuppet
