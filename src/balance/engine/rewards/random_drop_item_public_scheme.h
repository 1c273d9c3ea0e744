#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/random.h"

namespace Ombrel::Engine {

/// An item that drops once for each lucky try: "shell:5:0.25".
struct RandomDropItemPublicScheme {
    std::string Id;
    int Tryes = 0;
    float Chanse = 0;

    /// What cannot be read is logged and stays 0.
    static RandomDropItemPublicScheme Parse(std::string_view text);

    ItemPair GeneratePair(Random& random) const;
};

}  // namespace Ombrel::Engine
