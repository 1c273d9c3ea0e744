#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/progress/mission_scheme.h"

namespace Ombrel::Engine {

struct MissionPublicScheme;
struct QuestPublicScheme;

enum class QuestState { ACTIVATED, ENQEUED, OPENED, UNDEFINED };
ENUM_NAMES(QuestState, ACTIVATED, ENQEUED, OPENED, UNDEFINED)

struct QuestScheme {
    QuestState State = QuestState::ACTIVATED;
    OrderedMap<int, MissionScheme> Missions;

    bool AllDone() const;

    /// Follows a change of the quest's balance entry. The missions that stay keep their progress, and a
    /// quest that was done stays so.
    void ActualizeMissions(const std::vector<MissionPublicScheme>& missions);
};
RECORD(QuestScheme, State, Missions)

struct QuestsScheme {
    OrderedMap<int, QuestScheme> Quests;
    std::vector<int> ClosedQuests;
};
RECORD(QuestsScheme, Quests, ClosedQuests)

/// The story quests that the player has, and those that are closed. Operations on a quest or a mission that is not
/// held change nothing, except the three that add it.
class QuestsModel : public BaseRuntimeModel<QuestsScheme> {
public:
    std::string_view DataName() const override { return "quests"; }

    /// What is changed in place goes out when the quests are next marked.
    OrderedMap<int, QuestScheme>& Quests() { return Data().Quests; }
    const std::vector<int>& ClosedQuests() const { return Data().ClosedQuests; }

    /// Leaves a quest that is held already as it is.
    void Activate(int questId, const QuestPublicScheme& questInfo);
    void AddToQueue(int questId, const QuestPublicScheme& questInfo);

    /// Both also fire their game event, and put up or take down the quest's alerts.
    void Open(int questId, const QuestPublicScheme& questInfo);
    void Close(int questId, const QuestPublicScheme& questInfo);

    /// Moves the quest to the closed ones.
    void Remove(int questId);

    /// Counts progress and gives the new value.
    int Inc(int questId, int missionId, int count);

    /// Sets the mission done, and tells whether the whole quest is.
    bool Invoke(int questId, int missionId);

    /// Throws when the balance repeats a mission's id.
    static QuestScheme InitMissions(QuestState state, const std::vector<MissionPublicScheme>& missions);

private:
    void MoveTo(QuestState state, int questId, const QuestPublicScheme& questInfo);
    MissionScheme* FindMission(int questId, int missionId);
    void DeleteAlerts(std::vector<std::string> tags);
};

}  // namespace Ombrel::Engine
