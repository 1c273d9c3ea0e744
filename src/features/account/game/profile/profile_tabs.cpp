// The pages of the profile window, with their rows. Templates are the only users, so there is no header.
#include "balance/engine/progress/achievements_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "features/economy/game/items/materials_lists.h"
#include "flow/engine/achievements/achievements_manager.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "state/engine/progress/achievements_model.h"
#include "state/engine/progress/stats_private_model.h"
#include "ui/components/engine/buttons/two_button_switch.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"
#include "ui/components/engine/items/stages_bar.h"

namespace Ombrel::Tuppet {

/// One achievement, with the reward of its next stage.
class ProfileAchievementElement : public Component {
public:
    struct Params {
        int AchievementId = 0;
        const AchievementPublicScheme* Scheme = nullptr;
        int Points = 0;
        /// How many stages are collected.
        int Stage = 0;
        std::function<void()> RewardCollected;
    };

    // Sets up the row for the stage that comes next. With stages at 10, 50 and 100 points and
    // Stage 1, the next asks for 50: at 30 points the bar stands at 0.6, at 60 the collect button
    // shows. Once the last stage is collected there is no next, so the reward list is emptied and
    // the scheme's maximum serves as threshold.
    void ProvideData(Params params) {
        _shown = std::move(params);
        const AchievementPublicScheme& scheme = *_shown.Scheme;
        Object().SetName(Format("Achievement{0}", _shown.AchievementId));
        _icon->SetSprite(_quests->GetMissionIcon(scheme.Mission));
        _title->SetTextKey(scheme.Title);
        _description->SetTextKey(scheme.Mission.Title());

        const AchievementStageScheme* next = NextStage();
        const int threshold = next ? next->Points : scheme.GetMaxPoints();
        const bool isReached = _shown.Points >= threshold;
        // Stage is a count, and this is the index of the last stage collected: 0 after one, -1
        // after none.
        _stages.SetProgress(_shown.Stage - 1);
        _stages.SetActiveContainer(next && !isReached);
        _rewards->SetupRewardItems(next ? next->Reward : ItemPairs());
        for (const Ref<SceneObject>& object : _doneObjects) object->SetActive(!next);
        _collectButton->SetActive(next && isReached);
        ShowProgress(threshold);
        _sliderParent->SetActive(next != nullptr);
    }

    void OnCollectRewardClick() {
        std::vector<Vec2> places;
        // Read before Collect, since the callback after it may refill the row with the next
        // stage's rewards.
        if (const AchievementStageScheme* next = NextStage())
            for (int index = 0; index < std::ssize(next->Reward); ++index)
                places.push_back(_rewards->GetRewardIconPosition(index));
        // A copy is called, for the callback refreshes the list; should that refill this row,
        // ProvideData would overwrite the very function that is running.
        if (_achievements->Collect(_shown.AchievementId, places)) std::invoke(auto(_shown.RewardCollected));
    }

private:
    // The count of collected stages is also the index of the next one. Null for a count below 0 or
    // when the last is collected, so callers have to test it.
    const AchievementStageScheme* NextStage() const {
        const auto& stages = _shown.Scheme->Stages;
        return _shown.Stage >= 0 && _shown.Stage < std::ssize(stages) ? &stages[_shown.Stage] : nullptr;
    }

    void ShowProgress(int threshold) {
        // Points past the threshold are cut off, so 60 of 50 reads as 50 of 50.
        const int points = std::min(_shown.Points, threshold);
        _progressDone->SetActive(points == threshold);
        _progressFill->SetActive(points > 0 && points < threshold);
        // The lower bound of 1 keeps a threshold of 0 from dividing by zero; the share is then 0
        // and the done mark shows.
        _slider->SetShare(static_cast<float>(points) / static_cast<float>(std::max(threshold, 1)));
        _progressText->SetText(ConvertToCashForm(points) + "/" + ConvertToCashForm(threshold));
    }

    Ref<Image> _icon;
    Ref<Label> _title;
    Ref<Label> _description;
    Ref<ProgressBar> _slider;
    Ref<SceneObject> _sliderParent;
    Ref<SceneObject> _progressDone;
    Ref<SceneObject> _progressFill;
    Ref<Label> _progressText;
    StagesBar _stages;
    std::vector<Ref<SceneObject>> _doneObjects;
    Ref<SceneObject> _collectButton;
    Ref<RewardsListSetupBehaviour> _rewards;

