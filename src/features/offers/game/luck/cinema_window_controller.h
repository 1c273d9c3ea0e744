// The cinema's window: the prizes that come with the present film, and the advert that wins the next of them.
#pragma once

#include "buildings/game/luck/attraction_window_params.h"
#include "buildings/game/luck/cinema_unit_behaviour.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CinemaWindowSlot : public Component {
public:
    void SetupAsItem(SpriteRef icon, int count) { Setup(icon, count, false); }
    /// It has been won.
    void SetupAsCheck(SpriteRef icon) { Setup(icon, 0, true); }

private:
    void Setup(SpriteRef icon, int count, bool isWon);

    Ref<SceneObject> _effect, _check;
    Ref<Image> _icon;
    Ref<Label> _count;

    RECORD_FRIEND(CinemaWindowSlot);
};
RECORD(CinemaWindowSlot, _effect, _check, _icon, _count)

/// All that it shows belongs to the cinema, which counts on while the window is closed.
class CinemaWindowController : public TypedWindowController<AttractionWindowParams> {
private:
    void Initialize() override;
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    CinemaUnitBehaviour& Cinema() const;
    void RefreshSlots();
    void RefreshAdvert();
    void ShowCapTimer(int secondsLeft);
    void ShowCycleTimer(int secondsLeft);
    void OnWatchClick();
    static void GiveReward(CinemaUnitBehaviour& cinema, SignalBus& signals, Ref<CinemaWindowController> window);

    std::vector<Ref<CinemaWindowSlot>> _slots;
    Ref<Button> _watchButton;
    Ref<SceneObject> _watchDescription, _timerDescription, _capTimer, _buttonAndTimer, _allCollected;
    Ref<Label> _capTimerText, _cycleTimerText;
    Ref<ProgressBar> _capProgress;

    Inject<SpriteAtlasManager> _atlases;
    Inject<TimeConvertUtil> _times;

    RECORD_FRIEND(CinemaWindowController);
};
RECORD_DERIVED(CinemaWindowController, BaseWindowController, _slots, _watchButton, _watchDescription, _timerDescription,
               _capTimer, _buttonAndTimer, _allCollected, _capTimerText, _cycleTimerText, _capProgress)

}  // namespace Ombrel::Tuppet
