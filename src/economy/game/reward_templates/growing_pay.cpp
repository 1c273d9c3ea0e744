/*
 * Raises coins and experience from the level they were named for to the player's level, by the
 * ratio of the two average orders. If the average order goes from 200 to 600, a named 50 becomes
 * 150 before rounding.
 */
#include "economy/game/reward_templates/growing_pay.h"

#include "balance/game/progress/levels_balance_public_model.h"
#include "core/game/currency_name.h"
#include "economy/game/reward_templates/reward_template_provider.h"
#include "kit/base/numbers.h"
#include "state/engine/player/level_available.h"

namespace Ombrel::Tuppet {
namespace {

/// Large amounts keep few digits as well: 213450 becomes 215000.
int Tidied(std::int64_t count) {
    // At most four digits go to the rounding: 213450 is cut to 2134 with a unit of 100, and the
    // unit is put back afterwards.
    std::int64_t unit = 1;
    while (count / unit >= 10'000) unit *= 10;
    return ClampToInt(RewardTemplateProvider::RoundByLevel(ClampToInt(count / unit)) * unit);
}

}  // namespace

int GrowingPay::CountOf(std::string_view itemId, int count, int namedForLevel) const {
    const bool isPay = itemId == CurrencyName::Soft || itemId == CurrencyName::Experience;
    if (!isPay || namedForLevel <= 0 || _player->Level() <= namedForLevel) return count;

    const auto orderAt = [this](int level) { return std::int64_t{_levels->GetBalanceByLevel(level).AverageOrder}; };
    // At least 1, as it is the divisor below.
    const std::int64_t named = std::max<std::int64_t>(orderAt(namedForLevel), 1);
    // The product is taken in 64 bits, before the division. Neither the rounding nor a smaller
    // average order can bring the pay below its named count.
    return std::max(Tidied(count * orderAt(_player->Level()) / named), count);
}

ItemPairs GrowingPay::Of(ItemPairs reward, int namedForLevel) const {
    for (auto& [id, count] : reward) count = CountOf(id, count, namedForLevel);
    return reward;
}

}  // namespace Ombrel::Tuppet
