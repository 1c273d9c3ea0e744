#pragma once

#include "platform/engine/store/i_purchase_adapter.h"

namespace Ombrel::Engine {

class IPurchaseProduct;

/// The one way to buy a product of the catalogue for money.
///
/// Its listeners only show the outcome, and must compare the product id: a payment may end after their window has
/// closed, or in a later run. What has to be recorded for a purchase belongs in an `IPurchaseBooking`.
class IPurchaseManager {
public:
    virtual ~IPurchaseManager() = default;

    /// With the product id. The product is credited and booked by then.
    Event<const std::string&> OnComplete;
    /// With the reason and the product id.
    Event<PurchaseErrorCode, const std::string&> OnFail;

    /// One of the two events follows; where no payment can be opened, `OnFail` inside this call.
    virtual void Purchase(const std::string& productId) = 0;
    virtual bool IsPurchaseInProgress() const = 0;
    /// Whether the store can sell.
    virtual Observable<bool>& Initialized() = 0;

    /// None, and an empty text, for a product that the catalogue or the store does not know.
    virtual std::optional<ProductMeta> GetProductMeta(std::string_view productId) const = 0;
    /// "USD 4.99"
    virtual std::string GetLocalizedPrice(std::string_view productId) const = 0;
    /// In the store's own words.
    virtual std::string GetLocalizedPriceByToken(std::string_view token) const = 0;
};

/// What a feature records for a paid product: a limit, an offer's step, a pass. Bind it as this interface. It hears of
/// every product, in the order of binding, and in the frame of the credit: so all is saved together, exactly once.
class IPurchaseBooking {
public:
    virtual ~IPurchaseBooking() = default;

    /// Says no while the feature would not know what to record the product for. It is not sold then, and a payment for
    /// it is kept for a later run.
    virtual bool CanBook(const IPurchaseProduct& /*product*/) const { return true; }
    /// While nothing of the purchase is credited or recorded yet. It must record nothing: the credit may still fail.
    virtual void BeforeCredit(const IPurchaseProduct& /*product*/) {}
    virtual void Book(const IPurchaseProduct& product) = 0;
};

}  // namespace Ombrel::Engine
