/*
 * Declares a view whose numbers are read afresh from the player, stock and balance models on each
 * Draw, so it keeps no copy of them.
 */
#pragma once

#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/player_state_view.h"

namespace Ombrel::Engine {
class IStockModel;
}

namespace Ombrel::Tuppet {

class LevelsBalancePublicModel;
class PlayerModel;

/// The player's level, and the experience gathered towards the next.
class LevelComponent : public PlayerStateView {
private:
    void Draw() override;

    Ref<Label> _levelText;
    Ref<Label> _xpText;
    Ref<ProgressBar> _xpProgress;
    Inject<PlayerModel> _player;
    Inject<IStockModel> _stock;
    Inject<LevelsBalancePublicModel> _levels;

    RECORD_FRIEND(LevelComponent);
};
// The scene links are listed here; the three models are injected instead.
RECORD(LevelComponent, _levelText, _xpText, _xpProgress)

}  // namespace Ombrel::Tuppet
