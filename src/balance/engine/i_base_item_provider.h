#pragma once

#include "balance/engine/linked_schemes.h"

namespace Ombrel::Engine {

/// A currency, and what one unit of an item costs in it.
using UnitPrice = std::pair<std::string, float>;

/// What the engine asks about an item. An unknown id gets the answers of a plain item that cannot be traded, and a
/// warning in the log; only `IsStockable`, `IsMaterial` and `IsBoosterMaterial` say no in silence.
class IBaseItemProvider {
public:
    virtual ~IBaseItemProvider() = default;

    /// Whether the catalogue has the id.
    virtual bool IsStockable(std::string_view id) const = 0;
    /// A real good: it takes room in the warehouse and shows in its window.
    virtual bool IsViewInStock(std::string_view id) const = 0;
    virtual bool IsSellable(std::string_view id) const = 0;
    virtual bool IsCollectionable(std::string_view id) const = 0;
    virtual bool IsTicket(std::string_view id) const = 0;
    /// A boost of the trail pass, or the lucky coin.
    virtual bool IsBarnSpecialItem(std::string_view id) const = 0;
    virtual const UnitPrice& GetSellPrice(std::string_view id) const = 0;
    virtual bool IsBuyable(std::string_view id) const = 0;
    virtual const UnitPrice& GetBuyPrice(std::string_view id) const = 0;

    /// Keys of texts.
    virtual const std::string& GetTitle(std::string_view id) const = 0;
    virtual const std::string& GetDescription(std::string_view id) const = 0;

    bool IsMaterial(std::string_view id) const { return IsStockable(id); }
    virtual bool IsBoosterMaterial(std::string_view id) const = 0;
    virtual const std::vector<LinkedEntityScheme>& GetLink(std::string_view id) const = 0;
};

}  // namespace Ombrel::Engine
