/*
 * Builds the collections by joining two sections of the document. As a config row is read,
 * AfterReading turns its raw reward and chance texts into stages. Unpack then copies the
 * collections and gives each the row with its id, or a default that keeps it closed.
 */
#include "balance/game/items/collections_public_model.h"

#include "core/engine/utility/raw_data_converter.h"
#include "kit/base/log.h"

namespace Ombrel::Tuppet {

void CollectionConfigItem::AfterReading() {
    const ItemPairs rewards = RawDataConverter::ToStringIntPairs(RawReward);
    const std::vector<float> chances = RawDataConverter::ToFloatList(RawChance);
    // A mismatch is reported but does not stop the row. The rewards decide the number of stages,
    // so surplus chances are dropped.
    if (rewards.size() != chances.size())
        Log::Error("CollectionConfigItem: Item parse error! Chanse cont not equals Rewards count.");

    StageConfigs.clear();
    float chance = 0;
    for (std::size_t stage = 0; stage < rewards.size(); ++stage) {
        // Past the end of the list the last chance stays in force: three rewards with chances 0.5
        // and 0.2 get 0.5, 0.2 and 0.2. With no chances at all, each stage gets 0.
        if (stage < chances.size()) chance = chances[stage];
        StageConfigs.push_back({chance, rewards[stage]});
    }
}

std::shared_ptr<const CollectionsPublickScheme> CollectionsPublicModel::Unpack(
    const ISuperPublicScheme& document) const {
    const auto section = document.Find(CollectionsSection);
    if (!section) return nullptr;

    // Read without a check for null: once the collections are there, their config section is
    // required too.
    const CollectionsConfigScheme& rows = *document.Require(CollectionsConfigSection);
    // The document's section is read-only, so the rows are attached to a copy.
    const auto collections = std::make_shared<CollectionsPublickScheme>(*section);
    for (auto& [id, collection] : *collections) {
        const CollectionConfigItem* row = rows.Find(id);
        if (!row) Log::Error("Balance configs for item '{0}' not found. Create default.", id);
        // The id has to be filled in even here, because the collection's Id() reads it from
        // Config. The largest int as level puts the opening out of reach.
        collection.Config = row ? *row : CollectionConfigItem{.Id = id, .Level = std::numeric_limits<int>::max()};
    }
    return collections;
}

}  // namespace Ombrel::Tuppet
