#pragma once

namespace Ombrel::Engine {

/// Something that can be bought, as the purchase managers see it.
class IPurchaseProduct {
public:
    virtual ~IPurchaseProduct() = default;

    virtual const std::string& ProductID() const = 0;
    /// How a purchase is credited: "donate", "actionOffer", "moneyBox" or "trailPass".
    virtual const std::string& Type() const = 0;
    /// The product's name in the store.
    virtual const std::string& Token() const = 0;
    /// Its place in the bank's window.
    virtual int Order() const = 0;
    /// The reward template that a purchase credits.
    virtual const std::string& Reward() const = 0;
    /// The seed for that, wherever it is shown and when it is credited: the player gets what he has seen.
    static constexpr int RewardSeed = 1;
    /// When its payment began, in Unix seconds; 0 where that is not known, and for what is only on sale.
    virtual int SoldAt() const { return 0; }
};

class IPurchaseCatalog {
public:
    virtual ~IPurchaseCatalog() = default;

    virtual std::vector<const IPurchaseProduct*> Products() const = 0;
    /// Null when there is none.
    virtual const IPurchaseProduct* Find(std::string_view productId) const = 0;
};

}  // namespace Ombrel::Engine
