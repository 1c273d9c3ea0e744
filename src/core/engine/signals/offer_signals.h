// Offers, and purchases for real money.
#pragma once

#include <memory>
#include <string>

#include "core/engine/signals/values/purchase_error_code.h"

namespace Ombrel::Engine {

struct ActionPrivateScheme;
struct UnlimitedOfferPrivateScheme;
// An enum class without a stated base is an `int`, so it can be stored by value below before its
// names are known.
enum class ActiveActionStates;
enum class ActiveUnlimitedOfferStates;

struct PurchaseProcessInited {
    std::string ProductId;
    std::string IapToken;
};

struct PurchaseProcessSuccess {
    std::string ProductId;
    std::string IapToken;
};

// Carries the same product and token as the other two purchase signals, plus the reason for the
// failure.
struct PurchaseProcessFail {
    std::string ProductId;
    std::string IapToken;
    PurchaseErrorCode ErrorCode{};
};

struct BuyBankOfferSignal {
    std::string ProductID;
    float Price = 0;
};

struct ChangePurchaseSignal {};

/// A special offer has come into another state.
struct ActionSignal {
    std::shared_ptr<ActionPrivateScheme> Action;
    // Starts as the enum's zero value, so the sender should set it explicitly together with
    // `Action`.
    ActiveActionStates State{};
};

struct UnlimitedOfferChangedSignal {
    std::shared_ptr<UnlimitedOfferPrivateScheme> Action;
    ActiveUnlimitedOfferStates State{};
};

struct PaymentSegmentUpdateSignal {};
struct RefreshPrizeRouletteActionsSignal {};

}  // namespace Ombrel::Engine
