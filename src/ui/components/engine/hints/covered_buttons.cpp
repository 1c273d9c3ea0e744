#include "ui/components/engine/hints/covered_buttons.h"

#include "kit/canvas/controls/button.h"

namespace Ombrel::Engine {

void OfferWhatLiesBelow(const SceneObject& card, const Rect& place, SceneObject& root) {
    for (Button* button : root.FindAllInChildren<Button>()) {
        const bool isHidden = place.Overlaps(button->OwnRect().WorldBounds());
        if (isHidden && !button->Object().IsAtOrBelow(card)) button->Offer();
    }
}

}  // namespace Ombrel::Engine
