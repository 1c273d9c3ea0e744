#pragma once

#include "kit/canvas/canvas_rect.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/behaviours/i_speed_up_unit.h"

namespace Ombrel::Engine {

class CamerasManager;

/// A bubble above a unit that offers to end its wait. It follows the unit on the screen, brings it into view once, and
/// closes when the wait is over or the unit is gone. Opened by force, it glides from the unit before to the next one.
/// The game's subclass shows the time and the price.
class BaseSpeedUpWindowController : public TypedWindowController<SpeedUpWindowParams> {
public:
    static constexpr auto WindowName = "SpeedUpWindow";

protected:
    /// The window is about to open.
    virtual void ShowUnit() {}
    virtual void OnTick(int secondsLeft) = 0;

    /// Whether the opener wants the window to close without its animation.
    bool IsOverrideableClose();

    Ref<CanvasRect> body;
    Ref<BindLocale> _titleTxt;

private:
    void BeforeOpenHook() final;
    void AfterCloseHook() final { _timerWatch.Clear(); }
    void OnLateUpdate() override;
    void TrackUnit();
    void GlideFrom(Vec2 place);
    void FocusCamera();

    Subscriptions _timerWatch;
    Tween _glide;
    /// What is left of the glide.
    Vec2 _way;
    Inject<CamerasManager> _cameras;

    RECORD_FRIEND(BaseSpeedUpWindowController);
};
RECORD_DERIVED(BaseSpeedUpWindowController, BaseWindowController, body, _titleTxt)

}  // namespace Ombrel::Engine
