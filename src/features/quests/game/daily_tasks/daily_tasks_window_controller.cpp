// `DailyTasksManager` asks for the window by name and parameters, so it needs no header.
#include "core/engine/game_manager.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "features/quests/game/daily_tasks/base_task_item_view.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/base_player_model.h"
#include "ui/components/engine/cells/view_data_provider_extensions.h"
#include "ui/components/engine/items/timer_view.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Tuppet {

/// Draws today's tasks, the day and the week as they are given. It closes by itself when the day is over.
class DailyTasksWindowController : public TypedWindowController<DailyTasksWindowParams> {
public:
    void Initialize() override { _person.emplace(*_charactersPool, *_characterAnchor); }

private:
    Task<> BeforeOpenHookAsync() override {
        const bool hasCharacter = !_gameManager->IsTutorialState();
        // With a character the content moves 35 to the side to make room for it. During a tutorial
        // there is no character and it stays at 0. The vertical -24 holds for both.
        _content->SetOffset({hasCharacter ? 35.f : 0.f, -24});
        if (hasCharacter) co_await _person->LoadPersonage("accountant", "", true);
    }

    void BeforeOpenHook() override {
        UpdateProvideData();
        KeepWhileOpen(CustomParams().OnUpdatedContent.On([this] {
            UpdateProvideData();
            _person->ShowAnimation("Happy");
        }));
        // Both times are on the local clock, so their difference is a plain count of seconds: with
        // the next update 3600 seconds ahead, the countdown runs for 3600. When it ends, the last
        // callback closes the window.
        const int remaining = _player->TimeMomentToNextDailyUpdate() - _time->LocalTime();
        _countdown.Start(
            _time->CurrentTime(), remaining, [this](int left) { OnTick(left); }, nullptr, [this] { FireClose(); });
    }

    Task<> BeforeCloseHookAsync() override { return _person->ReleaseCharacter(); }

    // Without this the countdown would go on after the close, redraw a hidden window and call
    // `FireClose` at the end of the day.
    void AfterCloseHook() override { _countdown.Stop(); }

    void UpdateProvideData() {
        const std::optional<DailyTasksItemsParams>& items = CustomParams().Items;
        // Without items the views keep what they showed before.
        if (!items) return;
        ProvideViewData(_taskViews, items->DailyTasks, [](auto& view, auto& task) { view.ProvideData(task); });
        _dayView->ProvideData(items->DayTask);
        _weekView->ProvideData(items->WeekTask);
    }

    void OnTick(int secondsLeft) {
        // The share of the day that is gone, counted from the last local midnight. At 18:00 that
        // is 64800 / 86400 = 0.75, so the bar below goes to 0.25 and empties towards midnight. The
        // cast comes before the division to keep the fraction.
        const float gone =
            static_cast<float>(_time->LocalTime() - _time->LocalPrevMidnight()) / TimeManager::SecondsInDay;
        // A short tween from the present share to the new one, so that the bar glides between
        // ticks. The text below takes its time from the countdown instead.
        TweenOf(*_timeBar, &ProgressBar::Share, &ProgressBar::SetShare, 1 - gone, 0.05f).Play();
        _timerView->GetTimerText().SetText(_timeText->SecondsToStringLocalized(secondsLeft, true));
    }

    Ref<CanvasRect> _content;
    std::vector<Ref<BaseTaskItemView>> _taskViews;
    Ref<BaseTaskItemView> _dayView;
    Ref<BaseTaskItemView> _weekView;
    Ref<TimerView> _timerView;
    Ref<ProgressBar> _timeBar;
    Ref<SceneObject> _characterAnchor;

    Countdown _countdown;
    // Empty until `Initialize` builds it from the pool and the anchor, so the hooks that use it
    // rely on that call having come first.
    std::optional<PersonageLoaderController> _person;
    Inject<BasePlayerModel> _player;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeText;
    Inject<CharactersTemplatePool> _charactersPool;

    RECORD_FRIEND(DailyTasksWindowController);
};
RECORD_DERIVED(DailyTasksWindowController, BaseWindowController, _content, _taskViews, _dayView, _weekView, _timerView,
               _timeBar, _characterAnchor)
COMPONENT(DailyTasksWindowController)

}  // namespace Ombrel::Tuppet
