/*
 * Keeps the largest payment of the monitoring period and, from it, the bounds of the player's
 * payment segment. BeforeCredit must run ahead of Book, which relies on the first-purchase flag it
 * leaves. A larger payment can raise the segment at once through SetMaxPayment, while a move down
 * waits for the check made every second and for the period to be over. At the start of the game
 * the segment is restored from the saved payments.
 */
#include "offers/game/bank/payments_manager.h"

#include "balance/engine/events/trail_passes_public_model.h"
#include "balance/engine/offers/action_offers_public_model.h"
#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/engine/offers/payment_segments_public_model.h"
#include "balance/game/offers/bank_purchases_public_model.h"
#include "balance/game/offers/money_box_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "events/game/trail_pass/trail_pass_window_params.h"
#include "kit/base/numbers.h"
#include "kit/base/text.h"
#include "state/engine/offers/payments_private_model.h"
#include "state/engine/offers/purchase_private_model.h"

namespace Ombrel::Tuppet {

Task<> PaymentsManager::InitializeAsync() {
    _gameStarted = _signals->On<GameStartedSignal>([this] { OnGameStarted(); });
    return {};
}

void PaymentsManager::OnGameStarted() {
    // The period may have been renewed in an earlier run, which alone moves nobody into another segment.
    const float current = _payments->CurrentMaxPayment();
    const float largest = current > 0 ? current : _payments->MaxPaymentInLastPeriod();
    if (largest > 0)
        if (const PaymentSegmentPublicScheme* segment = _segments->GetPaymentSegmentByValue(largest)) Enter(*segment);

    _everySecond = _signals->On<EverySecondSignal>([this] { CheckMonitoringPeriod(); });
}

void PaymentsManager::CheckMonitoringPeriod() {
    const SavedMoment start(_payments->PaymentMonitoringPeriodStartdate());
    // Until the history holds two offers the period is not closed, however old it is.
    if (!start.IsOver(_time->CurrentTime(), MonitoringPeriod) || _purchases->GetAllOffers().size() < 2) return;

    const float largest = _payments->CurrentMaxPayment();
    // With a lower bound of 10, a largest payment of 10 keeps the segment and one of 9 leads to a
    // lower one. The period is renewed in both cases.
    if (largest < _segment.MinValue)
        if (const PaymentSegmentPublicScheme* lower = _segments->GetLowerSegment(largest)) Enter(*lower);
    RenewPeriod();
}

void PaymentsManager::RenewPeriod() { _payments->UpdatePaymentsPeriodData(_time->CurrentDateTime()); }

// The history still lacks this purchase here, and all bookings that fill it come later.
void PaymentsManager::BeforeCredit(const IPurchaseProduct&) { _isFirstPurchase = !_purchases->IsPlayerDonate(); }

void PaymentsManager::Book(const IPurchaseProduct& product) {
    if (_options.TryGet() && _options->ForceLowerSegment) {
        ForgetHistory();
        _isFirstPurchase = true;
    }
    // The date is noted ahead of the price check, so a purchase without a known price still counts
    // as the last payment.
    _payments->UpdateLastPaymentDate(_time->CurrentDateTime());
    const float price = GetPriceByProductId(product);
    if (price <= 0) return;

    if (_isFirstPurchase) RenewPeriod();
    // After a largest payment of 10, one of 5 changes nothing; only a first purchase is taken
    // whatever was stored.
    if (_isFirstPurchase || price > _payments->CurrentMaxPayment()) SetMaxPayment(price);
}

void PaymentsManager::ForgetHistory() {
    _purchases->ForgetHistory();
    _payments->ForgetPayments();
}

void PaymentsManager::ForgetPlayer() {
    ForgetHistory();
    if (const PaymentSegmentPublicScheme* segment = _segments->GetPaymentSegmentByValue(0)) Enter(*segment);
    _signals->FireGuarded(PaymentSegmentUpdateSignal());
}

void PaymentsManager::SetMaxPayment(float price) {
    _payments->UpdateCurrentMaxPayment(price);
    const PaymentSegmentPublicScheme* segment = _segments->GetPaymentSegmentByValue(price);
    // Without a segment for the price the payment stays stored, but the old bounds remain and no
    // signal goes out.
    if (!segment) return;
    Enter(*segment);
    _signals->FireGuarded(PaymentSegmentUpdateSignal());
}

void PaymentsManager::Enter(const PaymentSegmentPublicScheme& segment) {
    _segment = {segment.MinValue, segment.MaxValue};
}

float PaymentsManager::GetPriceByProductId(const IPurchaseProduct& product) const {
    const std::string& id = product.ProductID();
    // This id does not name the season, so the price comes from the event that runs now, and is 0
    // when there is none.
    if (id == TrailPassEventObserver::TrailPassProductId) {
        const auto pass = _trailPass->GetCurrentEventData();
        const TrailPassPublicScheme* season = pass ? _passes->GetTrailpass(pass->EventId) : nullptr;
        return season ? season->Price : 0;
    }
    const MoneyBoxPublicScheme& moneyBox = _moneyBox->Content();
    if (id == moneyBox.PurchaseMin || id == moneyBox.PurchaseMax) return moneyBox.RawPrice;
    // The price is the last part of the token: "offer.pack.5" gives 5, and a part that is no
    // number gives 0.
    if (const ActionOfferPublicScheme* offer = _actionOffers->GetOffer(id))
        return static_cast<float>(ParseDouble(Split(offer->Token, '.').back()).value_or(0));
    const BankPurchasePublicScheme* pack = _bank->GetOffer(id);
    return pack ? pack->Price : 0;
}

}  // namespace Ombrel::Tuppet
