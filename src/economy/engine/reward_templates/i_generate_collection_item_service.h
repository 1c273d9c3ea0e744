#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/geometry.h"

namespace Ombrel::Engine {

/// Draws items of the museum's collections for a reward.
class IGenerateCollectionItemService {
public:
    virtual ~IGenerateCollectionItemService() = default;

    /// `count` is a range with both ends included; without it one item is drawn. The result may be empty.
    virtual ItemPairs GetItem(std::optional<Vec2Int> count) = 0;

    /// See `IRewardTemplateProvider`.
    virtual bool ExchangeFound(ItemPairs& /*reward*/) { return false; }
};

}  // namespace Ombrel::Engine
