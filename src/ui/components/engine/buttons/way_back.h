#pragma once

#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// Stands beside a button that leads back: from a panel to its window, or from another place to the town. The back key
/// taps the one that lies on top before it closes a window, or asks whether to leave the game.
class WayBack : public Component {
public:
    /// Looks at `place` and all below it, and tells whether there is any. One that is covered, or still on its way,
    /// does not answer.
    static bool Tap(SceneObject& place);
};

}  // namespace Ombrel::Engine
