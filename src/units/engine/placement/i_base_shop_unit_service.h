#pragma once

#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

struct BaseUnitPublicScheme;
class UnitController;

/// What the map asks of the shop's rules. An instance is the number of a copy: 1 for the first that the player builds.
class IBaseShopUnitService {
public:
    virtual ~IBaseShopUnitService() = default;

    /// The types as the balance spells them, and the units of one; both in the order of the balance.
    virtual std::vector<std::string> GetRawUnitTypesList() const = 0;
    virtual std::vector<const BaseUnitPublicScheme*> GetUnitsByType(std::string_view type) const = 0;

    /// All but the price counts. Unless it is silent, a refusal tells the player why.
    virtual bool CanBuyUnit(std::string_view unitId, int instance, bool isSilent) = 0;

    virtual int GetRequiredLevel(std::string_view unitId, int unitInstance, int unitLevel) const = 0;
    virtual const ItemPairs& GetPrice(std::string_view unitId, int instance, int level) const = 0;
    /// 0 for any number.
    virtual int GetUnitMaxCount(std::string_view unitId, int instance) const = 0;

    /// For a unit that is paid and stands: gives what it brings at once, and reports it.
    virtual void OnBought(const UnitController& unit) = 0;
};

}  // namespace Ombrel::Engine
