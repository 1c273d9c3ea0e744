#pragma once

namespace Ombrel::Engine {

/// Why the store did not sell.
enum class PurchaseErrorCode {
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
    UnknownPurchaseKey,
    ServiceNotReady,
};

}  // namespace Ombrel::Engine
