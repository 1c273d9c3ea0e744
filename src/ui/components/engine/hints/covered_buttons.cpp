#include "ui/components/engine/hints/covered_buttons.h"

#include "kit/canvas/controls/button.h"
#include "kit/scene/stage.h"

namespace Ombrel::Engine {

void OfferWhatLiesBelow(const CanvasRect& card) {
    const Rect covered = card.WorldBounds();
    for (Button* button : card.GetStage().Root().FindAllInChildren<Button>()) {
        // Those of the card itself were in view.
        if (button->Object().IsAtOrBelow(card.Object())) continue;
        if (button->OwnRect().WorldBounds().Overlaps(covered)) button->Offer();
    }
}

}  // namespace Ombrel::Engine
