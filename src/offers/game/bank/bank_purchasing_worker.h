#pragma once

#include "core/engine/signals/values/purchase_error_code.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {
class IPurchaseManager;
struct BuyBankOfferSignal;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Buys what a card of the bank asks for by `BuyBankOfferSignal`, and tells the player why a payment has failed. Both
/// windows of the bank and the bundle's rely on this one worker, so no request is heard twice.
class BankPurchasingWorker : public IInitializable {
public:
    void Initialize() override;

private:
    void OnBuy(const BuyBankOfferSignal& request);
    void OnFail(PurchaseErrorCode code, const std::string& productId);

    Inject<SignalBus> _signals;
    Inject<IPurchaseManager> _purchases;
    /// What the store has been asked for; empty when nothing is open.
    std::string _productId;
    Subscriptions _subscriptions;
    Subscriptions _outcome;
};

}  // namespace Ombrel::Tuppet
