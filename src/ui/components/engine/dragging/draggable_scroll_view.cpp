/*
 * Keeps a scrolling list of hoverable items made from one template, and ties their touches to
 * tips, sounds and the scroll. An added item gets the list's own listeners first and the caller's
 * second. Entries stay in the order of adding, and that order gives the position passed to the
 * snap. Adding an item or clearing the list decides anew whether it can be dragged.
 */
#include "ui/components/engine/dragging/draggable_scroll_view.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "ui/components/engine/dragging/tips_component.h"
#include "ui/components/engine/paging/ombrel_scroll_snap.h"

namespace Ombrel::Engine {

COMPONENT(DraggableScrollView)

SceneObject& DraggableScrollView::AddItemToScroll(bool draggable, HoverCallbacks callbacks) {
    SceneObject* view = _templates->Instantiate(_itemTemplate, *_layout);
    HoverComponent* item = view ? view->FindInChildren<HoverComponent>(Search::InactiveToo) : nullptr;
    // Covers both a template that gave no view and a view without a `HoverComponent` in it.
    if (!item) throw std::logic_error(Format("\"{0}\" is no template with a HoverComponent", _itemTemplate));
    _items.push_back({view, item});
    ScrollByCount();

    item->DragDisabled = !draggable;
    item->Init(_scrollBorderRect.Get(), _dragBorderRect.Get(), Object().Get<OmbrelScrollSnap>());
    item->Listen({.OnTouchDown = [this, item] { OnTouchDown(*item); },
                  .OnTouchUp =
                      [this] {
                          if (_tipsController) _tipsController->HideOnceRead();
                      },
                  .OnDragStart = [this](bool) { OnLeftList(); },
                  .OnDragFinish = [this](HoverComponent&, bool) { HideTips(); }});
    item->Listen(std::move(callbacks));
    return *view;
}

void DraggableScrollView::RemoveAllItems() {
    // The list is emptied first, so whatever runs during the destruction finds no old entries in
    // it.
    for (const Entry& entry : std::exchange(_items, {})) {
        if (entry.View) entry.View->Destroy();
    }
    HideTips();
    ScrollByCount();
}

HoverComponent* DraggableScrollView::GetItemObject(std::string_view id) const {
    const auto found = Find(id);
    return found == _items.end() ? nullptr : found->Hover.Get();
}

void DraggableScrollView::SetScrollValue(std::string_view itemName) {
    auto* snap = Object().Get<OmbrelScrollSnap>();
    // The position counts from 0, so the name of the third item gives 2.
    if (snap && !_items.empty()) snap->SpecificScreenCommand(static_cast<int>(Find(itemName) - _items.begin()));
}

// A listener of an item may fill the list anew.
void DraggableScrollView::SetActive(bool isActive) {
    // The loop runs over a copy, because a refill would invalidate iterators into `_items`; an
    // entry whose `Hover` has become empty is skipped.
    for (const Entry& entry : std::vector(_items)) {
        if (entry.Hover) entry.Hover->SetActive(isActive);
    }
}

void DraggableScrollView::HideTips() {
    if (_tipsController) _tipsController->HideTip();
}

auto DraggableScrollView::Find(std::string_view name) const -> std::vector<Entry>::const_iterator {
    return std::ranges::find_if(_items,
                                [name](const Entry& entry) { return entry.View && entry.View->Name() == name; });
}

void DraggableScrollView::OnTouchDown(HoverComponent& item) {
    if (!_tipsController) return;
    if (_isPlayOpenWindowSound) _sound->PlaySound(BaseSFX::BaseUI().BaseWindows.SmallWindowOpen);
    _tipsController->ShowTip(item.Object());
}

void DraggableScrollView::OnLeftList() {
    if (_tipsController && _isPlayCloseWindowSound) _sound->PlaySound(BaseSFX::BaseUI().BaseWindows.SmallWindowClose);
    HideTips();
}

void DraggableScrollView::ScrollByCount() {
    // With `_minCountForScroll` at 4, three items hold the list still and a fourth lets it be
    // dragged.
    if (_isTurningScrollFrom && _scrollRect) _scrollRect->SetDraggable(std::ssize(_items) >= _minCountForScroll);
}

}  // namespace Ombrel::Engine
