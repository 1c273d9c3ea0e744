/*
 * Takes a purchase of the gold track from the request to the record. Buy marks the run's record as
 * open and starts the store; the store's signals only tell the caller, while Book records the
 * purchase through the observer. As the mark is kept with the run, a late payment still finds it,
 * until TrySettle clears the mark.
 */
#include "events/game/trail_pass/trail_pass_purchase_service.h"

#include "balance/engine/offers/i_purchase_catalog.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "state/engine/offers/purchase_private_model.h"

namespace Ombrel::Tuppet {

bool TrailPassPurchaseService::CanBuy() const { return _trailPassEventObserver->CurrentTrailPassId().has_value(); }

std::string TrailPassPurchaseService::GetProductId() const {
    return CanBuy() ? TrailPassEventObserver::TrailPassProductId : "";
}

void TrailPassPurchaseService::Buy(std::function<void()> onSuccess, FailPurchaseHandler onFail) {
    // Comes before the check, so that an earlier attempt's callbacks are dropped even when this
    // one fails at once.
    Forget();
    const std::optional<int> id = _trailPassEventObserver->CurrentTrailPassId();
    if (!id) {
        if (onFail) onFail(PurchaseErrorCode::Unknown);
        return;
    }
    _successPurchase = std::move(onSuccess);
    _failPurchase = std::move(onFail);
    _outcome += _purchaseManager->OnComplete.On([this](const std::string& productId) { OnComplete(productId); });
    _outcome += _purchaseManager->OnFail.On(
        [this](PurchaseErrorCode code, const std::string& productId) { OnFail(code, productId); });
    // Marked before the store is called, so that a booking made during that call already finds its
    // run.
    _records->GetScheme(*id).IsPaymentOpen = true;
    _purchaseManager->Purchase(TrailPassEventObserver::TrailPassProductId);
}

void TrailPassPurchaseService::Forget() {
    _outcome.Clear();
    _successPurchase = nullptr;
    _failPurchase = nullptr;
}

void TrailPassPurchaseService::OnComplete(const std::string& productId) {
    if (productId != TrailPassEventObserver::TrailPassProductId) return;
    // Taken out before Forget empties both callbacks, and called last, so that a callback which
    // starts another Buy keeps its new handlers.
    const auto tell = std::exchange(_successPurchase, nullptr);
    Forget();
    if (tell) tell();
}

void TrailPassPurchaseService::OnFail(PurchaseErrorCode code, const std::string& productId) {
    if (productId != TrailPassEventObserver::TrailPassProductId) return;
    const auto tell = std::exchange(_failPurchase, nullptr);
    Forget();
    if (tell) tell(code);
}

// ---- Booking

// Until the store is ready, it has not delivered the payments of earlier runs.
bool TrailPassPurchaseService::IsPaymentOpen(int id) const {
    return _records->Contains(id) && _records->Get(id).IsPaymentOpen &&
           (!_purchaseManager->Initialized().Get() || _purchaseManager->IsPurchaseInProgress());
}

bool TrailPassPurchaseService::TrySettle(int id) {
    // A payment that may still come in keeps its mark. A second call returns false, as the first
    // has cleared it.
    if (!_records->Contains(id) || !_records->Get(id).IsPaymentOpen || IsPaymentOpen(id)) return false;
    _records->GetScheme(id).IsPaymentOpen = false;
    return true;
}

std::optional<int> TrailPassPurchaseService::PassOnSale() const {
    // Marked runs go before the calendar's: if run 7 ended with its payment open and 8 is current,
    // the payment goes to 7. Once 7 is bought, it is skipped.
    for (const auto& [id, record] : _records->Events())
        if (_records->Get(id).IsPaymentOpen && !_purchases->IsTrailPassPurchased(id)) return id;
    const std::optional<int> id = _trailPassEventObserver->TrailPassIdOfCalendar();
    return id && !_purchases->IsTrailPassPurchased(*id) ? id : std::nullopt;
}

bool TrailPassPurchaseService::CanBook(const IPurchaseProduct& product) const {
    return product.ProductID() != TrailPassEventObserver::TrailPassProductId || PassOnSale().has_value();
}

// Needs CanBook to be true first: with no run on sale, value() throws.
void TrailPassPurchaseService::Book(const IPurchaseProduct& product) {
    if (product.ProductID() == TrailPassEventObserver::TrailPassProductId)
        _trailPassEventObserver->SetBattlepassPurchased(PassOnSale().value());
}

}  // namespace Ombrel::Tuppet
