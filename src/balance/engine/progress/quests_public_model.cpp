/*
 * Reads quests and completes them with parsed rewards, sorted missions and locale keys made from
 * their ids.
 */
#include "balance/engine/progress/quests_public_model.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Engine {

void QuestPublicScheme::AfterReading() {
    Reward = RawDataConverter::ToStringIntPairs(RawReward);
    // Missions that share a `Sort` keep the order in which they were read.
    std::ranges::stable_sort(Missions, {}, &MissionPublicScheme::Sort);
}

void QuestsPublicScheme::ReadFrom(Reader& from) {
    Codec<OrderedMap>::Read(from, *this);
    // Must follow the read, which could otherwise overwrite both keys. Quest 7 gets
    // "quest:title:7" and "desc:title:7".
    for (auto& [id, quest] : *this) {
        quest.Title = Format("quest:title:{0}", id);
        quest.Description = Format("desc:title:{0}", id);
    }
}

Value QuestsPublicScheme::ToValue() const { return Codec<OrderedMap>::Write(*this); }

}  // namespace Ombrel::Engine
