/*
 * Scales coins and experience from the level they are named for to the player's level, by the
 * ratio of the two average orders. `Of` passes each entry of a reward through `CountOf`, which
 * takes the averages from `AverageOrderAt` and rounds the result with `Tidied`.
 */
#include "balance/game/rewards/growing_pay.h"

#include "balance/game/progress/levels_balance_public_model.h"
#include "core/game/currency_name.h"
#include "kit/base/numbers.h"

namespace Ombrel::Tuppet {
namespace {

int RoundingStep(int count) {
    if (count <= 100) return 5;
    if (count <= 500) return 10;
    if (count <= 1000) return 25;
    return 50;
}

/// Large amounts keep few digits as well: 213450 becomes 215000.
int Tidied(std::int64_t count) {
    // For 213450 the unit grows to 100, which leaves 2134. That rounds to 2150, and multiplying
    // back gives 215000.
    std::int64_t unit = 1;
    while (count / unit >= 10'000) unit *= 10;
    return ClampToInt(RoundByLevel(ClampToInt(count / unit)) * unit);
}

}  // namespace

int RoundByLevel(int count) {
    const int step = RoundingStep(count);
    const int remainder = count % step;
    // A remainder of half a step or more goes up: 125 becomes 130, and 124 becomes 120. The sum is
    // done in 64 bits, since rounding up near the largest int would overflow.
    const int rounded = ClampToInt(std::int64_t{count} - remainder + (remainder * 2 >= step ? step : 0));
    // A count of 2 would round to 0, so it stays 2.
    return rounded != 0 ? rounded : count;
}

int GrowingPay::CountOf(std::string_view itemId, int count, int namedForLevel, int playerLevel) const {
    const bool isPay = itemId == CurrencyName::Soft || itemId == CurrencyName::Experience;
    if (!isPay || namedForLevel <= 0 || playerLevel <= namedForLevel) return count;

    // At least 1, as it is the divisor below.
    const std::int64_t named = std::max<std::int64_t>(AverageOrderAt(namedForLevel), 1);
    // With averages of 50 and 80, a count of 100 becomes 160. The outer `max` keeps rounding from
    // cutting the named amount: 102 at an unchanged average would otherwise drop to 100.
    return std::max(Tidied(count * AverageOrderAt(playerLevel) / named), count);
}

std::int64_t GrowingPay::AverageOrderAt(int level) const {
    const int lastLevel = static_cast<int>(_levels->Content().size());
    const std::int64_t order = _levels->GetBalanceByLevel(level).AverageOrder;
    if (level <= lastLevel) return order;
    // Goes on by the last step of the table for each level beyond it. If the last two rows are 100
    // and 120, two levels further gives 120 + 2 * 20 = 160. With a single row both lookups return
    // it, so the value stays flat.
    return order + (level - lastLevel) * (order - _levels->GetBalanceByLevel(lastLevel - 1).AverageOrder);
}

ItemPairs GrowingPay::Of(ItemPairs reward, int namedForLevel, int playerLevel) const {
    for (auto& [id, count] : reward) count = CountOf(id, count, namedForLevel, playerLevel);
    return reward;
}

}  // namespace Ombrel::Tuppet
