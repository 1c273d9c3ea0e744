#pragma once

#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class ActionOffersBooking;
class IPurchaseManager;
struct ActionOfferPublicScheme;

/// Buys offers of an action for a window, and tells it the outcome: exactly one of the two callbacks runs for each
/// request, unless the window has gone by then. What is bought is booked either way, by `ActionOffersBooking`.
class ActionPurchasingWorker {
public:
    using SuccessCallback = std::function<void(const ActionOfferPublicScheme& offer)>;
    using FailCallback = std::function<void()>;

    bool IsPurchaseInProgress() const;

    /// For money. One request at a time: a second fails at once, and the first goes on.
    void StartPurchaseProcess(const ActionOfferPublicScheme& offer, SuccessCallback onSuccess, FailCallback onFail);
    /// For hard currency. A shortage also leads to the bank.
    void StartPurchaseForHard(const ActionOfferPublicScheme& offer, SuccessCallback onSuccess, FailCallback onFail);

    /// The window has closed and wants to hear nothing more.
    void Dispose() { _outcome.Clear(); }

private:
    Inject<IPurchaseManager> _purchases;
    Inject<ActionOffersBooking> _booking;
    Inject<SignalBus> _signals;
    Subscriptions _outcome;
};

}  // namespace Ombrel::Engine
