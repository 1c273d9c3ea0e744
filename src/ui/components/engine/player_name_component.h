#pragma once

#include "kit/canvas/label.h"
#include "ui/components/engine/player_state_view.h"

namespace Ombrel::Engine {

class BasePlayerModel;

/// The player's name, which is also the town's.
class PlayerNameComponent : public PlayerStateView {
private:
    void Draw() override;

    Ref<Label> _nameText;
    Inject<BasePlayerModel> _player;

    RECORD_FRIEND(PlayerNameComponent);
};
RECORD(PlayerNameComponent, _nameText)

}  // namespace Ombrel::Engine
