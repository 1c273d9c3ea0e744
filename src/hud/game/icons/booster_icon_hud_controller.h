#pragma once

#include "core/engine/boot/game_start.h"
#include "core/engine/time/countdown.h"
#include "economy/engine/boosters/boosters_manager.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The HUD's icon of the active boosters: of several, it shows the one that ends first, on a background for their
/// number. It is away while there are none.
class BoosterIconHudController : public Component {
private:
    void OnStart() override;
    void OnDestroy() override { _timer.Stop(); }

    /// By id; what ends first comes first.
    std::vector<std::pair<std::string, BoosterRun>> FindActiveBoosters() const;
    void UpdateActivatedBoosters();
    void Animate(bool isShown, std::function<void()> then = {});

    Ref<SceneObject> _bg1, _bg2, _bg3;
    Ref<Image> _icon;
    Ref<Label> _timerTxt;
    Ref<Button> _button;

    Countdown _timer;
    Tween _animation;
    GameStart _gameStart;
    Inject<IBoosterManager> _boostersManager;
    Inject<SpriteAtlasManager> _spriteAtlasManager;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(BoosterIconHudController);
};
RECORD(BoosterIconHudController, _bg1, _bg2, _bg3, _icon, _timerTxt, _button)

}  // namespace Ombrel::Tuppet
