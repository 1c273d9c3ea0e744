#pragma once

#include "core/engine/time/saved_moment.h"
#include "state/engine/base_runtime_model.h"
#include "state/engine/offers/offer_records.h"
#include "state/engine/offers/unlimited_offer_private_scheme.h"

namespace Ombrel::Engine {

struct UnlimitedOffersPrivateScheme {
    OfferRecords<UnlimitedOfferPrivateScheme> UnlimitedOffers;
    /// Unix seconds at which each offer's last triggered run began.
    OrderedMap<std::string, SavedMoment> TriggerUnlimitedOffersMap;
};
RECORD(UnlimitedOffersPrivateScheme, UnlimitedOffers, TriggerUnlimitedOffersMap)

/// The chains of rewards that are observed for this player. A bought step is counted by
/// `PurchasePrivateModel::SavePurchasedOffer`, and then marked here by `SaveChanges`.
class UnlimitedOffersPrivateModel : public BaseRuntimeModel<UnlimitedOffersPrivateScheme> {
public:
    using Offer = std::shared_ptr<UnlimitedOfferPrivateScheme>;

    std::string_view DataName() const override { return "unlimited_offers"; }

    /// Null when there is none.
    Offer GetOffer(std::string_view id) const { return Data().UnlimitedOffers.GetOr(id); }
    std::vector<Offer> GetOffers() const { return Data().UnlimitedOffers.Values(); }

    /// A record that is there keeps its purchases and its place in the chain.
    Offer SetOrUpdateObservableOffers(std::string_view offerId, const UnlimitedOfferPrivateScheme::Data& run);
    /// The same, and remembers the run's start beyond the life of the record.
    Offer SetTriggerOffer(std::string_view offerId, const UnlimitedOfferPrivateScheme::Data& run);
    /// Unix seconds; 0 for an offer that was never triggered.
    SavedMoment GetLastTriggerOfferStart(std::string_view offerId) const;
    void UpdateOfferState(UnlimitedOfferPrivateScheme& offer, ActiveUnlimitedOfferStates state);

    void RemoveOffer(std::string_view offerId);
    /// Removes the offers that do not repeat and whose duration has passed, whatever their `EndDate` says.
    void TryRemoveCompletedOffers(DateTime now, const std::function<bool(std::string_view id)>& isNeeded);
    void SaveChanges() { SetKeyDirty(&Scheme::UnlimitedOffers); }

private:
    /// A pull without the trigger starts leaves them as they are.
    Scheme BlankScheme() const override { return {{}, Data().TriggerUnlimitedOffersMap}; }
};

}  // namespace Ombrel::Engine
