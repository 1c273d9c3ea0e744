/*
 * Turns each buy request into one store purchase and listens for its outcome until that product
 * completes or fails.
 */
#include "offers/game/bank/bank_purchasing_worker.h"

#include "core/engine/signals/offer_signals.h"
#include "platform/engine/store/i_purchase_manager.h"
#include "platform/engine/store/purchase_failure.h"

namespace Ombrel::Tuppet {

void BankPurchasingWorker::Initialize() {
    _subscriptions += _signals->On<BuyBankOfferSignal>([this](const BuyBankOfferSignal& request) { OnBuy(request); });
}

void BankPurchasingWorker::OnBuy(const BuyBankOfferSignal& request) {
    if (_purchases->IsPurchaseInProgress()) return Log::Error("BankWindow: Other purchase in progress");

    _productId = request.ProductID;
    _outcome.Clear();
    // Both listeners are in place before the purchase begins, so an outcome that comes during the
    // call is heard. Outcomes of other products are ignored.
    _outcome += _purchases->OnComplete.On([this](const std::string& productId) {
        if (productId == _productId) _outcome.Clear();
    });
    _outcome += _purchases->OnFail.On([this](auto code, const std::string& productId) { OnFail(code, productId); });
    _purchases->Purchase(_productId);
}

void BankPurchasingWorker::OnFail(PurchaseErrorCode code, const std::string& productId) {
    if (productId != _productId) return;
    _outcome.Clear();
    ShowPurchaseFailure(*_signals, code);
}

}  // namespace Ombrel::Tuppet
