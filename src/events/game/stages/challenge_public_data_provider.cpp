/*
 * Works out the price of each stage and whether the player can pay it. The record supplies the
 * position on the ladder and the values fixed at the start, the balance supplies the stages and
 * the formula, and the stock decides what is in reach. Lookups of a stage pass through
 * GetRewardScheme, whose range check also covers events that the balance does not know.
 */
#include "events/game/stages/challenge_public_data_provider.h"

#include "balance/game/events/challenge_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "balance/game/units/unit_count_by_citizen_public_model.h"
#include "economy/game/citizens/citizens_manager.h"
#include "state/engine/events/challenge_events_model.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

int ChallengePublicDataProvider::GetLevel() const {
    // The level stored in the record, not the present one. It needs a running event that has a
    // record.
    return _records->Get(Owner().GetRunningEvent().CalendarId).StartedLevel;
}

const BaseCompetitionEventPublicScheme* ChallengePublicDataProvider::FindEvent(int eventId) const {
    return GetInfo(eventId);
}

const ChallengeEventPublicScheme* ChallengePublicDataProvider::GetInfo(int eventId) const {
    return _events->Find(eventId);
}

int ChallengePublicDataProvider::GetStagesCount(int eventId) const {
    const ChallengeEventPublicScheme* event = GetInfo(eventId);
    // The 0 for an unknown event makes every index out of range in GetRewardScheme, which is what
    // guards the lookup there.
    return event ? static_cast<int>(event->Rewards.size()) : 0;
}

std::optional<ChallengePublicDataProvider::Stage> ChallengePublicDataProvider::GetNextReward(RunningEvent run) const {
    // The number of claimed stages is the index of the next one: after 2 claims, index 2 is the
    // third stage.
    return GetRewardScheme(run, _records->GetCurrentStage(run));
}

std::optional<ChallengePublicDataProvider::Stage> ChallengePublicDataProvider::GetGrandReward(RunningEvent run) const {
    // An empty ladder gives index -1, which is refused.
    return GetRewardScheme(run, GetStagesCount(run.EventId) - 1);
}

std::optional<ChallengePublicDataProvider::Stage> ChallengePublicDataProvider::CheckRewardAvailability(
    RunningEvent run) const {
    if (!_records->HasEvent(run)) return std::nullopt;
    std::optional<Stage> next = GetNextReward(run);
    // GetInfo needs no null check here, because a next stage exists only for an event that it
    // finds.
    if (next && !_stock->HasItem(GetInfo(run.EventId)->Currency, next->Points)) return std::nullopt;
    return next;
}

std::optional<ChallengePublicDataProvider::Stage> ChallengePublicDataProvider::GetRewardScheme(RunningEvent run,
                                                                                               int index) const {
    if (index < 0 || index >= GetStagesCount(run.EventId)) return std::nullopt;
    const RewardScheme& stage = GetInfo(run.EventId)->Rewards[index];
    return Stage{CalculateStagePoints(run, stage.BaseN), index, stage.Reward};
}

int ChallengePublicDataProvider::IndexOf(int eventId, std::string_view rewardTemplate) const {
    const ChallengeEventPublicScheme* event = GetInfo(eventId);
    if (!event) return 0;
    const auto stage = std::ranges::find(event->Rewards, rewardTemplate, &RewardScheme::Reward);
    // The first match wins if several stages share a reward. An unmatched one yields the stage
    // count, one past the last index.
    return static_cast<int>(stage - event->Rewards.begin());
}

// Without a record, the price is that of level 1 with the present field count. A record with 6
// fields keeps 6 when the town has room for 9, while a stored 0 means not yet noted and uses the
// 9.
int ChallengePublicDataProvider::CalculateStagePoints(RunningEvent run, int baseFactor) const {
    const ChallengeEventScheme* record = _records->Find(run);
    const LevelBalanceScheme& level = _levels->GetBalanceByLevel(record ? record->StartedLevel : 1);
    return Evaluate(GetInfo(run.EventId)->Config.StagesFormula,
                    {{"COUNT_FIELD", record && record->StartedFields > 0 ? record->StartedFields : FieldCount()},
                     {"AV_ORDER", level.AverageOrder},
                     {"DELIVERY_ORDER", level.DeliveriOrder},
                     {"BASE_N", baseFactor}});
}

int ChallengePublicDataProvider::FieldCount() const {
    return _unitCounts->GetUnitMaxCount("field", _citizens->Citizens());
}

void ChallengePublicDataProvider::KeepPrices(RunningEvent run) {
    const ChallengeEventScheme* record = _records->Find(run);
    // Written only while it is 0, so activating the same run again leaves the first count, and
    // with it the prices, alone.
    if (record && record->StartedFields == 0) _records->GetScheme(run.CalendarId).StartedFields = FieldCount();
}

}  // namespace Ombrel::Tuppet
