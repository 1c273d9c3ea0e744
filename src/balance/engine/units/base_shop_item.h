#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// A unit that an event's shop sells.
struct BaseShopItem {
    std::string Id;
    std::string Type;
    bool IsSkin = false;
    /// The item with which it is paid.
    std::string Currency;
    int Price = 0;
};
RECORD_KEYS(BaseShopItem, (Id, "id"), (Type, "type"), IsSkin, Currency, Price)

}  // namespace Ombrel::Engine
