#pragma once

#include "core/engine/time/saved_moment.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

enum class OfferTypes { BankOffer, ActionOffer };
ENUM_NAMES(OfferTypes, BankOffer, ActionOffer)

/// How often and when one product was bought. The purchase history holds records of every kind, and shares those of
/// offers with the offers' own models until the next pull.
struct IPurchaseScheme {
    virtual ~IPurchaseScheme() = default;

    /// Marks nothing.
    virtual void IncreaseBuy(int timeBuy, int count) = 0;
    /// With all the keys of its kind.
    virtual Value Serialize() const = 0;

    /// The bank sells for nothing else. An offer may also be free, or cost hard currency.
    bool CostsMoney() const { return OfferType != OfferTypes::ActionOffer; }

    std::string Id;
    int BuyCount = 0;
    /// Unix seconds.
    SavedMoment LastBuyTime;
    OfferTypes OfferType = OfferTypes::BankOffer;

protected:
    void CountPurchase(OfferTypes type, int timeBuy, int count);
};

/// The record of one of the bank's products.
struct PurchaseScheme : IPurchaseScheme {
    void IncreaseBuy(int timeBuy, int count) override { CountPurchase(OfferTypes::BankOffer, timeBuy, count); }
    Value Serialize() const override;
};
RECORD(PurchaseScheme, Id, BuyCount, LastBuyTime, OfferType)

/// The record of one offer of an action.
struct ActionOfferPrivateScheme : IPurchaseScheme {
    ActionOfferPrivateScheme() = default;
    explicit ActionOfferPrivateScheme(const IPurchaseScheme& counted) : IPurchaseScheme(counted) {}

    void IncreaseBuy(int timeBuy, int count) override { CountPurchase(OfferTypes::ActionOffer, timeBuy, count); }
    Value Serialize() const override;
};
RECORD(ActionOfferPrivateScheme, Id, BuyCount, LastBuyTime, OfferType)

}  // namespace Ombrel::Engine
