#pragma once

namespace Ombrel::Kit {
class SceneObject;
struct Rect;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// For a card that goes and has hidden `place`: from now on the player can read what is for sale there, so the buttons
/// below `root` offer it anew. Those of the card itself were in view.
void OfferWhatLiesBelow(const SceneObject& card, const Rect& place, SceneObject& root);

}  // namespace Ombrel::Engine