    Params _shown;
    Inject<AchievementsManager> _achievements;
    Inject<IQuestsManager> _quests;

    RECORD_FRIEND(ProfileAchievementElement);
};
RECORD(ProfileAchievementElement, _icon, _title, _description, _slider, _sliderParent, _progressDone, _progressFill,
       _progressText, _stages, _doneObjects, _collectButton, _rewards)
COMPONENT(ProfileAchievementElement, OnCollectRewardClick)

/// The achievements, those that can be collected first. They keep their order for as long as the page is shown.
class ProfileAchievementTab : public Component {
    void OnCreate() override {
        Keep(_list->Bound.On([this](SceneObject& view, int index) { Fill(view, _ids[index]); }));
    }

    void OnEnable() override {
        if (!_view.Data.TryGet()) return;
        _ids.clear();
        for (const auto& [id, achievement] : _view.Model->Content())
            if (achievement.IsActiveAchievement()) _ids.push_back(id);
        // Largest rank first. Equal ones keep the order of the content, which a plain sort would
        // not promise.
        std::ranges::stable_sort(_ids, std::greater(), [this](int id) { return RankOf(id); });
        Refresh();
        if (!_ids.empty()) _list->ScrollTo(0);
    }

    const AchievementPublicScheme& SchemeOf(int id) const { return *(*_view.Model)[id]; }

    // Those ready to collect lead, and among equals the share of the next threshold decides: 30 of
    // 50 gives 0.6, 10 of 50 gives 0.2. Finished ones get -1 and go last. They have to leave
    // before the lookup, as with the last stage collected the index would lie past the end.
    std::pair<bool, float> RankOf(int id) const {
        const AchievementPublicScheme& scheme = SchemeOf(id);
        if (_view.IsFinished(id, scheme)) return {false, -1};
        const int threshold = scheme.Stages[std::max(_view.Data->GetRewardedStage(id), 0)].Points;
        return {_view.IsComplete(id, scheme),
                static_cast<float>(_view.Data->GetPoints(id)) / static_cast<float>(std::max(threshold, 1))};
    }

    // Also the callback of a collected reward. It leaves _ids as they are, so that rows do not
    // change places under the player's finger.
    void Refresh() {
        _alertMark->SetActive(_view.ExistsComplitedAchievement());
        _list->SetCount(static_cast<int>(_ids.size()));
        std::int64_t collected = 0;
        std::int64_t total = 0;
        for (const int id : _ids) {
            collected += _view.Data->GetRewardedStage(id);
            // Counts stages, not achievements: two achievements of three stages, with 1 and 3
            // collected, read 4/6.
            total += std::ssize(SchemeOf(id).Stages);
        }
        _completedCount->SetText(Format("{0}/{1}", collected, total));
    }

    void Fill(SceneObject& row, int id) {
        row.Get<ProfileAchievementElement>()->ProvideData(
            {id, &SchemeOf(id), _view.Data->GetPoints(id), _view.Data->GetRewardedStage(id), [this] { Refresh(); }});
    }

    Ref<RecyclingList> _list;
    Ref<Label> _completedCount;
    Ref<SceneObject> _alertMark;

    std::vector<int> _ids;
    AchievementsViewService _view;

    RECORD_FRIEND(ProfileAchievementTab);
};
RECORD(ProfileAchievementTab, _list, _completedCount, _alertMark)
COMPONENT(ProfileAchievementTab)

/// One statistic, which a tap explains. That of the time played ticks by the second during the first hour.
class ProfileStatsElement : public Component {
public:
    /// Only while it is switched on.
    void ProvideData(int id, const AchievementPublicScheme& scheme) {
        _id = id;
        _mission = &scheme.Mission;
        Object().SetName(Format("Stat{0}", id));
        _titleTxt->SetTextKey(scheme.Title);
        _image->SetSprite(_quests->GetMissionIcon(scheme.Mission));
        // Show takes this as the seconds already gone in the current minute, to begin the count in
        // the middle of it.
        Show(_time->RemainderToNextMinute());
        _events = _signals->On<GameEventSignal>([this](const GameEventSignal& event) {
            // A MinutePassed event opens a new minute, hence 0; other statistics ignore the
            // argument.
            if (event.Eventname == _mission->EventName) Show(0);
        });
    }

