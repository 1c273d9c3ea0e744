#pragma once

#include "core/engine/boot/game_start.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {
class IStockModel;
}

namespace Ombrel::Tuppet {

class LevelsBalancePublicModel;
class PlayerModel;

/// The player's level, and the experience gathered towards the next, which counts up.
class LevelComponent : public Component {
private:
    void OnStart() override;
    void FollowPlayer();
    void Draw(bool isAnimated);
    void CountUp();
    void SetFigures(int count);
    void ShowHint();
    void OpenLevelWindow();

    Ref<Label> _levelText;
    Ref<Label> _xpText;
    Ref<ProgressBar> _xpProgress;
    Ref<Button> _clickCollider;  // tells how much is missing
    Ref<Button> _expButton;      // opens the window of the levels
    Ref<SceneObject> _pointForHint;

    int _maxExp = 0;
    int _currExp = 0;
    int _count = 0;  // as it is drawn
    Tween _tweener;
    GameStart _gameStart;
    Inject<SignalBus> _signals;
    Inject<PlayerModel> _player;
    Inject<IStockModel> _stock;
    Inject<LevelsBalancePublicModel> _levels;

    RECORD_FRIEND(LevelComponent);
};
RECORD_KEYS(LevelComponent, (_levelText, "levelText"), (_xpText, "xpText"), (_xpProgress, "xpProgress"), _clickCollider,
            _expButton, _pointForHint)

}  // namespace Ombrel::Tuppet
