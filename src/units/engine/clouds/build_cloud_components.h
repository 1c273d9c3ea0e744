// The bubble with the time that a construction still takes, in its two makes. The template decides between them.
#pragma once

#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "kit/scene/world/sprite_view.h"
#include "units/engine/behaviours/i_speed_up_unit.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Engine {

class IActiveBoosters;
class IGameManager;
class TimeConvertUtil;

/// A tap offers to buy the time down; the cloud's listeners do not hear of it.
class BaseBuildCloudComponent : public BaseCloudUnitComponent {
public:
    /// Follows that countdown, in place of the one before, until the cloud goes back to its pool.
    void SetSpeedUpUnit(InterfaceRef<ISpeedUpUnit> unit);

private:
    void OnTapped() final;
    void OnReleased() final;
    virtual void ShowProgress(float progress, int secondsLeft) = 0;
    /// Adds what this make has to say, and names its window.
    virtual std::string PrepareWindow(SpeedUpWindowParams& params) const = 0;

    Inject<TimeConvertUtil> _timeTexts;
    Ref<Label> _timerText;
    InterfaceRef<ISpeedUpUnit> _unit;
    Subscriptions _following;

    RECORD_FRIEND(BaseBuildCloudComponent);
};
RECORD_DERIVED(BaseBuildCloudComponent, BaseCloudUnitComponent, _timerText)

/// Its bar glides. It opens the window that fields have too.
class BuildCloudComponent : public BaseBuildCloudComponent {
    void OnDisable() override { _filling.Kill(); }
    void ShowProgress(float progress, int secondsLeft) override;
    std::string PrepareWindow(SpeedUpWindowParams& params) const override;

    Inject<IActiveBoosters> _boosters;  // may be missing
    Inject<IGameManager> _game;
    Ref<ProgressBar> _progressBar;
    Tween _filling;

    RECORD_FRIEND(BuildCloudComponent);
};
RECORD_DERIVED(BuildCloudComponent, BaseBuildCloudComponent, _progressBar)

/// Its bar is a sprite that grows once a second. It opens the window of building sites.
class BuildTimerSpriteRendererCloudComponent : public BaseBuildCloudComponent {
    void ShowProgress(float progress, int secondsLeft) override;
    std::string PrepareWindow(SpeedUpWindowParams& params) const override;

    /// With a scale of 2.78 its left end stays in place.
    Ref<SpriteView> _progressBar;

    RECORD_FRIEND(BuildTimerSpriteRendererCloudComponent);
};
RECORD_DERIVED(BuildTimerSpriteRendererCloudComponent, BaseBuildCloudComponent, _progressBar)

}  // namespace Ombrel::Engine
