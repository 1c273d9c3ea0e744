#pragma once

#include "ui/components/engine/scrolling/scroll_extension.h"

namespace Ombrel::Engine {

class IHideableItem {
public:
    virtual void Hide() = 0;

protected:
    ~IHideableItem() = default;
};

/// On a card, for its buttons to call. The event carries the index of the card's entry.
class ItemHideHelper : public Component {
public:
    Event<int> OnHide;

    void Hide();
};

struct HideAnimationParams {
    float HideDuration = 0.4f;
    Ease HideEase = Ease::OutCubic;
};
RECORD_KEYS(HideAnimationParams, (HideDuration, "hideDuration"), (HideEase, "hideEase"))

/// Shrinks a card of a row to nothing, until the row gets new data. The others close the gap.
class HideItemsExtension : public ScrollExtension {
public:
    Event<int> OnHide;

    void Hide(int index);
    std::vector<int> GetShownItemIndexes() const;

protected:
    void OnCreate() override;

private:
    bool centerOnHiddenItem = true;
    HideAnimationParams animationParams;

    RECORD_FRIEND(HideItemsExtension);
};
RECORD(HideItemsExtension, centerOnHiddenItem, animationParams)

}  // namespace Ombrel::Engine
