// Fire `OpenWindowSignal` with either name and `SpeedUpWindowParams`, while the unit's countdown plays.
#pragma once

#include "kit/canvas/controls/progress_bar.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/items/timer_view.h"
#include "units/engine/base_speed_up_window_controller.h"

namespace Ombrel::Engine {
class IFormulasProvider;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Shows the time left and its price in the hard currency, anew each second, and takes the price that it shows.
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
    virtual std::string SpentTag() const = 0;

    Ref<BaseViewContentButton> _contentView;
    Ref<ProgressBar> progressSlider;
    /// What a building site still wants when its wait is over.
    Ref<SceneObject> _wanted;
    Ref<Label> _wantedText;

    bool _isWanting = false;
    Subscription _progress;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<IFormulasProvider> _formulas;
    Inject<ITill> _till;

    RECORD_FRIEND(BasePaidSpeedUpWindowController);
};
RECORD_DERIVED(BasePaidSpeedUpWindowController, BaseSpeedUpWindowController, _timerView, _contentView, progressSlider,
               _wanted, _wantedText)

/// For any unit. After paying for a crop it leaps to the nearest field of the same crop, so that a row can be hurried
/// tap after tap.
class SpeedUpWindowController : public BasePaidSpeedUpWindowController {
private:
    void UpdateStateBooster() override;
    void OnSpeedUp(const std::string& currency, int price) override;
    std::string SpentTag() const override { return WindowName; }
};
RECORD_DERIVED(SpeedUpWindowController, BasePaidSpeedUpWindowController)

/// For the timer above a building site.
class BuildingSpeedUpWindowController : public BasePaidSpeedUpWindowController {
public:
    static constexpr auto WindowName = "BuildingSpeedUpWindow";

private:
    std::string SpentTag() const override { return WindowName; }
};
RECORD_DERIVED(BuildingSpeedUpWindowController, BasePaidSpeedUpWindowController)

}  // namespace Ombrel::Tuppet
