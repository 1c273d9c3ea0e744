#pragma once

#include "ui/components/engine/scrolling/customizable_scroll.h"

namespace Ombrel::Engine {

/// The base of what a `CustomizableScroll` can be given beside scrolling, on the same object. Extensions don't know of
/// each other; they meet only in the entries.
class ScrollExtension : public Component {
protected:
    CustomizableScroll& Scroll() const;

    /// The card that shows an entry, if there is one and it has this ability.
    template <class Ability>
    Ability* CardOf(const ItemData& entry) const {
        return dynamic_cast<Ability*>(Scroll().GetItem(entry.Index));
    }

    /// The content's x for a row that is about to be `total` wide: aligned if it is narrow, else with the place
    /// `centre` in the middle if one is given, else only drawn back to its end. None when the row can stay where it is.
    std::optional<float> RestingX(float total, std::optional<float> centre) const;

    /// Takes a factor of an entry to `end`, in place of the entry's last width tween. `widthAt` is given the factor,
    /// kept from 0 to 1.
    void TweenWidth(ItemData& entry, float& factor, float end, float seconds, Ease ease,
                    std::function<float(float)> widthAt);
};

}  // namespace Ombrel::Engine
