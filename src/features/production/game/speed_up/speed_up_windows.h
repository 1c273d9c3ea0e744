// Fire `OpenWindowSignal` with either name and `SpeedUpWindowParams`, while the unit's countdown plays.
#pragma once

#include "kit/canvas/controls/progress_bar.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/items/timer_view.h"
#include "units/engine/base_speed_up_window_controller.h"

namespace Ombrel::Engine {
class TimeConvertUtil;
}

namespace Ombrel::Tuppet {

/// Shows the time left and its price, anew each second. The unit takes the price.
class BasePaidSpeedUpWindowController : public BaseSpeedUpWindowController {
protected:
    virtual void UpdateStateBooster() { _timerView->SetActiveBooster(CustomParams().isBoostedState); }

    Ref<TimerView> _timerView;

private:
    void ShowUnit() final;
    void BeforeCloseHook() final;
    void OnTick(int secondsLeft) final;
    std::string_view SoundWindowOpen() const final { return {}; }
    std::string_view SoundWindowClose() const final { return {}; }
    void SpeedUp();
    virtual void OnSpeedUp() {}

    Ref<BaseViewContentButton> _contentView;
    Ref<ProgressBar> progressSlider;
    /// What a building site still wants when its wait is over.
    Ref<SceneObject> _wanted;
    Ref<Label> _wantedText;

    bool _isWanting = false;
    Subscription _progress;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(BasePaidSpeedUpWindowController);
};
RECORD_DERIVED(BasePaidSpeedUpWindowController, BaseSpeedUpWindowController, _timerView, _contentView, progressSlider,
               _wanted, _wantedText)

/// For any unit. After paying for a crop it leaps to the nearest field of the same crop, so that a row can be hurried
/// tap after tap.
class SpeedUpWindowController : public BasePaidSpeedUpWindowController {
private:
    void UpdateStateBooster() override;
    void OnSpeedUp() override;
};
RECORD_DERIVED(SpeedUpWindowController, BasePaidSpeedUpWindowController)

/// For the timer above a building site.
class BuildingSpeedUpWindowController : public BasePaidSpeedUpWindowController {};
RECORD_DERIVED(BuildingSpeedUpWindowController, BasePaidSpeedUpWindowController)

}  // namespace Ombrel::Tuppet
