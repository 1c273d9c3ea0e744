#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {
class ILevelAvailable;
}

namespace Ombrel::Tuppet {

class LevelsBalancePublicModel;

/// Coins and experience that the balance names for one level, and that keep their worth beyond it: they grow as the
/// level's average order does. All else stays as it is named, and nothing is less at a lower level.
class GrowingPay {
public:
    /// A `namedForLevel` of 0 stands for an amount that does not grow.
    int CountOf(std::string_view itemId, int count, int namedForLevel) const;
    ItemPairs Of(ItemPairs reward, int namedForLevel) const;

private:
    Inject<ILevelAvailable> _player;
    Inject<LevelsBalancePublicModel> _levels;
};

}  // namespace Ombrel::Tuppet
