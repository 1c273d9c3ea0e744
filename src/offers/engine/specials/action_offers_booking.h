#pragma once

#include "balance/engine/offers/action_public_scheme.h"
#include "platform/engine/store/i_purchase_manager.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class ActionOffersPrivateModel;
class ActionOffersPublicModel;
class ActionsManager;
class ActionsPrivateModel;
class ActionsPublicModel;
class IStockService;
class ITill;
class OfferRewards;
class PurchasePrivateModel;
class TimeManager;
struct ActionRun;

/// Books each purchase of an action's offer exactly once, for money and for hard currency, whatever window is open.
/// It also grants the extra reward of an action that is bought out.
class ActionOffersBooking : public IPurchaseBooking {
public:
    static constexpr auto MechanicTag = "ActionOffers";

    void Book(const IPurchaseProduct& product) override;
    /// Takes the price, gives the goods and counts the purchase in one go. False, and nothing has happened, when the
    /// price cannot be paid; the till then leads to the bank.
    bool BuyForBucks(const ActionOfferPublicScheme& offer);

    /// Before the action can be shown: draws its rewards, and sees to a record for each of its offers.
    void Prepare(const ActionPublicScheme& action);
    /// Its purchase limits start anew.
    void Reset(const ActionPublicScheme& action);
    /// The limits are those of one run: the present or next run of a repeating action has all on sale again. Only where
    /// there is a gift for buying all, everything counts until that is done.
    void ForgetEarlierRuns(const ActionPublicScheme& action, const ActionRun& saved);
    /// Never before it was prepared.
    bool IsSoldOut(const ActionPublicScheme& action) const;

    /// Grants the extra reward, if the action is bought out and the player does not have it yet.
    void GrantRedeemReward(const ActionPublicScheme& action);

private:
    /// Such a payment came in late, and leaves the run that follows whole.
    bool IsOfEarlierRun(const ActionOfferPublicScheme& offer, int soldAt) const;
    void Count(const std::string& offerId);
    void Reset(const std::string& offerId);
    void OnBought(const ActionOfferPublicScheme& offer);

    Inject<ActionOffersPublicModel> _offers;
    Inject<ActionsPublicModel> _actions;
    Inject<ActionsPrivateModel> _runs;
    Inject<ActionOffersPrivateModel> _records;
    Inject<PurchasePrivateModel> _purchases;
    Inject<OfferRewards> _rewards;
    Inject<ActionsManager> _manager;
    Inject<ITill> _till;
    Inject<IStockService> _stockService;
    Inject<TimeManager> _time;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
