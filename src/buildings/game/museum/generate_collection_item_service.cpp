#include "buildings/game/museum/generate_collection_item_service.h"

#include "balance/engine/rewards/draw_count.h"
#include "balance/game/items/collections_public_model.h"
#include "buildings/game/museum/museum_collection_service.h"
#include "core/engine/utility/uneven_dice.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

ItemPairs GenerateCollectionItemService::GetItem(std::optional<Vec2Int> count) {
    MuseumCollectionService* museum = _museum.TryGet();
    if (!museum) return GetItemDefault();
    return museum->TryGiveAvailableCollectionItem(count ? DrawCount(count->X, count->Y, *_random) : 1);
}

bool GenerateCollectionItemService::ExchangeFound(ItemPairs& reward) {
    MuseumCollectionService* museum = _museum.TryGet();
    return museum && museum->ExchangeFound(reward);
}

// Stage 0 draws among the pieces that the player lacks, stage 1 also among those that he has once, and so on. What he
// lacks has a chance in every stage, and so comes most often.
ItemPairs GenerateCollectionItemService::GetItemDefault() {
    std::vector<std::pair<std::string, float>> weights;
    for (const auto& [id, collection] : _collections->Content()) {
        if (collection.Config.Level > _player->Level()) continue;
        for (int stage = 0; const CollectionStageConfig& config : collection.Config.StageConfigs) {
            for (const std::string& item : collection.Items)
                if (_stock->Count(item) <= stage) weights.emplace_back(item, config.Chanse);
            ++stage;
        }
    }
    if (weights.empty()) return {};
    return {{UnevenDice::Throw(*_random, weights).first, 1}};
}

}  // namespace Ombrel::Tuppet
