#pragma once

#include "balance/game/units/unit_public_scheme.h"

namespace Ombrel::Engine {
class ICommand;
}

namespace Ombrel::Tuppet {

/// Makes the commands that lead the player to a building, on the map or in the shop. Where none is bound, nothing
/// offers to lead there.
class IFindUnitService {
public:
    using Command = std::shared_ptr<ICommand>;

    virtual ~IFindUnitService() = default;

    /// To where the item is made.
    virtual Command GetFindUnitForCraft(const std::string& itemId) = 0;
    /// Null when none of the type is under construction.
    virtual Command FindNotCompletedUnitOnMap(UnitType type) = 0;
    virtual Command FindLastUnitInShopByType(const std::string& typeName, int playerLevel, bool isFocused) = 0;
};

}  // namespace Ombrel::Tuppet
