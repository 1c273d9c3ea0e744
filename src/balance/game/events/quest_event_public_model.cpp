/*
 * Derives a reward stage's typed `Reward` pairs from its `RawReward` text.
 */
#include "balance/game/events/quest_event_public_model.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

void QuestEventRewardConfig::AfterReading() { Reward = RawDataConverter::ToStringIntPairs(RawReward); }

}  // namespace Ombrel::Tuppet
