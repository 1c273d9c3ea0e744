/*
 * Shows a quest event's task cards, their stage stars and the reward boxes. A task card works with
 * two numbers: the real progress given to SetData, and the points already viewed or collected,
 * which pick the current stage. FillTowards runs the bar towards that stage and swaps it for the
 * collect button if the real progress gets there. A click reports the collection through the
 * observer, pops the star and moves on to the next stage, until ShowCompleted dims the card.
 */
#include "features/event_windows/game/quest_event/quest_event_views.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "events/game/stages/quest_event_observer.h"
#include "features/quests/game/quests/mission_help.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(StarController)
COMPONENT(TaskCardController)
COMPONENT(RewardBoxController)

void StarController::SetDone(bool isImmediate) {
    // A pop still running would go on scaling the star after the state set here.
    _pop.Kill();
    _doneObject->SetActive(true);
    _doneObject->SetLocalScale(isImmediate ? Vec2{1, 1} : Vec2{0, 0});
    if (isImmediate) return;
    _pop = Tween::Sequence()
               .Then(ScaleTo(*_doneObject, {1.2f, 1.2f}, 0.3f).Eased(Ease::OutCubic))
               .Then(ScaleTo(*_doneObject, {1, 1}, 0.2f).Eased(Ease::OutCubic))
               .Play();
}

void StarController::SetUnchecked() {
    _pop.Kill();
    _doneObject->SetActive(false);
}

void RewardBoxController::Initialize(int index, int points, bool isDone, std::function<void(int)> onPress) {
    _index = index;
    _onPress = std::move(onPress);
    _pointsCount->SetText(ConvertToCashForm(points));
    SetDone(isDone);
}

void RewardBoxController::SetDone(bool isDone) {
    _greenCheck->SetActive(isDone);
    _icon->SetActive(!isDone);
    _pointsCount->Object().SetActive(!isDone);
}

// ---- The card

void TaskCardController::OnCreate() {
    _searchButton->SetOnlyListener([this] { OnButtonSearch(); });
    _collectButton->SetOnlyListener([this] { OnCollectBtnClick(); });
}

void TaskCardController::SetData(const QuestEventTaskPublicScheme& task, int progress, int viewedProgress,
                                 const std::string& currency) {
    // The fields come first, since SetProgress at the end reads the stages and the real progress
    // from them.
    _taskId = task.Id;
    _mission = task.Mission;
    _stages = task.Stages;
    _taskProgress = progress;
    if (_title) _title->Localize(_mission.Title());
    CheckSearchBtn();
    InitializeIcon();
    _rewardIcon->SetSprite(_atlases->GetSprite(currency, "items"));
    SetProgress(viewedProgress);
}

void TaskCardController::Release() { _filling.Kill(); }

// Nobody has to be shown where money comes from.
void TaskCardController::CheckSearchBtn() {
    const auto& target = _mission.Target;
    // The empty check must stay first, as front() needs an element.
    if (target.empty() ||
        (target.front().Collection == "items" && CurrencyName::IsCurrencySoftOrHard(target.front().Item)))
        _searchButton->Object().SetActive(false);
}

void TaskCardController::InitializeIcon() { _icon->SetSprite(_quests->GetMissionIcon(_mission)); }

int TaskCardController::StagesReachedBy(int progress) const {
    // Counts the stages up to the first one that needs more, so they must be in rising order of
    // points. With stages at 10, 30 and 60, a progress of 5 gives 0, 30 gives 2, and 60 gives 3,
    // which equals StageCount() and means all are done.
    const auto further = std::ranges::find_if(_stages, [=](const auto& stage) { return stage.Points > progress; });
    return static_cast<int>(further - _stages.begin());
}

void TaskCardController::ShowStars(int done) {
    for (int index = 0; index < static_cast<int>(_stars.size()); ++index) {
        // Stars beyond the task's stages are hidden: with 5 stars, 3 stages and 1 done, the first
        // is checked, two are open and two are off.
        _stars[index]->Object().SetActive(index < StageCount());
        index < done ? _stars[index]->SetDone(true) : _stars[index]->SetUnchecked();
    }
}

