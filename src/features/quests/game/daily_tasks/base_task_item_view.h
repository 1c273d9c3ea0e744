// The view of one task, for any list of tasks. Each part of its template may be missing.
#pragma once

#include "core/engine/time/countdown.h"
#include "core/engine/time/saved_moment.h"
#include "flow/game/daily_tasks/daily_tasks_window_params.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/items/stages_bar.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Kit {
class Atlases;
}

namespace Ombrel::Engine {
class IFormulasProvider;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Keeps a task locked for `Hold` seconds from `CreateAt`. The callbacks may be empty.
struct TaskHold {
    SavedMoment CreateAt;
    int Hold = 0;
    std::function<void()> OnSkipClick;
    /// Takes the price and ends the wait, as the one who holds the task does the whole deed.
    std::function<void()> OnSpeedUpClick;
};

/// The time that a task is still locked, and what it costs to end it now. It is a field of its view.
class TimerComponentCreateHold {
public:
    void Setup(const TaskHold& source, std::function<void()> onHoldOver);
    void Stop() { _timer.Stop(); }

private:
    void OnTick(int secondsLeft);

    Ref<Label> _timerText;
    Ref<Label> _priceText;

    Countdown _timer;
    Inject<IFormulasProvider> _formulas;
    Inject<TimeConvertUtil> _timeText;

    RECORD_FRIEND(TimerComponentCreateHold);
};
RECORD(TimerComponentCreateHold, _timerText, _priceText)

class BaseTaskItemView : public Component {
public:
    void ProvideData(TaskItemParams item);
    /// Only a view whose template has `_isLockable` heeds the hold.
    void ProvideDataAndTimerLockable(TaskItemParams item, TaskHold hold);

    /// Counts up from what the same task showed before, and collects the reward if that fills it.
    void InterpolateProgressValue();

private:
    using Objects = std::vector<Ref<SceneObject>>;

    void OnCreate() override;
    void UpdateView();
    void ShowProgress(float current);
    void ShowIcon();
    void UpdateLockState();
    void OnCollect();

    Ref<BindLocale> _description;
    Ref<Image> _icon;
    Ref<Label> _progressText;
    Ref<ProgressBar> _progressBar;
    StagesBar _stages;
    Ref<MateriaulsItemsComponent> _materials;
    Ref<Button> _collectButton;
    Ref<Button> _searchButton;
    // What shows in each state.
    Objects _whenCompleted;
    Objects _whenReadyToCollect;
    Objects _whenCollected;

    bool _isLockable = false;
    Objects _whenLocked;
    Ref<Button> _speedUpButton;
    Ref<Button> _skipButton;
    TimerComponentCreateHold _holdTimer;

    std::optional<TaskItemParams> _item;
    std::optional<TaskHold> _hold;
    int _previousValue = 0;
    Tween _counting;
    Inject<Atlases> _atlases;
    Inject<TimeManager> _time;

    RECORD_FRIEND(BaseTaskItemView);
};
RECORD(BaseTaskItemView, _description, _icon, _progressText, _progressBar, _stages, _materials, _collectButton,
       _searchButton, _whenCompleted, _whenReadyToCollect, _whenCollected, _isLockable, _whenLocked, _speedUpButton,
       _skipButton, _holdTimer)

}  // namespace Ombrel::Tuppet
