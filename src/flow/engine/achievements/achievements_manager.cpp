/*
 * Turns game events into progress on achievements and pays out their rewards. An index from event
 * name to ids finds the achievements that an event concerns; their filter is checked, and points
 * then go either to the statistics or to the achievements model. A stage beyond the rewarded one
 * is announced by an event, but the reward waits until Collect is called. The view service
 * compares the same two numbers, stage reached and stage rewarded.
 */
#include "flow/engine/achievements/achievements_manager.h"

#include "balance/engine/progress/achievements_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/progress/achievements_model.h"
#include "state/engine/progress/stats_private_model.h"

namespace Ombrel::Engine {
namespace {

int AmountOf(const GameEventSignal& event) {
    // A missing amount, or one that is not an int, counts as 1; get_if accepts a null pointer.
    const int* amount = std::get_if<int>(event.GetAll().Find(EventParams::AchievementAmount));
    return amount ? *amount : 1;
}

/// None when the event lacks the parameter that the mission names.
std::optional<EventValue> ComparedValue(const MissionPublicScheme& mission, const GameEventSignal& event) {
    const EventParams param = ParseEnum<EventParams>(mission.Param).value_or(EventParams::none);
    if (const EventValue* value = event.GetAll().Find(param)) return *value;
    // A mission on Amount still gets a value when the event carries none, in line with AmountOf.
    return param == EventParams::Amount ? std::optional<EventValue>(1) : std::nullopt;
}

}  // namespace

BootDependencies AchievementsManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> AchievementsManager::InitializeAsync() {
    _events = _signals->On<GameEventSignal>([this](const GameEventSignal& event) { OnGameEventSignal(event); });
    return {};
}

void AchievementsManager::IndexByEvent() {
    // The address of the content marks the balance that the index was built from.
    _indexedContent = &_definitions->Content();
    _idsByEvent.clear();
    for (const auto& [id, achievement] : _definitions->Content())
        _idsByEvent[achievement.Mission.EventName].push_back(id);
}

void AchievementsManager::OnGameEventSignal(const GameEventSignal& event) {
    // A pull can bring a new balance.
    if (_indexedContent != &_definitions->Content()) IndexByEvent();
    const auto found = _idsByEvent.find(event.Eventname);
    if (found == _idsByEvent.end()) return;

    // Iterates over a copy, because Advance can fire an event that comes back to this handler,
    // where a rebuilt index would discard the list.
    for (const int id : std::vector(found->second)) {
        const AchievementPublicScheme& achievement = *(*_definitions)[id];
        if (!achievement.Mission.IsSatisfyingFilter(event.GetAll())) continue;
        // Statistics only gather points; they have no stages to announce here.
        if (achievement.Type == "stat")
            _stats->AddPoints(id, AmountOf(event));
        else
            Advance(id, achievement, event);
    }
}

void AchievementsManager::Advance(int id, const AchievementPublicScheme& achievement, const GameEventSignal& event) {
    // An active achievement stops counting at its maximum, while others go on.
    if (achievement.IsActiveAchievement() && _achievements->GetPoints(id) >= achievement.GetMaxPoints()) return;
    const MissionPublicScheme& mission = achievement.Mission;
    const std::optional<EventValue> value = ComparedValue(mission, event);
    if (!value) return;

    // An event with amount 5 adds 5 points under CUMULATIVE; under EQUAL the amount plays no part
    // and a matching value calls Inc.
    if (mission.Func == LogicFunction::CUMULATIVE) _achievements->AddPoints(id, AmountOf(event));
    if (mission.Func == LogicFunction::EQUAL && FilterExtension::IsParamEqual(*value, mission.Value))
        _achievements->Inc(id);

    const int reached = achievement.GetMaxStageUnderPoints(_achievements->GetPoints(id));
    // Compared with the rewarded stage, not with the one before this event, so the announcement
    // repeats with later events until the reward is collected.
    if (reached <= _achievements->GetRewardedStage(id)) return;
    _signals->Fire(GameEventSignal(BaseGameEvents::AchievementCompleted)
                       .Add(EventParams::ID, id)
                       .Add(EventParams::Stage, reached));
}

bool AchievementsManager::Collect(int id, const std::vector<Vec2>& places) {
    const AchievementPublicScheme& achievement = *(*_definitions)[id];
    const int stage = _achievements->GetRewardedStage(id);
    if (stage >= achievement.GetMaxStageUnderPoints(_achievements->GetPoints(id))) return false;
    _achievements->RewardReceived(id);
    // The rewarded count is also the index of the next reward: with 1 rewarded and 3 reached, this
    // call pays Stages[1] and the next call is needed for Stages[2].
    const ItemPairs& reward = achievement.Stages.at(stage).Reward;
    // Needs a place for every item of the reward, since at() throws beyond the last one.
    for (std::size_t index = 0; index < reward.size(); ++index)
        _signals->Fire(RewardSignal(reward[index], "ProfileWindow").AddPosition(places.at(index)));
    return true;
}

bool AchievementsViewService::IsComplete(int id, const AchievementPublicScheme& achievement) const {
    // True while a reward is waiting, so collecting the last reached stage makes it false again.
    return achievement.GetMaxStageUnderPoints(Data->GetPoints(id)) > Data->GetRewardedStage(id);
}

bool AchievementsViewService::IsFinished(int id, const AchievementPublicScheme& achievement) const {
    // Needs every stage rewarded; reaching the last one is not enough.
    return Data->GetRewardedStage(id) >= std::ssize(achievement.Stages);
}

int AchievementsViewService::CountComplitedAchievement() const {
    return static_cast<int>(std::ranges::count_if(
        Model->Content(), [this](const auto& entry) { return IsComplete(entry.first, entry.second); }));
}

}  // namespace Ombrel::Engine
