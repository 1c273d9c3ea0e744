/*
 * Reads an item with its number of tries and its chance from text, and rolls how many of it drop.
 */
#include "balance/engine/rewards/random_drop_item_public_scheme.h"

#include "kit/base/log.h"
#include "kit/base/numbers.h"

namespace Ombrel::Engine {

RandomDropItemPublicScheme RandomDropItemPublicScheme::Parse(std::string_view text) {
    const std::vector<std::string> parts = Split(text, ':');
    if (parts.size() != 3) Log::Error("Can't parse item {0}", text);

    const auto read = [&](std::size_t position, auto parse, auto& target) {
        // A missing part leaves its field at 0, so "shell:5" has 5 tries with no chance and yields
        // none.
        if (position >= parts.size()) return;
        const auto number = parse(parts[position]);
        if (!number) Log::Error("Can't parse item {0} in {1}", parts[position], text);
        target = number.value_or(0);
    };
    RandomDropItemPublicScheme drop{parts[0]};
    read(1, ParseInt, drop.Tryes);
    read(2, ParseFloat, drop.Chanse);
    return drop;
}

ItemPair RandomDropItemPublicScheme::GeneratePair(Random& random) const {
    int count = 0;
    // Each try draws one number, hit or miss. With "shell:4:0.25" and rolls of 0.1, 0.6, 0.2 and
    // 0.25 the count is 2, because a roll equal to the chance misses.
    for (int attempt = 0; attempt < Tryes; ++attempt)
        if (random.Range(0.f, 1.f) < Chanse) ++count;
    // Without a hit the pair still comes back, with a count of 0.
    return {Id, count};
}

}  // namespace Ombrel::Engine
