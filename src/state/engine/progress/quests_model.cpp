/*
 * Moves story quests through their states and keeps a progress record for each of their missions.
 * Activate, AddToQueue and Open all go through MoveTo, which creates the quest when it is not
 * held; Inc and Invoke reach a mission through FindMission and do nothing without one. Closing
 * takes the quest out of the map and leaves only its id in ClosedQuests. State is changed and
 * marked before signals go out, so listeners meet the new state.
 */
#include "state/engine/progress/quests_model.h"

#include "balance/engine/progress/quests_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/progress/progress_records.h"

namespace Ombrel::Engine {

bool QuestScheme::AllDone() const { return AreAllDone(Missions); }

void QuestScheme::ActualizeMissions(const std::vector<MissionPublicScheme>& missions) {
    // Asked before the records change, as a fresh mission would make AllDone false. AllDone is
    // also true for no missions, so without the check for empty a quest that had none would get
    // its first missions already done.
    const bool wasDone = !Missions.empty() && AllDone();
    ActualizeRecords(Missions, missions);
    // If missions 1 and 2 were done and the balance adds 3, then 3 becomes done too. If 2 was
    // still open, each mission keeps its own mark.
    for (MissionScheme& mission : Missions | std::views::values) mission.Done |= wasDone;
}

QuestScheme QuestsModel::InitMissions(QuestState state, const std::vector<MissionPublicScheme>& missions) {
    return {state, FreshRecords<MissionScheme>(missions)};
}

void QuestsModel::Activate(int questId, const QuestPublicScheme& questInfo) {
    if (!Quests().Contains(questId)) MoveTo(QuestState::ACTIVATED, questId, questInfo);
}

void QuestsModel::AddToQueue(int questId, const QuestPublicScheme& questInfo) {
    MoveTo(QuestState::ENQEUED, questId, questInfo);
}

void QuestsModel::Open(int questId, const QuestPublicScheme& questInfo) {
    MoveTo(QuestState::OPENED, questId, questInfo);
    Signals().Fire(GameEventSignal(BaseGameEvents::QuestOpened).Add(EventParams::ID, questId));

    Signals().Fire(LastingAlert({BaseGameEvents::QuestOpened, questInfo.Character, std::to_string(questId)}));
}

void QuestsModel::Close(int questId, const QuestPublicScheme& questInfo) {
    Remove(questId);
    Signals().Fire(GameEventSignal(BaseGameEvents::QuestClosed).Add(EventParams::ID, questId));
    DeleteAlerts({BaseGameEvents::QuestOpened, questInfo.Character, std::to_string(questId)});
    DeleteAlerts({BaseGameEvents::QuestCompleted, std::to_string(questId)});
}

void QuestsModel::Remove(int questId) {
    // Leaving here for a quest that is not held keeps its id from being added to ClosedQuests a
    // second time.
    if (!Quests().Remove(questId)) return;
    Data().ClosedQuests.push_back(questId);
    SetKeysDirty(&Scheme::ClosedQuests, &Scheme::Quests);
}

int QuestsModel::Inc(int questId, int missionId, int count) {
    MissionScheme* mission = FindMission(questId, missionId);
    if (!mission) return 0;
    // Only the count changes. Whether it suffices is not decided here: Done is set by Invoke.
    const int value = AddTo(mission->Value, count);
    SetKeyDirty(&Scheme::Quests);
    return value;
}

bool QuestsModel::Invoke(int questId, int missionId) {
    MissionScheme* mission = FindMission(questId, missionId);
    if (!mission) return false;
    mission->Done = true;

    // Asked now, as a listener may close the quest.
    const bool isQuestDone = Quests().At(questId).AllDone();
    SetKeyDirty(&Scheme::Quests);
    Signals().Fire(
        GameEventSignal(BaseGameEvents::QuestMissionCompleted).Add(EventParams::ID, std::to_string(questId)));
    return isQuestDone;
}

void QuestsModel::MoveTo(QuestState state, int questId, const QuestPublicScheme& questInfo) {
    // A quest that is held gets only the new state and keeps its missions' progress. For a new one
    // the records are built before Set is called, so a repeated mission id throws with nothing
    // stored.
    if (QuestScheme* quest = Quests().Find(questId))
        quest->State = state;
    else
        Quests().Set(questId, InitMissions(state, questInfo.Missions));
    SetKeyDirty(&Scheme::Quests);
}

MissionScheme* QuestsModel::FindMission(int questId, int missionId) {
    QuestScheme* quest = Quests().Find(questId);
    // The pointer leads into the quest's own records, so use it before anything removes the quest.
    return quest ? quest->Missions.Find(missionId) : nullptr;
}

void QuestsModel::DeleteAlerts(std::vector<std::string> tags) { Signals().Fire(EndOfAlerts(std::move(tags))); }

}  // namespace Ombrel::Engine
