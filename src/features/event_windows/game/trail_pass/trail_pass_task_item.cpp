/*
 * Draws one task of the trail pass and plays its completion. Initialize compares the current
 * progress with the one noted in the caller's map, and that decides between a still bar, a bar
 * that fills at once and a finish held back for ProcessAnimation. The held-back finish is a chain:
 * the bar fills, the check mark pops, the points fly, and the end of the flight ends IsPlaying.
 * Release belongs before the destruction of the item, so that a finish not yet played still sends
 * its points.
 */
#include "features/event_windows/game/trail_pass/trail_pass_task_item.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/events/trail_passes_public_model.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/utility/number_helpers.h"
#include "features/quests/game/quests/mission_help.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float FillSeconds = 0.5f;
constexpr auto TrailPassPoints = "trail_pass_points";

}  // namespace

COMPONENT(TrailPassTaskItem)

void TrailPassTaskItem::OnCreate() {
    Keep(_buttonSearch->Clicked.On([this] { OnButtonSearch(); }));
    Keep(_clickCollider->Clicked.On([this] { OnClickCollider(); }));
}

void TrailPassTaskItem::Initialize(const TrailPassTaskPublicScheme& task, int progress, ShownTaskProgress& shown) {
    _id = task.Id;
    _reward = task.Reward;
    _mission = task.Mission;
    // A value that is not a number makes a goal of 1, so the task is done with the first step.
    _goal = ParseInt(_mission.Value).value_or(1);
    _shown = &shown;
    _taskCompleted = false;
    _animationCompleted = true;
    if (_descriptionTxt) _descriptionTxt->SetTextKey(_mission.Title());
    UpdateProgressBar(progress);
    InitializeIcon();
    _rewardTxt->SetText("x" + ConvertToCashForm(_reward));
}

// With a goal of 10, 4 shown last and 7 now, the bar starts at 4 and fills to 7. With 12 now, it
// stays at 4 and the task waits as completed. A task shown for the first time is noted with its
// current progress, so nothing moves.
void TrailPassTaskItem::UpdateProgressBar(int progress) {
    // Less than was shown: the task has been dealt anew.
    const auto [entry, isNew] = _shown->try_emplace(_id, progress);
    if (progress < entry->second) entry->second = progress;
    const int last = std::exchange(entry->second, progress);

    // An older filling would go on writing to the bar after it has been set back.
    _filling.Kill();
    _bar->SetRange(0, static_cast<float>(_goal));
    _bar->SetValue(static_cast<float>(std::min(last, _goal)));
    ShowCount(std::min(last, _goal));
    ShowDone(last >= _goal);
    if (last >= _goal || progress == last) return;
    if (progress >= _goal)
        _taskCompleted = true;
    else
        _filling = FillTo(progress).Play();
}

void TrailPassTaskItem::ShowCount(int count) {
    _barProgressTxt->SetText(Format("{0} / {1}", ConvertToCashForm(count), ConvertToCashForm(_goal)));
}

void TrailPassTaskItem::ShowDone(bool isDone) {
    // An interrupted pop may have left the mark at scale zero, where it would be active but
    // invisible.
    _checkMark->SetLocalScale({1, 1});
    _checkMark->SetActive(isDone);
    if (_greenSubstrate) _greenSubstrate->SetActive(isDone);
    _buttonSearch->Object().SetActive(!isDone && !_mission.Target.empty());
    _bar->Object().SetActive(!isDone);
    _rewardCost->SetActive(!isDone);
}

// The tween comes back unplayed, so that ProcessAnimation can add its completion step before it
// starts.
Tween TrailPassTaskItem::FillTo(int progress) {
    return TweenOf(
               *_bar, &Slider::GetValue, [](Slider& bar, float value) { bar.SetValue(value); },
               static_cast<float>(progress), FillSeconds)
        .BoundTo(*this)
        .OnStep([this] { ShowCount(static_cast<int>(_bar->GetValue())); });
}

void TrailPassTaskItem::ProcessAnimation() {
    _animationCompleted = false;
    _filling = FillTo(_goal)
                   .OnComplete([this] {
                       // Cleared just before the points are sent, so a later Release does not send
                       // them a second time.
                       _taskCompleted = false;
                       ShowCheckMarkAnimation();
                   })
                   .Play();
}

void TrailPassTaskItem::ShowCheckMarkAnimation() {
    ShowDone(true);
    _checkMark->SetLocalScale({0, 0});
    _checking = Tween::Sequence()
                    .Then(ScaleTo(*_checkMark, {1.2f, 1.2f}, 0.3f).After(0.1f))
                    .Then(ScaleTo(*_checkMark, {1, 1}, 0.1f))
                    .Play();
    // The flight can outlast the item, hence the check of the reference before the flag is set.
    FlyPoints([item = Ref(this)] {
        if (item) item->_animationCompleted = true;
    });
}

void TrailPassTaskItem::FlyPoints(std::function<void()> onClose) {
    _signals->Fire(RewardSignal(TrailPassPoints, _reward, "TrailPassWindow")
                       .SetOnlyFly()
                       .AddPosition(_rewardTxt->Object().WorldPosition())
                       .SetOnClose(std::move(onClose)));
}

void TrailPassTaskItem::Release() {
    _filling.Kill();
    _checking.Kill();
    // Points on their way arrive without the item.
    if (std::exchange(_taskCompleted, false)) FlyPoints(nullptr);
    _animationCompleted = true;
}

// The mission's own icon goes first, then that of its first target. With neither, the image keeps
// what it had.
void TrailPassTaskItem::InitializeIcon() {
    if (!_mission.Icon.empty()) return _itemIcon->SetSprite(_atlases->GetSprite(_mission.Icon, "ui_icons"));
    if (_mission.Target.empty()) return;
    const MissionTargetScheme& target = _mission.Target.front();
    _itemIcon->SetSprite(_descriptions.IconOf(target.Item, target.Collection));
}

void TrailPassTaskItem::OnButtonSearch() { MissionHelp().LeadTo(_mission); }

void TrailPassTaskItem::OnClickCollider() {
    // Items with a description label already show the title, so the hint is left to those without
    // one.
    if (_descriptionTxt) return;
    TrailPassRewardHintParam hint;
    hint.SpawnPosition = _hintPoint->WorldPosition();
    hint.DescriptionText = _mission.Title();
    _signals->Fire(HintCloudSignal{.HintCloudId = "BattlePassOneTextHint",
                                   .Param = hint,
                                   .InstanceTargetId = Object().Id(),
                                   .IsGuiHint = true,
                                   .CloseOnStartTouch = true});
}

}  // namespace Ombrel::Tuppet
