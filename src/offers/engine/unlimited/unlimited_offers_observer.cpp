/*
 * Keeps two lists: chains that are watched, and chains whose steps are all taken. Each second, one
 * reading of the clock is checked against both, and a state that no longer fits its run is saved
 * and then announced. The manager adds and removes chains in between, and each such change fires
 * the signal without a chain. The entries are shared with the saved model, so a state updated
 * there is what readers of the list see.
 */
#include "offers/engine/unlimited/unlimited_offers_observer.h"

#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"

namespace Ombrel::Engine {

using enum ActiveUnlimitedOfferStates;

void UnlimitedOffersObserver::Start(std::vector<Offer> offers) {
    // Only the watched list is replaced. Purchased chains noted before the start are kept.
    _offers = std::move(offers);
    _everySecond = _signals->On<EverySecondSignal>([this] { Tick(); });
    // What has ended since the last run of the game must not show for a moment.
    Tick();
}

bool UnlimitedOffersObserver::IsOfferExists(std::string_view id) const {
    return std::ranges::any_of(_offers, [&](const Offer& offer) { return offer->Id == id; });
}

void UnlimitedOffersObserver::AddOffers(const std::vector<Offer>& offers) {
    for (const Offer& offer : offers)
        if (!IsOfferExists(offer->Id)) _offers.push_back(offer);
    // One signal covers the whole batch, and it is fired even if each chain was known already.
    _signals->FireGuarded(UnlimitedOfferChangedSignal());
}

void UnlimitedOffersObserver::RemoveOffers(const std::vector<std::string>& ids, bool deleteFromStorage) {
    if (ids.empty()) return;
    for (const std::string& id : ids) {
        const auto found = std::ranges::find_if(_offers, [&](const Offer& offer) { return offer->Id == id; });
        if (found != _offers.end()) {
            // The state goes to None before the entry is erased, because erasing makes the
            // iterator invalid.
            _saved->UpdateOfferState(**found, None);
            _offers.erase(found);
        }
        // A record is deleted even if its chain was not being watched.
        if (deleteFromStorage) _saved->RemoveOffer(id);
    }
    _signals->FireGuarded(UnlimitedOfferChangedSignal());
}

void UnlimitedOffersObserver::TryAddPurchasedOffer(const Offer& offer) {
    // The manager may report the same finished chain several times, so it is matched by id and
    // kept once.
    const bool isKnown =
        std::ranges::any_of(_purchasedOffers, [&](const Offer& known) { return known->Id == offer->Id; });
    if (!isKnown) _purchasedOffers.push_back(offer);
}

void UnlimitedOffersObserver::Tick() {
    const DateTime now = _time->CurrentDateTime();
    CheckRunningOffers(now);
    CheckPurchasedOffers(now);
}

void UnlimitedOffersObserver::CheckRunningOffers(DateTime now) {
    // Whoever hears of a change may change the list.
    for (const Offer& offer : std::vector(_offers)) {
        const auto [start, end] = GetOfferRunningPeriod(*offer, now);
        const bool isRunning = start <= now && now < end;
        if (isRunning && offer->State != InAction) ChangeState(offer, InAction);
        // The check against the end leaves alone a run that has yet to begin. The check of the
        // state makes the change happen once, not on each tick.
        if (!isRunning && now >= end && offer->State == InAction)
            ChangeState(offer, offer->Periodicity > 0 ? Pending : None);
    }
}

void UnlimitedOffersObserver::CheckPurchasedOffers(DateTime now) {
    for (const Offer& offer : std::vector(_purchasedOffers)) {
        if (now < GetOfferRunningPeriod(*offer, now).End + std::chrono::seconds(offer->Periodicity)) continue;
        std::erase(_purchasedOffers, offer);
        if (offer->BuyCount >= offer->MaxPurchasesNumber) continue;
        // The state is set before AddOffers fires, since listeners pick out running chains by it.
        _saved->UpdateOfferState(*offer, InAction);
        AddOffers({offer});
    }
}

void UnlimitedOffersObserver::ChangeState(const Offer& offer, ActiveUnlimitedOfferStates state) {
    // Listeners read the state from the record, so it is saved before they are told.
    _saved->UpdateOfferState(*offer, state);
    _signals->FireGuarded(UnlimitedOfferChangedSignal{offer, state});
}

}  // namespace Ombrel::Engine
