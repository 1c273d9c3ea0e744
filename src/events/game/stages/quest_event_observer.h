#pragma once

#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "balance/game/events/quest_event_public_model.h"
#include "events/game/stages/quest_event_window_params.h"
#include "events/game/stages/staged_event_observer.h"
#include "state/game/events/quest_event_model.h"

namespace Ombrel::Engine {
class IRewardTemplateProvider;
}

namespace Ombrel::Tuppet {

class LevelsBalancePublicModel;

/// Runs the quest events: tasks count ordinary play, their stages pay the event's points, and those climb a ladder of
/// rewards.
class QuestEventObserver : public StagedEventObserver<QuestEventModel, QuestEventScheme, QuestEventPublicModel,
                                                      QuestEventPublicScheme, ICompletableEventObserver> {
public:
    /// Answers for the running event, and throws `std::logic_error` while there is none.
    class DataProvider {
    public:
        explicit DataProvider(QuestEventObserver& owner) : _owner(owner) {}

        /// The index of the next reward of the ladder.
        int CurrentStage() const { return GetEarnedRewardIndex() + 1; }
        int MaxLevel() const { return static_cast<int>(_owner.PublicScheme().Config.Rewards.size()) - 1; }
        bool Completed() const { return CurrentStage() > MaxLevel(); }
        int GetEarnedRewardIndex() const { return _owner.PrivateScheme().EarnedRewardIndex; }

        int Points() const;
        const std::string& Currency() const { return _owner.PublicScheme().Currency; }
        const std::string& DecorUnit() const { return _owner.PublicScheme().Decor; }
        /// Where the current stage ends, and where it starts. The first only while rewards are left.
        int NextPoints() const { return _owner.PublicScheme().Config.Rewards.at(CurrentStage()).Points; }
        int PrevPoints() const;

        /// A drawn reward is kept, so that the player gets what was shown.
        ItemPairs GetStageReward(int index) const { return GetStageReward(_owner.GetRunningEvent(), index); }
        /// Also of an event that has ended, as long as it has its record.
        ItemPairs GetStageReward(RunningEvent run, int index) const;

        /// Null when there is none.
        const QuestEventTaskPublicScheme* GetTaskByMission(int missionId) const;
        /// Whether the mission's task has a stage to collect.
        bool IsTaskDone(int missionId) const;

        int GetCountFieldCoeff() const;
        int GetAvOrderCoeff() const;

    private:
        QuestEventObserver& _owner;
        Inject<IRewardTemplateProvider> _rewards;
        Inject<LevelsBalancePublicModel> _levels;
    };

    class ProgressHandler : public BaseEventProgressHandler {
    public:
        explicit ProgressHandler(QuestEventObserver& owner) : BaseEventProgressHandler(owner), _owner(owner) {}

        /// Gives the points of the task's next stage, if that is reached; they fly from `place`, on the screen.
        void CollectTask(int taskId, Vec2 place);
        /// The player has seen the task's progress up to here, and no stage of it waits before that.
        void OnTaskRewardRecieved(int taskId, int progress);
        /// Only the window that congratulates stays open.
        void OnCompletedAllStages() { _tasks.Start(CongratulateAsync()); }

    private:
        std::optional<std::span<const EventMissionScheme>> GetMissions(int eventId) const override;
        void OnImplementMission(const EventMissionScheme& mission, RunningEvent run,
                                const GameEventSignal& signal) override;
        Task<> CongratulateAsync();

        QuestEventObserver& _owner;
        /// By definition. The balance keeps its old contents, so an address never means another event.
        mutable std::map<const QuestEventPublicScheme*, std::vector<EventMissionScheme>> _missions;
        TaskScope _tasks;
    };

    void OpenWindow(RunningEvent run) override;
    /// It has no announcement to see.
    bool IsSawAnnounce(RunningEvent) const override { return true; }

    DataProvider& Data() { return _data; }
    ProgressHandler& Handler() { return *_handler; }

    std::string WindowName() const { return QuestEventWindowParams::WindowName(PublicScheme().Theme); }

    /// First those with a stage to collect, last those that are done.
    std::vector<QuestEventTaskPublicScheme> GetSortedTasksList() const;

private:
    std::string PrefabWindowKey() const override { return "QuestEventWindow"; }
    std::string CharacterName() const override { return "teacher_wren"; }
    std::vector<std::string> AlertTags() const override { return {InfoAlert(), TaskAlert}; }
    std::unique_ptr<BaseEventProgressHandler> InstantiateEventHandler() override;
    void OnInitialized() override;
    /// The balance may ask for less or more than it did. Just those stages that were collected stay so.
    void KeepCollectedStages(const QuestEventPublicScheme& event, RunningEvent run);
    std::string GetPreviewWindowPrefabName(Preview preview, int eventId) const override;

    const std::vector<TaskStageScheme>& StagesOf(int taskId) const;
    int StageCount(const QuestEventPublicScheme& event) const override { return std::ssize(event.Config.Rewards); }
    int PointsOf(const QuestEventPublicScheme& event, RunningEvent, int stage) const override {
        return event.Config.Rewards[stage].Points;
    }
    bool ArePointsSpent() const override { return false; }
    ItemPairs RewardOf(const QuestEventPublicScheme&, RunningEvent run, int stage) override {
        return _data.GetStageReward(run, stage);
    }
    RewardSignal Wrap(ItemPairs reward) const override {
        return RewardSignal(std::move(reward), "QuestEventWindow").SetChest({});
    }
    int CollectPoints(const QuestEventPublicScheme& event, RunningEvent run) override;
    void CloseWindows(const QuestEventPublicScheme& event) override;

    /// A task has a stage to collect.
    static constexpr auto TaskAlert = "quest_event_task";

    DataProvider _data{*this};
    ProgressHandler* _handler = nullptr;
};

}  // namespace Ombrel::Tuppet
