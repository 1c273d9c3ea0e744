#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Tuppet {

class LevelsBalancePublicModel;

/// To the nearest 5, 10, 25 or 50, by the size of the count; never to 0.
int RoundByLevel(int count);

/// Coins and experience that the balance names for one level, and that keep their worth beyond it: they grow as the
/// level's average order does, and beyond the last level of the balance as they did up to it. All else stays as it is
/// named, and nothing is less at a lower level.
class GrowingPay {
public:
    /// A `namedForLevel` of 0 stands for an amount that does not grow.
    int CountOf(std::string_view itemId, int count, int namedForLevel, int playerLevel) const;
    ItemPairs Of(ItemPairs reward, int namedForLevel, int playerLevel) const;

private:
    std::int64_t AverageOrderAt(int level) const;

    Inject<LevelsBalancePublicModel> _levels;
};

}  // namespace Ombrel::Tuppet
