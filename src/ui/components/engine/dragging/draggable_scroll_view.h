#pragma once

#include "kit/base/wiring/inject.h"
#include "ui/components/engine/dragging/hover_component.h"

namespace Ombrel::Kit {
class ScrollView;
class ViewTemplates;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class ISoundAdapter;
class TipsComponent;

/// The strip of goods under a production window, out of which the player drags one onto a target. It makes the item
/// views, each with a `HoverComponent` below its root, and ties them to the list, the target and the tip.
///
///     SceneObject& view = _list->AddItemToScroll(isUnlocked, {.OnDragFinish = [this, id](HoverComponent& item, bool) {
///         if (item.InDroptargetRect) StartCraft(id);
///     }});
///     view.SetName(id);
class DraggableScrollView : public Component {
public:
    /// Name the new view by its item's id. An item that is not `draggable` only scrolls the list.
    SceneObject& AddItemToScroll(bool draggable, HoverCallbacks callbacks = {});
    void RemoveAllItems();

    /// Of the first item whose view has this name, or null.
    HoverComponent* GetItemObject(std::string_view id) const;

    /// The middle of the drop target, on the screen. Throws without one.
    Vec2 DropPosition() const { return _dragBorderRect->WorldBounds().Centre(); }

    /// Scrolls to the item of this name; without one, to the end.
    void SetScrollValue(std::string_view itemName);

    /// A window switches its items on after opening, and off before closing: see `HoverComponent::SetActive`.
    void SetActive(bool isActive);
    void HideTips();

private:
    struct Entry {
        Ref<SceneObject> View;
        Ref<HoverComponent> Hover;
    };

    std::vector<Entry>::const_iterator Find(std::string_view name) const;
    void OnTouchDown(HoverComponent& item);
    void OnLeftList();
    void ScrollByCount();

    Ref<TipsComponent> _tipsController;
    bool _isPlayOpenWindowSound = true;
    bool _isPlayCloseWindowSound = true;
    Ref<CanvasRect> _dragBorderRect;    // the drop target
    Ref<CanvasRect> _scrollBorderRect;  // the list's area
    Ref<SceneObject> _layout;           // lays the items out
    std::string _itemTemplate;
    Ref<ScrollView> _scrollRect;
    bool _isTurningScrollFrom = false;  // the list scrolls only with `_minCountForScroll` items or more
    int _minCountForScroll = 6;

    std::vector<Entry> _items;
    Inject<ViewTemplates> _templates;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(DraggableScrollView);
};
RECORD(DraggableScrollView, _tipsController, _isPlayOpenWindowSound, _isPlayCloseWindowSound, _dragBorderRect,
       _scrollBorderRect, _layout, _itemTemplate, _scrollRect, _isTurningScrollFrom, _minCountForScroll)

}  // namespace Ombrel::Engine
