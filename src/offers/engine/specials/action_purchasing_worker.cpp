/*
 * Passes a window's request to the purchase manager for money, or to the booking for hard
 * currency. The first answers later through events, the second before the call returns.
 */
#include "offers/engine/specials/action_purchasing_worker.h"

#include "balance/engine/offers/action_offer_public_scheme.h"
#include "kit/base/wiring/signal_bus.h"
#include "offers/engine/specials/action_offers_booking.h"
#include "platform/engine/store/i_purchase_manager.h"
#include "platform/engine/store/purchase_failure.h"

namespace Ombrel::Engine {

bool ActionPurchasingWorker::IsPurchaseInProgress() const { return _purchases->IsPurchaseInProgress(); }

void ActionPurchasingWorker::StartPurchaseProcess(const ActionOfferPublicScheme& offer, SuccessCallback onSuccess,
                                                  FailCallback onFail) {
    if (IsPurchaseInProgress()) {
        Log::Message("ActionsWindow: Other purchase in progress");
        return onFail();
    }

    _outcome.Clear();
    // The offer is captured by reference, so it has to outlive the request.
    _outcome += _purchases->OnComplete.On([this, &offer, onSuccess](const std::string& productId) {
        if (productId != offer.Id) return;
        const SuccessCallback tell = onSuccess;
        // Unsubscribing comes before the callback, so a new request made inside it keeps its own
        // subscriptions.
        Dispose();
        tell(offer);
    });
    _outcome += _purchases->OnFail.On([this, &offer, onFail](PurchaseErrorCode code, const std::string& productId) {
        if (productId != offer.Id) return;
        const FailCallback tell = onFail;
        Dispose();
        ShowPurchaseFailure(*_signals, code);
        tell();
    });
    // Comes after both subscriptions, so an outcome reported during this very call is not missed.
    _purchases->Purchase(offer.Id);
}

void ActionPurchasingWorker::StartPurchaseForHard(const ActionOfferPublicScheme& offer, SuccessCallback onSuccess,
                                                  FailCallback onFail) {
    _booking->BuyForBucks(offer) ? onSuccess(offer) : onFail();
}

}  // namespace Ombrel::Engine
