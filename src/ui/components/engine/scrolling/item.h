#pragma once

#include <any>

#include "kit/scene/component.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {

/// One entry of a `CustomizableScroll`. It lives until the list gets new data.
struct ItemData {
    int Index = 0;
    /// Changed by `CustomizableScroll::SetWidth`. An entry without width gets no view.
    float Width = 0;
    std::any UserData;

    // Kept by the list's extensions.
    float CollapsedWidth = 0;
    float ExpandedWidth = 0;
    bool IsExpanded = false;
    float ExpandFactor = 0;
    bool IsHidden = false;
    float HideFactor = 0;
    Tween WidthTween;
};

/// The base of a card in a `CustomizableScroll`, on the root of its view. The list places and sizes the view, and uses
/// it for one entry after another.
class Item : public Component {
public:
    /// Null while the view is spare.
    ItemData* GetItemData() const { return _itemData; }
    bool IsPlaced() const { return _itemData != nullptr; }

    /// The owner's element for the entry. Throws for a spare view, and for another type.
    template <class T>
    const T& UserData() const {
        const T* data = _itemData ? std::any_cast<T>(&_itemData->UserData) : nullptr;
        if (!data) throw std::logic_error("The card shows no entry of this type");
        return *data;
    }

    virtual void SetItemData(ItemData& data);
    virtual void ClearItemData() { _itemData = nullptr; }

    /// Fills the view whenever it gets another entry. It has shown others before, so set every part of it.
    virtual void UpdateComponents() {}

private:
    ItemData* _itemData = nullptr;
};

}  // namespace Ombrel::Engine
