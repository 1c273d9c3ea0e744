#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

/// A part of the HUD that shows something of the player's profile or stock. It must be on the stage before the game
/// starts; until then, and in a preview, it shows what its template says.
class PlayerStateView : public Component {
protected:
    void OnCreate() override;

    /// When the game has started, and after every change.
    virtual void Draw() = 0;

private:
    void FollowState();

    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
