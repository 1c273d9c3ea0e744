#pragma once

#include "balance/game/units/unit_public_scheme.h"
#include "kit/base/geometry.h"

namespace Ombrel::Engine {
class ICommand;
struct MissionPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Makes the commands that lead the player to a building, on the map or in the shop; the caller queues them with
/// `RegisterCommandSignal`. For a unit that is neither placed, stored nor for sale, a command only says so.
///
/// Of several on the map, the one is shown where the player can do at once what he came for, or else soonest.
class IFindUnitService {
public:
    using Command = std::shared_ptr<ICommand>;

    virtual ~IFindUnitService() = default;

    /// To one that stands on the map, or else to the shop. For a house always to the shop.
    virtual Command GetFindFirstUnitByIdCommand(const std::string& unitId) = 0;
    /// To working with one, which is tapped. Where none stands, and for a house, to getting one more.
    virtual Command GetUnitToUseCommand(const std::string& unitId) = 0;
    /// To where the work of a mission can be done: of all fields, farms or workshops in which it counts, not only those
    /// that the mission names. Null where none stands, and for a mission about other deeds.
    virtual Command FindWorkFor(const MissionPublicScheme& mission) = 0;
    /// To getting one more: to one under construction, to the shop, or to the first when no more can be had.
    virtual Command GetUnitFromStorageByIdCommand(const std::string& unitId) = 0;
    virtual Command GetFindNearestUnitByIdCommand(const std::string& unitId, Vec2 worldPosition) = 0;

    /// The unit that makes the item; empty when none does.
    virtual std::string GetUnitIdByProductId(const std::string& itemId) const = 0;

    /// To the best of a category that the player can buy, or else to the one that he can have next. Where all stand,
    /// none is highlighted. Who is to see one highlighted is led to one in storage first.
    virtual Command FindLastUnitInShopByType(const std::string& typeName, int playerLevel, bool isFocused) = 0;
    /// To the one that is finished first. Null when none of the type is under construction.
    virtual Command FindNotCompletedUnitOnMap(UnitType type) = 0;
    /// To the first that is marked as new, or else to the best; with and without the highlight of its card.
    virtual Command FindFocusUnitForShop(const std::string& typeName, int playerLevel) = 0;
    virtual Command FindNotFocusUnitForShop(const std::string& typeName, int playerLevel) = 0;

    /// To where the item is made, and for citizens to a house. The second goes home first, as the first does during a
    /// visit.
    virtual Command GetFindUnitForCraft(const std::string& itemId) = 0;
    virtual Command LoadMainLocationAndFind(const std::string& itemId) = 0;
};

}  // namespace Ombrel::Tuppet