    void ShowHint() {
        // The cloud stands above this point, and must not cover the row that it explains.
        const Vec2 place = Object().ToWorld().Point({0, 40});
        _signals->Fire(HintCloudSignal{"VerticalScrollHint",
                                       TextHintParam{.SpawnPosition = place, .Text = _mission->Hint()}, Object().Id()});
    }

private:
    static constexpr int SecondsThatTick = 3600;

    // Ends both the events and the ticking, so a row switched on again stays still until the tab's
    // OnEnable calls ProvideData.
    void OnDisable() override {
        _events = {};
        _ticking.Clear();
    }

    void Show(int secondsSinceMinute) {
        // The old task would go on writing its own seconds over the new text.
        _ticking.Clear();
        const int points = _stats->GetPoints(_id);
        if (_mission->EventName != BaseGameEvents::MinutePassed) return _countTxt->SetText(ConvertToCashForm(points));

        // Bounded so that neither the product nor the seconds added later overflow: for a 32-bit
        // int the most is (35791394 - 1) * 60 = 2147483580, with 67 to spare.
        const int seconds = std::min(points, std::numeric_limits<int>::max() / 60 - 1) * 60;
        _countTxt->SetText(_durations->SecondsToStringLocalized(seconds));
        // 59 minutes and 30 seconds make 3570 and tick; 60 minutes and 5 seconds make 3605 and
        // stand still until the next event.
        if (seconds + secondsSinceMinute <= SecondsThatTick) _ticking.Start(TickAsync(seconds, secondsSinceMinute));
    }

    Task<> TickAsync(int seconds, int secondsSinceMinute) {
        // From 120 and 57 it writes 177, 178 and 179, then ends. The next minute comes from the
        // event, which starts a new task at 0.
        for (; secondsSinceMinute < 60; ++secondsSinceMinute) {
            _countTxt->SetText(_durations->SecondsToStringLocalized(seconds + secondsSinceMinute));
            co_await Delay(1);
        }
    }

    Ref<Label> _titleTxt;
    Ref<Label> _countTxt;
    Ref<Image> _image;

    int _id = 0;
    // Points into the scheme passed to ProvideData, which has to live as long as the row is in
    // use. ShowHint needs it set.
    const MissionPublicScheme* _mission = nullptr;
    Subscription _events;
    TaskScope _ticking;
    Inject<SignalBus> _signals;
    Inject<IQuestsManager> _quests;
    Inject<StatsPrivateModel> _stats;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _durations;

    RECORD_FRIEND(ProfileStatsElement);
};
RECORD(ProfileStatsElement, _titleTxt, _countTxt, _image)
COMPONENT(ProfileStatsElement, ShowHint)

/// All statistics, and the switch that says whether friends may see them.
class ProfileStatsTab : public Component {
    void OnEnable() override {
        if (!_stats.TryGet()) return;
        _visibilitySwitch->Initialize(_stats->StatsAvailable(), [this](bool isOn) { OnSetToggle(isOn); });
        for (const auto& [id, scheme] : _definitions->Content()) {
            if (scheme.Type != "stat") continue;
            // Rows are kept by id, so switching the page on again refills them and copies nothing
            // twice.
            Ref<ProfileStatsElement>& row = _rows[id];
            if (!row) row = CopyOf(*_sampleRow, *_sampleRow->Parent(), true).Get<ProfileStatsElement>();
            row->ProvideData(id, scheme);
        }
    }

    // The switch takes what the model returns, not what was tapped, so it shows the state that the
    // model settled on.
    void OnSetToggle(bool isOn) { _visibilitySwitch->SetValue(_stats->SetStatsAccessible(isOn)); }

    Ref<TwoButtonSwitch> _visibilitySwitch;
    Ref<SceneObject> _sampleRow;

    std::map<int, Ref<ProfileStatsElement>> _rows;
    Inject<StatsPrivateModel> _stats;
    Inject<AchievementsPublicModel> _definitions;

    RECORD_FRIEND(ProfileStatsTab);
};
RECORD(ProfileStatsTab, _visibilitySwitch, _sampleRow)
COMPONENT(ProfileStatsTab)

}  // namespace Ombrel::Tuppet
