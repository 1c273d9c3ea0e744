/*
 * Hands over a fixed list of behaviour keys. A key has to match, letter for letter, the string
 * that a class gives to `UNIT_BEHAVIOUR`, as "House", "City" and "BigBuilding" do.
 */
#include "buildings/game/game_unit_bahaviour_register.h"

namespace Ombrel::Tuppet {

std::vector<std::string> GameUnitBahaviourRegister::ReservedKeys() const {
    // clang-format off
    return {"BuildReward", "Build", "Field", "Craft", "Market", "FeedAnimals", "FriendGifts", "Delivery", "Port",
            "RiverStation", "OpenZone", "Mine", "City", "DailyTasks", "House", "CityName", "Stock", "UserProfile",
            "CameraFocus", "Commerce", "Museum", "LuckyWheel", "Foundry", "TradingPost", "SmartTipsAgent",
            "RenovationInfo", "OpenBox", "Cinema", "PointOfInteresting", "ChangeDesign", "MysteryChestSpawnCenter",
            "MysteryChestSpawnPoint", "MysteryChest", "BigBuilding"};
    // clang-format on
}

}  // namespace Ombrel::Tuppet
