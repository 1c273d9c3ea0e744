#pragma once

#include "balance/engine/rewards/item_tally.h"
#include "kit/base/random.h"

namespace Ombrel::Engine {

struct MinMaxItem {
    std::string Id;
    int Min = 0;
    int Max = 0;
};

/// One item out of several, in a count out of a range: "1-3:egg/2:cheese".
///
/// Saved seeds depend on how a draw uses the generator: first the alternative, then the count, one number each.
struct RandomItemReceiptPublicScheme {
    std::vector<MinMaxItem> Materials;

    /// An alternative that cannot be read is logged and left out.
    static RandomItemReceiptPublicScheme Parse(std::string_view text);
    /// Receipts with commas between them; none for the empty text.
    static std::vector<RandomItemReceiptPublicScheme> ParseList(std::string_view text);

    /// None, and no number drawn, when the receipt has no alternative.
    std::optional<ItemPair> GenerateItem(Random& random) const;
    void GenerateItem(ItemTally& items, Random& random) const;

    /// One draw for each receipt.
    static void GenerateItems(ItemTally& items, std::span<const RandomItemReceiptPublicScheme> receipts,
                              Random& random);
    static ItemTally GenerateItems(std::span<const RandomItemReceiptPublicScheme> receipts, Random& random);
};

}  // namespace Ombrel::Engine
