#pragma once

#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

/// Turns the id of a reward template into items.
class IRewardTemplateProvider {
public:
    virtual ~IRewardTemplateProvider() = default;

    /// Whether the reward holds goods that are picked from the whole catalogue.
    virtual bool HasDynamicItems(std::string_view templateId) const = 0;

    /// None, with an error in the log, for an unknown id. To show a reward now and pay the same later, pass one `seed`
    /// other than 0 both times; only collection items are always drawn anew.
    virtual std::optional<ItemPairs> GenerateReward(std::string_view templateId, int seed = 0) = 0;

    /// Draws other museum pieces for those that the player has found since the reward was drawn. Tells whether there
    /// were any.
    virtual bool ExchangeFound(ItemPairs& /*reward*/) { return false; }
};

}  // namespace Ombrel::Engine
