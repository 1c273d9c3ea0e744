/*
 * Parses receipts of alternative items and draws from them. Commas part the receipts, slashes the
 * alternatives within one, and a colon the count from the id. The draws come down to the
 * `GenerateItem` that returns a pair; the other overloads add its result to a tally, where equal
 * ids add up.
 */
#include "balance/engine/rewards/random_item_receipt_public_scheme.h"

#include "balance/engine/rewards/draw_count.h"
#include "kit/base/log.h"

namespace Ombrel::Engine {

RandomItemReceiptPublicScheme RandomItemReceiptPublicScheme::Parse(std::string_view text) {
    RandomItemReceiptPublicScheme receipt;
    for (const std::string& alternative : Split(text, '/')) {
        const std::vector<std::string> parts = Split(alternative, ':');
        if (parts.size() != 2) {
            Log::Error("Can't parse item {0} in {1}", alternative, text);
            continue;
        }
        const std::vector<std::string> ends = Split(parts[0], '-');
        // "1-3:egg" gives 1 and 3, while "2:cheese" has a single end that serves as both. An end
        // that is no number becomes 0 without a log entry.
        const int least = ParseInt(ends[0]).value_or(0);
        receipt.Materials.push_back({parts[1], least, ends.size() > 1 ? ParseInt(ends[1]).value_or(0) : least});
    }
    return receipt;
}

std::vector<RandomItemReceiptPublicScheme> RandomItemReceiptPublicScheme::ParseList(std::string_view text) {
    std::vector<RandomItemReceiptPublicScheme> receipts;
    // Without this, an empty text could turn into one receipt that has no alternatives.
    if (text.empty()) return receipts;
    for (const std::string& piece : Split(text, ',')) receipts.push_back(Parse(piece));
    return receipts;
}

std::optional<ItemPair> RandomItemReceiptPublicScheme::GenerateItem(Random& random) const {
    if (Materials.empty()) return std::nullopt;
    // The upper end is left out of the range, so the index stays below the size. The alternatives
    // carry no weights.
    const MinMaxItem& chosen = Materials[random.Range(0, static_cast<int>(Materials.size()))];
    // A fixed count such as 2 to 2 still uses up a number, which keeps later draws in step.
    return ItemPair{chosen.Id, DrawCount(chosen.Min, chosen.Max, random)};
}

void RandomItemReceiptPublicScheme::GenerateItem(ItemTally& items, Random& random) const {
    if (const std::optional<ItemPair> item = GenerateItem(random)) items.Add(item->first, item->second);
}

void RandomItemReceiptPublicScheme::GenerateItems(ItemTally& items,
                                                  std::span<const RandomItemReceiptPublicScheme> receipts,
                                                  Random& random) {
    // The receipts share one generator, so their order matters: a reordered list can give other
    // items for the same seed.
    for (const RandomItemReceiptPublicScheme& receipt : receipts) receipt.GenerateItem(items, random);
}

ItemTally RandomItemReceiptPublicScheme::GenerateItems(std::span<const RandomItemReceiptPublicScheme> receipts,
                                                       Random& random) {
    ItemTally items;
    GenerateItems(items, receipts, random);
    return items;
}

}  // namespace Ombrel::Engine
