#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Tuppet {

enum class ItemType {
    Common,
    Booster,
    Feed,
    Plant,
    Craft,
    Special,
    Skin,
    Exotic,
    Construction,
    Avatar,
    Mine,
    Collectables,
    Yard,
    Resources
};
ENUM_NAMES(ItemType, Common, Booster, Feed, Plant, Craft, Special, Skin, Exotic, Construction, Avatar, Mine,
           Collectables, Yard, Resources)

/// Whether items of this type are goods, as against currencies, boosters and the like.
constexpr bool IsRealType(ItemType type) {
    using enum ItemType;
    return type == Feed || type == Plant || type == Craft || type == Exotic || type == Construction || type == Mine ||
           type == Yard || type == Resources;
}

}  // namespace Ombrel::Tuppet
