#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/records/ordered_map.h"
#include "kit/base/records/record.h"

namespace Ombrel::Tuppet {

/// How a chest from the sea opens: by itself, with shell keys, or for an advert.
enum class MysteryChestType { FREE, KEY, ADS, KEY_2 };
ENUM_NAMES(MysteryChestType, FREE, KEY, ADS, KEY_2)

namespace MysteryChestMechanicHelper {

inline constexpr auto ChestKeyItemId = "shell_key";
inline constexpr auto UnitCloudName = "UnitMysteryChestCloud";

/// By the names that the balance and the saved chests use.
const OrderedMap<std::string, MysteryChestType>& ChestTypes();

/// The shell keys that it takes.
int GetItemCount(MysteryChestType type);

}  // namespace MysteryChestMechanicHelper

}  // namespace Ombrel::Tuppet
