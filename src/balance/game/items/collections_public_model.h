#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/indexed_list.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Tuppet {

/// What completing a collection once more pays, and how likely its items turn up meanwhile.
struct CollectionStageConfig {
    float Chanse = 0;
    ItemPair Reward;
};

struct CollectionConfigItem {
    std::string Id;
    /// The player level at which the collection opens.
    int Level = 0;
    std::string RawChance;
    std::string RawReward;

    /// One for each reward. A list of chances that is too short repeats its last.
    std::vector<CollectionStageConfig> StageConfigs;
    void AfterReading();
};
RECORD_KEYS(CollectionConfigItem, Id, (Level, "leve"), (RawChance, "chance"), (RawReward, "reward"))

using CollectionsConfigScheme = IndexedList<CollectionConfigItem>;
extern const Section<CollectionsConfigScheme> CollectionsConfigSection;

/// A set of items for the museum.
struct CollectionPublickItem {
    std::string Title;
    std::vector<std::string> Items;
    /// The collections model attaches it, and its cache keeps it.
    CollectionConfigItem Config;

    const std::string& Id() const { return Config.Id; }
};
RECORD(CollectionPublickItem, Title, Items, Config)

using CollectionsPublickScheme = OrderedMap<std::string, CollectionPublickItem>;
extern const Section<CollectionsPublickScheme> CollectionsSection;

/// A collection without a balance row never opens.
class CollectionsPublicModel : public BasePublicModel<CollectionsPublickScheme> {
public:
    CollectionsPublicModel() : BasePublicModel(CollectionsSection) {}

private:
    std::shared_ptr<const CollectionsPublickScheme> Unpack(const ISuperPublicScheme& document) const override;
};

}  // namespace Ombrel::Tuppet
