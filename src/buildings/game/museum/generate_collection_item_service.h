#pragma once

#include "economy/engine/reward_templates/i_generate_collection_item_service.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {
class ILevelAvailable;
class IStockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CollectionsPublicModel;
class MuseumCollectionService;

/// Draws pieces for rewards: as the museum does, or without one by the weights of the balance.
class GenerateCollectionItemService : public IGenerateCollectionItemService {
public:
    ItemPairs GetItem(std::optional<Vec2Int> count) override;
    bool ExchangeFound(ItemPairs& reward) override;

private:
    ItemPairs GetItemDefault();

    Inject<MuseumCollectionService> _museum;  // may be missing
    Inject<CollectionsPublicModel> _collections;
    Inject<ILevelAvailable> _player;
    Inject<IStockModel> _stock;
    Inject<Random> _random;
};

}  // namespace Ombrel::Tuppet
