#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "offers/engine/specials/action_rules.h"
#include "state/engine/offers/unlimited_offers_private_model.h"

namespace Ombrel::Engine {

class TimeManager;

/// Watches the chains of gifts that are meant for the player, once a second, and moves each on between running,
/// pausing and over. It fires `UnlimitedOfferChangedSignal` with the chain and its new state, and an empty one when the
/// list has changed.
class UnlimitedOffersObserver {
public:
    using Offer = UnlimitedOffersPrivateModel::Offer;

    /// The run that contains `now`, or else the last one that ended.
    static RunningPeriod GetOfferRunningPeriod(const UnlimitedOfferRun& run, DateTime now) {
        return GetActionRunningPeriod(run.StartDate, run.Duration, run.Periodicity, now);
    }

    void Start(std::vector<Offer> offers);
    void Stop() { _everySecond.Reset(); }

    const std::vector<Offer>& Offers() const { return _offers; }
    bool IsOfferExists(std::string_view id) const;
    /// Those that are watched already are passed over.
    void AddOffers(const std::vector<Offer>& offers);
    void RemoveOffers(const std::vector<std::string>& ids, bool deleteFromStorage);

    /// All its steps are taken: it comes back after its pause if it may be bought again.
    void TryAddPurchasedOffer(const Offer& offer);

private:
    void Tick();
    void CheckRunningOffers(DateTime now);
    void CheckPurchasedOffers(DateTime now);
    void ChangeState(const Offer& offer, ActiveUnlimitedOfferStates state);

    std::vector<Offer> _offers;
    std::vector<Offer> _purchasedOffers;

    Inject<UnlimitedOffersPrivateModel> _saved;
    Inject<TimeManager> _time;
    Inject<SignalBus> _signals;
    Subscription _everySecond;
};

}  // namespace Ombrel::Engine
