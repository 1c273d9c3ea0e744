#pragma once

#include "core/engine/signals/values/purchase_error_code.h"
#include "kit/base/wiring/observable.h"
#include "platform/engine/store/sold_product.h"

namespace Ombrel::Engine {

struct ProductMeta {
    /// Three letters, as in ISO 4217.
    std::string IsoCurrencyCode;
    double Price = 0;
};

/// Money that the player has paid.
struct Payment {
    /// No two payments have the same.
    std::string OrderId;
    std::string ProductId;
    /// None in a payment that an older version has begun.
    std::optional<SoldProduct> Product;
    /// Delivered again, from an earlier run.
    bool IsRestored = false;
};

/// The store: a bootable that takes the player's money. Features buy through `IPurchaseManager`.
///
/// It keeps each payment with the product that was sold, and delivers both again at every start, until it is told that
/// the payment is finished.
class IPurchaseAdapter {
public:
    using SuccessHandler = std::function<void(const Payment& payment)>;
    using FailureHandler =
        std::function<void(PurchaseErrorCode code, const std::string& productId, const std::string& token)>;

    virtual ~IPurchaseAdapter() = default;

    /// Exactly one of them is called for each payment that was opened.
    virtual void SetHandlers(SuccessHandler onSuccess, FailureHandler onFailure) = 0;

    /// True once it can sell.
    virtual Observable<bool>& Ready() = 0;
    virtual bool IsPurchaseInProgress() const = 0;

    /// None for a token that the store does not sell.
    virtual std::optional<ProductMeta> GetProductMeta(std::string_view token) const = 0;
    virtual std::string GetLocalizedPrice(std::string_view token) const = 0;

    /// Tells whether a payment was opened.
    virtual bool Purchase(const SoldProduct& product) = 0;

    /// The player has the goods for good.
    virtual void FinishPayment(std::string_view orderId) = 0;
};

}  // namespace Ombrel::Engine
