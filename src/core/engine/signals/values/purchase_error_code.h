/*
 * Lists the reasons for a purchase that did not go through, and hands their names to the records.
 */
#pragma once

#include "kit/base/records/record.h"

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
// A new reason must be added here as well as in the enum.
ENUM_NAMES(PurchaseErrorCode, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, UserCancelled,
           PaymentDeclined, DuplicateTransaction, Unknown, UnknownPurchaseKey, ServiceNotReady)

}  // namespace Ombrel::Engine
