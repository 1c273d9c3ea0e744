#pragma once

#include "core/engine/signals/values/purchase_error_code.h"
#include "kit/base/wiring/inject.h"
#include "platform/engine/store/i_purchase_manager.h"

namespace Ombrel::Engine {
class PurchasePrivateModel;
}

namespace Ombrel::Tuppet {

class TrailPassesEventModel;
class TrailPassEventObserver;

/// Sells the gold track of the season pass, and books it. The run that was on sale is noted in its record until the
/// payment is settled: that may only happen after the run has ended, or in a later run of the game.
class TrailPassPurchaseService : public IPurchaseBooking {
public:
    using FailPurchaseHandler = std::function<void(PurchaseErrorCode)>;

    /// Whether a pass runs for the player.
    bool CanBuy() const;
    /// Empty while none does.
    std::string GetProductId() const;

    /// Calls one of the two, either of which may be empty; success only once the purchase is recorded. Another call
    /// replaces those of an attempt that has not finished.
    void Buy(std::function<void()> onSuccess, FailPurchaseHandler onFail);
    /// The caller goes. The purchase itself is recorded all the same.
    void Forget();

    /// Whether a payment for that run may still come in.
    bool IsPaymentOpen(int id) const;
    /// Forgets a payment that was never made, and says whether there was one.
    bool TrySettle(int id);

    bool CanBook(const IPurchaseProduct& product) const override;
    void Book(const IPurchaseProduct& product) override;

private:
    /// The run that a payment would be for. None that is bought already: it would be paid twice.
    std::optional<int> PassOnSale() const;
    void OnComplete(const std::string& productId);
    void OnFail(PurchaseErrorCode code, const std::string& productId);

    std::function<void()> _successPurchase;
    FailPurchaseHandler _failPurchase;
    Subscriptions _outcome;
    Inject<TrailPassEventObserver> _trailPassEventObserver;
    Inject<TrailPassesEventModel> _records;
    Inject<PurchasePrivateModel> _purchases;
    Inject<IPurchaseManager> _purchaseManager;
};

}  // namespace Ombrel::Tuppet
