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
class ActionsPublicModel;
class IStockService;
class ITill;
class OfferRewards;
class PurchasePrivateModel;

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
    /// Never before it was prepared.
    bool IsSoldOut(const ActionPublicScheme& action) const;

    /// Grants the extra reward, if the action is bought out and the player does not have it yet.
    void GrantRedeemReward(const ActionPublicScheme& action);

private:
    void Count(const std::string& offerId);
    void OnBought(const ActionOfferPublicScheme& offer);

    Inject<ActionOffersPublicModel> _offers;
    Inject<ActionsPublicModel> _actions;
    Inject<ActionOffersPrivateModel> _records;
    Inject<PurchasePrivateModel> _purchases;
    Inject<OfferRewards> _rewards;
    Inject<ActionsManager> _manager;
    Inject<ITill> _till;
    Inject<IStockService> _stockService;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
