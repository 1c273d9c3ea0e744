#pragma once

namespace Ombrel::Kit {
class CanvasRect;
}

namespace Ombrel::Engine {

/// For a card that goes. From now on the player can read what is for sale below it, so the buttons there offer it anew.
void OfferWhatLiesBelow(const CanvasRect& card);

}  // namespace Ombrel::Engine