void TaskCardController::ShowCompleted() {
    // The end of a running fill would switch the bar or the collect button on again.
    _filling.Kill();
    _rewardSection->SetActive(false);
    _progress->Object().SetActive(false);
    _searchButton->Object().SetActive(false);
    _collectButton->Object().SetActive(false);
    _greenCheck->SetActive(true);
    if (_canvasGroup) _canvasGroup->SetAlpha(0.7f);
}

void TaskCardController::SetProgressText(int current, int needed) {
    _progressText->SetText(Format("{0} / {1}", ConvertToCashForm(current), ConvertToCashForm(needed)));
}

void TaskCardController::FillTowards(int needed, float delay, float seconds) {
    const bool isReached = _taskProgress >= needed;
    // Capped at the stage: 45 points towards 30 read as 30 / 30.
    SetProgressText(std::min(_taskProgress, needed), needed);
    // Short of the stage there is nothing to collect, so the progress is reported at once. A
    // reached stage is reported by the click.
    if (!isReached) _observer->Handler().OnTaskRewardRecieved(_taskId, _taskProgress);
    _sounds->PlaySound(SFX::UI().DecorEvent.ProgressBar);

    // `needed` belongs to a stage above the points already counted, so with progress of 0 or more
    // it is not zero.
    const float share = static_cast<float>(std::min(_taskProgress, needed)) / static_cast<float>(needed);
    _filling.Kill();
    _filling = TweenOf(*_progress, &ProgressBar::Share, &ProgressBar::SetShare, share, seconds)
                   .After(delay)
                   .OnComplete([this, isReached] {
                       _collectButton->Object().SetActive(isReached);
                       _progress->Object().SetActive(!isReached);
                   })
                   .Play();
}

void TaskCardController::SetProgress(int viewedProgress) {
    _greenCheck->SetActive(false);
    _collectButton->Object().SetActive(false);
    // Has to precede the lookup below, where the index would be past the end. A task without
    // stages also counts as completed.
    if (StagesReachedBy(viewedProgress) == StageCount()) {
        ShowStars(StageCount());
        return ShowCompleted();
    }

    _lastViewedStage = StagesReachedBy(viewedProgress);
    const TaskStageScheme& stage = _stages[_lastViewedStage];
    _rewardText->SetText(ConvertToCashForm(stage.Reward));
    ShowStars(_lastViewedStage);
    SetProgressText(viewedProgress, stage.Points);
    // The share is counted from zero, not from the previous stage: 15 points towards 30 fill half
    // the bar.
    _progress->SetShare(static_cast<float>(viewedProgress) / static_cast<float>(stage.Points));
    if (_taskProgress != viewedProgress) FillTowards(stage.Points, 0.5f, 0.8f);
}

void TaskCardController::OnCollectBtnClick() {
    if (_lastViewedStage >= StageCount()) return;
    _observer->Handler().CollectTask(_taskId, _rewardIcon->Object().WorldPosition());
    _collectButton->Object().SetActive(false);
    // Uses the index of the stage just collected, so it must run before UpdateProgress moves it
    // on.
    _stars.at(_lastViewedStage)->SetDone(false);
    _sounds->PlaySound(SFX::UI().DecorEvent.PointsStartFly);
    // Passes this stage's points, not the real progress, so stages are collected one at a time.
    // With stages at 10, 30 and 60 and a progress of 45, collecting the first fills the bar to 30
    // and brings the button back. Collecting the second fills it to 45 / 60, and the button stays
    // off.
    UpdateProgress(_stages[_lastViewedStage].Points);
}

void TaskCardController::UpdateProgress(int collectedProgress) {
    _lastViewedStage = StagesReachedBy(collectedProgress);
    if (_lastViewedStage == StageCount()) return ShowCompleted();

    const TaskStageScheme& stage = _stages[_lastViewedStage];
    // The bar was hidden when the collect button took its place.
    _progress->Object().SetActive(true);
    _rewardText->SetText(ConvertToCashForm(stage.Reward));
    _progress->SetShare(0);
    // A next stage that is already reached fills faster, in 0.3 s, before its button appears.
    FillTowards(stage.Points, 0, _taskProgress < stage.Points ? 0.5f : 0.3f);
}

void TaskCardController::OnButtonSearch() { MissionHelp().LeadTo(_mission); }

}  // namespace Ombrel::Tuppet
