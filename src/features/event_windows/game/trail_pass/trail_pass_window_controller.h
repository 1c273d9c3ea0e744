#pragma once

#include "core/engine/time/countdown.h"
#include "events/game/i_trail_pass_window.h"
#include "events/game/trail_pass/trail_pass_window_params.h"
#include "features/event_windows/game/trail_pass/trail_pass_advantages_subwindow_controller.h"
#include "features/event_windows/game/trail_pass/trail_pass_awards_subwindow_controller.h"
#include "features/event_windows/game/trail_pass/trail_pass_task_subwindow_controller.h"
#include "ui/components/engine/tabs/ui_tab_controller.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

class TrailPassesEventModel;

/// The season pass: its tasks, its rewards, and what the gold track brings. Above them a bar shows the way to the next
/// level; it catches up level by level with the points that were earned.
class TrailPassWindowController : public TypedWindowController<TrailPassWindowParams>, public ITrailPassWindow {
public:
    void Initialize() override;

    Task<> ScrollToReward(bool instantly) override;
    Task<> ScrollToEnd(bool instantly) override;

private:
    Task<> BeforeOpenHookAsync() override;
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    void OnChangePage(int pageIndex);
    void RefreshBattlepass();
    void OnBuyBattlepassClick();
    void StartTimer();

    void InstallProgressBar();
    void UpdateProgressBar();
    /// Up to the player's points, with a pause at each level on the way.
    Task<> FillBarAsync();
    Tween FillTo(int points);
    void SetBarRange(int points);
    void ShowPoints();
    int ShownLevel() const;
    void NewLevelAnimation();

    Ref<UiTabController> _tabs;
    std::vector<Ref<SceneObject>> _pageBackgrounds;
    Ref<TrailPassTaskSubwindowController> _taskSubwindow;
    Ref<TrailPassAwardsSubwindowController> _awardsSubwindow;
    Ref<TrailPassAdvantagesSubindowController> _advantagesSubwindow;
    Ref<Slider> _barSlider;
    Ref<Label> _barProgressTxt;
    Ref<Label> _barLevelTxt;
    Ref<SceneObject> _barLevelIcon;
    Ref<Label> _timerTxt;
    Ref<SceneObject> _buyBattlepassPanel;
    Ref<Button> _buyBattlepassButton;
    Ref<SceneObject> _battlePassPurchasedTitle;

    TrailPassEventDataParams _currentEventData;
    int _lastLevel = 0;  // these two as the bar shows them
    int _lastPoints = 0;
    bool _isAtTheTop = false;
    TaskScope _filling;
    Tween _levelUp;
    Countdown _timer;
    Ref<Subwindow> _currentSubwindow;
    Inject<TrailPassEventObserver> _observer;
    Inject<TrailPassesEventModel> _records;
    Inject<TrailPassesPublicModel> _passes;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(TrailPassWindowController);
};
RECORD_DERIVED(TrailPassWindowController, BaseWindowController, _tabs, _pageBackgrounds, _taskSubwindow,
               _awardsSubwindow, _advantagesSubwindow, _barSlider, _barProgressTxt, _barLevelTxt, _barLevelIcon,
               _timerTxt, _buyBattlepassPanel, _buyBattlepassButton, _battlePassPurchasedTitle)

}  // namespace Ombrel::Tuppet
