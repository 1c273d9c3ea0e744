#pragma once

#include "platform/engine/store/base_payments_manager.h"
#include "platform/engine/store/i_purchase_manager.h"

namespace Ombrel::Engine {
class ActionOffersPublicModel;
class PaymentSegmentsPublicModel;
class PurchasePrivateModel;
class TimeManager;
class TrailPassesPublicModel;
struct DebugOptions;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BankPurchasesPublicModel;
class MoneyBoxModel;
class TrailPassEventObserver;

/// Sorts the player into a payment segment by the largest single payment of the last four weeks or so, and tells by
/// `PaymentSegmentUpdateSignal` when a payment has moved the player into another. Offers are chosen by it.
class PaymentsManager : public BasePaymentsManager, public IPurchaseBooking {
public:
    static constexpr int MonitoringPeriod = 28 * 24 * 60 * 60;

    Task<> InitializeAsync() override;

    void BeforeCredit(const IPurchaseProduct& product) override;
    void Book(const IPurchaseProduct& product) override;

    /// For testers: from now on the player counts as one who has never paid.
    void ForgetPlayer();

    /// In money; 0 for what no statistics are kept of.
    float GetPriceByProductId(const IPurchaseProduct& product) const;

private:
    void OnGameStarted();
    void ForgetHistory();
    void CheckMonitoringPeriod();
    void RenewPeriod();
    void SetMaxPayment(float price);
    void Enter(const PaymentSegmentPublicScheme& segment);

    Inject<PurchasePrivateModel> _purchases;
    Inject<PaymentSegmentsPublicModel> _segments;
    Inject<ActionOffersPublicModel> _actionOffers;
    Inject<BankPurchasesPublicModel> _bank;
    Inject<MoneyBoxModel> _moneyBox;
    Inject<TrailPassesPublicModel> _passes;
    Inject<TrailPassEventObserver> _trailPass;
    Inject<TimeManager> _time;
    Inject<DebugOptions> _options;

    bool _isFirstPurchase = false;
    Subscription _gameStarted;
    Subscription _everySecond;
};

}  // namespace Ombrel::Tuppet
