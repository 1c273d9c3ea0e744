// References from one balance entry to an entry of a named balance collection.
#pragma once

#include <string>

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// By key, as in an item's link to the booster that it switches on.
struct LinkedEntityScheme {
    std::string Collection;
    std::string Item;

    bool operator==(const LinkedEntityScheme&) const = default;
};
RECORD_KEYS(LinkedEntityScheme, (Collection, "collection"), (Item, "item"))

/// By index.
struct LinkedIndexScheme {
    std::string Collection;
    int Item = 0;

    bool operator==(const LinkedIndexScheme&) const = default;
};
RECORD_KEYS(LinkedIndexScheme, (Collection, "collection"), (Item, "item"))

}  // namespace Ombrel::Engine

template <>
struct std::hash<Ombrel::Engine::LinkedIndexScheme> {
    std::size_t operator()(const Ombrel::Engine::LinkedIndexScheme& link) const {
        return std::hash<std::string>()(link.Collection + std::to_string(link.Item));
    }
};
