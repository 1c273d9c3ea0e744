/*
 * Derives a stage's typed `Reward` pairs from the text kept in `RawReward`.
 */
#include "balance/game/events/big_building_event_public_model.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

void BigBuildingEventStageItem::AfterReading() { Reward = RawDataConverter::ToStringIntPairs(RawReward); }

}  // namespace Ombrel::Tuppet
