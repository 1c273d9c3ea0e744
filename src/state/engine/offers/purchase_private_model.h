#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/offers/purchase_scheme.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Engine {

class PaymentsPrivateModel;
class TimeManager;

/// Records of mixed kinds. Each is written with all its keys; "OfferType" decides as which kind it is read back.
struct PurchaseRecords : SharedList<IPurchaseScheme> {
    void ReadFrom(Reader& from);
    Value ToValue() const;
};

struct PurchasesScheme {
    PurchaseRecords PurchasesList;
    /// Calendar ids.
    std::vector<int> PurchasedTrailPasses;
    /// The store's order ids of the latest payments, the oldest first.
    std::vector<std::string> CreditedOrders;
    /// For a product whose payment an older version has begun: the bonus that its card showed, in percent.
    OrderedMap<std::string, int> PromisedBonuses;
};
RECORD(PurchasesScheme, PurchasesList, PurchasedTrailPasses, CreditedOrders, PromisedBonuses)

/// The purchase history: one record for each product that was bought. It only records; crediting is the caller's
/// business, and so is the push: changes to the records leave with the one that the crediting asks for.
class PurchasePrivateModel : public BaseRuntimeModel<PurchasesScheme> {
public:
    std::string_view DataName() const override { return "purchase"; }

    bool HasOffer(std::string_view productId) const { return GetOffer(productId) != nullptr; }
    /// Null when there is none.
    std::shared_ptr<IPurchaseScheme> GetOffer(std::string_view productId) const;
    const PurchaseRecords& GetAllOffers() const { return Data().PurchasesList; }

    /// Counts a purchase of one of the bank's products.
    void IncreaseBuyOffer(std::string_view productId);
    /// Counts a purchase in an offer's own record and in the history. The caller then marks the offer's model.
    void SavePurchasedOffer(const std::shared_ptr<IPurchaseScheme>& record);
    /// A purchase limit counts anew. The record stays: see `IsPlayerDonate`.
    void ResetPurchasedOffer(std::string_view productId);

    /// Without records and passes. The orders stay known: a payment that is delivered again must not count twice.
    void ForgetHistory();

    // The history also holds what an offer gave for hard currency, for an advert or for nothing, and none of these
    // makes a payer. The date of the last payment tells; a state from before that was kept has only the bank's own
    // products.

    /// Whether the player has ever paid real money.
    bool IsPlayerDonate() const;
    /// Unix seconds of the latest payment of real money; 0 when there was none.
    SavedMoment GetLastBuyTime() const;

    void SetTrailPassPurchased(int calendarId);
    bool IsTrailPassPurchased(int calendarId) const;

    /// The bonus of a payment that an older version has begun, in percent; none where it noted none. It is asked once.
    std::optional<int> TakePromisedBonus(std::string_view productId);

    /// Asks for a push. Call it in the frame in which the goods are given, so that the server gets both or neither.
    void SetOrderCredited(std::string orderId);
    bool IsOrderCredited(std::string_view orderId) const;
    /// Whether the server knows that too.
    bool IsOrderSaved(std::string_view orderId) const;

private:
    Inject<TimeManager> _time;
    Inject<PaymentsPrivateModel> _payments;
};

}  // namespace Ombrel::Engine
