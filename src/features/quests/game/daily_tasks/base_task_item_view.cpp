/*
 * Shows one task with its title, materials, icon, progress and stages, and an optional hold that
 * locks it for a time. New data goes through ProvideData into UpdateView, which redraws from _item
 * and, if the view is lockable, sets the lock from _hold. InterpolateProgressValue counts from the
 * earlier progress to the new one and collects the reward if the task is full. The end of a hold
 * leads back to UpdateView, which judges the lock anew.
 */
#include "features/quests/game/daily_tasks/base_task_item_view.h"

#include "balance/engine/formulas/i_formulas_provider.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/timer_create_hold.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

void SetAllActive(const std::vector<Ref<SceneObject>>& objects, bool isActive) {
    for (const Ref<SceneObject>& object : objects) object->SetActive(isActive);
}

void Bind(const Ref<Button>& button, std::function<void()> listener) {
    if (button) button->SetOnlyListener(std::move(listener));
}

// A copy, as the callee may give the view another task.
void CallIfSet(std::function<void()> action) {
    if (action) action();
}

}  // namespace

COMPONENT(BaseTaskItemView, InterpolateProgressValue)

void BaseTaskItemView::OnCreate() {
    // The listeners look up _item or _hold at the press, so binding them once serves whatever task
    // is shown later.
    Bind(_collectButton, [this] { OnCollect(); });
    Bind(_searchButton, [this] { CallIfSet(_item ? _item->OnSearchFind : nullptr); });
    Bind(_skipButton, [this] { CallIfSet(_hold ? _hold->OnSkipClick : nullptr); });
    Bind(_speedUpButton, [this] { CallIfSet(_hold ? _hold->OnSpeedUpClick : nullptr); });
}

void BaseTaskItemView::ProvideData(TaskItemParams item) {
    // Has to be worked out before _item is replaced. The same title at 3 and then at 5 gives 3 to
    // count from; another title at 5 gives 5, so nothing is counted up.
    _previousValue = _item && _item->Title == item.Title ? _item->ProgressCurrent : item.ProgressCurrent;
    _item = std::move(item);
    UpdateView();
}

void BaseTaskItemView::ProvideDataAndTimerLockable(TaskItemParams item, TaskHold hold) {
    // Comes first because ProvideData redraws at once, and UpdateLockState reads _hold.
    _hold = std::move(hold);
    ProvideData(std::move(item));
}

void BaseTaskItemView::UpdateView() {
    // A count still running would write over the new progress.
    _counting.Kill();
    if (_description && !_item->Title.empty()) _description->Localize(_item->Title);
    if (_materials) _materials->ProvideData(_item->Materials);
    ShowProgress(static_cast<float>(_item->ProgressCurrent));
    _stages.SetProgress(_item->ProgressCurrent - 1);
    ShowIcon();

    SetAllActive(_whenCompleted, _item->IsCompleted);
    SetAllActive(_whenReadyToCollect, _item->IsPossibleToCollectReward());
    SetAllActive(_whenCollected, _item->IsCompleted && _item->IsCollectedReward);
    if (_searchButton) _searchButton->Object().SetActive(static_cast<bool>(_item->OnSearchFind));
    if (_isLockable) UpdateLockState();
}

void BaseTaskItemView::ShowProgress(float current) {
    // The text is rounded up while the bar is exact: 3.5 of 10 is written as 4, with the bar at
    // 0.35.
    if (_progressText)
        _progressText->SetText(Format("{0}/{1}", ConvertToCashForm(static_cast<int>(std::ceil(current))),
                                      ConvertToCashForm(_item->ProgressMax)));
    if (_progressBar) _progressBar->SetShare(current / static_cast<float>(_item->ProgressMax));
}

void BaseTaskItemView::ShowIcon() {
    if (!_icon || _item->KeyIcon.empty()) return;
    // The first atlas that has the icon wins, and "items" is the fallback. An empty key has
    // returned above and leaves the picture as it was.
    for (const char* atlas : {"ui_icons", "units"})
        if (const SpriteRef sprite = _atlases->Find(Format("{0}/{1}", atlas, _item->KeyIcon)))
            return _icon->SetSprite(sprite);
    _icon->SetSprite(_atlases->Get("items/" + _item->KeyIcon));
}

void BaseTaskItemView::InterpolateProgressValue() {
    if (!_item) return;
    const auto from = static_cast<float>(_previousValue);
    const auto to = static_cast<float>(_item->ProgressCurrent);
    const auto show = [this, from, to](float share) { ShowProgress(from < to ? std::lerp(from, to, share) : to); };

    _counting.Kill();
    // Growing progress counts for a second. Otherwise the final value stands for half a second,
    // and after either wait a full task is collected without a press.
    _counting = Tween::Over(this, from < to ? 1 : 0.5f, show).Eased(Ease::Linear).OnComplete([this] {
        if (_item->ProgressCurrent >= _item->ProgressMax) OnCollect();
    });
    _counting.Play();
}

void BaseTaskItemView::OnCollect() {
    // Copied for the same reason as in CallIfSet. The callback gets the place of the materials, or
    // of the view itself if it has none.
    if (const auto collect = _item ? _item->OnCollectReward : nullptr)
        collect((_materials ? _materials->Object() : Object()).WorldPosition());
}

// ---- The lock

void BaseTaskItemView::UpdateLockState() {
    const bool isLocked = _hold && IsInHoldingState(*_hold, _time->CurrentTime());
    SetAllActive(_whenLocked, isLocked);
    if (!isLocked) return _holdTimer.Stop();
    // The timer's end runs UpdateView, which comes back here and either unlocks the view or starts
    // the timer again.
    _holdTimer.Setup(*_hold, [this] { UpdateView(); });
}

void TimerComponentCreateHold::Setup(const TaskHold& source, std::function<void()> onHoldOver) {
    _timer.Start(source.CreateAt, source.Hold, [this](int left) { OnTick(left); }, nullptr, std::move(onHoldOver));
}

void TimerComponentCreateHold::OnTick(int secondsLeft) {
    if (_timerText) _timerText->SetText(_timeText->SecondsToStringLocalized(secondsLeft, true));
    // The price depends on the seconds left, so it is worked out again at each tick.
    if (_priceText) _priceText->SetText(ConvertToCashForm(_formulas->GetSpeedUpCost(secondsLeft)));
}

}  // namespace Ombrel::Tuppet
