/*
 * Runs a weekly period in which game events add points up to a maximum, and sells what has
 * gathered as one of two products. CheckPeriod is the hub: the time and level signals and the end
 * of a period lead to it, and it opens a period or resumes the saved one. Start time and points
 * are kept in the payments model, where a start time of 0 means that no period is open. A purchase
 * is asked for in BuyMoneyBox, and its points are taken in Book.
 */
#include "offers/game/bank/money_box_manager.h"

#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/game/offers/money_box_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/game/currency_name.h"
#include "kit/device/display.h"
#include "net/engine/sync/sync_manager.h"
#include "platform/engine/store/purchase_failure.h"
#include "state/engine/offers/payments_private_model.h"
#include "state/engine/player/level_available.h"

namespace Ombrel::Tuppet {

BootDependencies MoneyBoxManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> MoneyBoxManager::InitializeAsync() {
    _subscriptions += _signals->On<GameStartedSignal>([this] { OnGameStarted(); });
    return {};
}

const MoneyBoxPublicScheme& MoneyBoxManager::Settings() const { return _settings->Content(); }
int MoneyBoxManager::Points() const { return _payments->MoneyBoxPoint(); }
bool MoneyBoxManager::IsStarted() const { return _payments->MoneyBoxStartTime() != 0; }

// ---- The period

void MoneyBoxManager::OnGameStarted() {
    // With frozen offers none of the signals below is subscribed, so no period opens and no points
    // gather.
    if (_options.TryGet() && _options->FreezesOffers) return;
    _subscriptions += _signals->On<GameEventSignal>([this](const GameEventSignal& event) { OnGameEvent(event); });
    _subscriptions += _signals->On<LevelUpSignal>([this] { CheckPeriod(); });
    _subscriptions += _signals->On<OnMidnightSignal>([this] { CheckPeriod(); });
    _subscriptions += _signals->On<OnLocalMidnightSignal>([this] { CheckPeriod(); });
    _subscriptions += _signals->On<OnServerTimeUpdatedSignal>([this] { CheckPeriod(); });
    CheckPeriod();
}

void MoneyBoxManager::CheckPeriod() {
    // Several signals may come close together; a running countdown makes the further calls
    // harmless.
    if (_timer.IsPlaying()) return;
    if (!IsStarted()) {
        const int start = LatestStart();
        // An end that falls on this very second counts as over, so FinishPeriod cannot reopen the
        // period it has just closed.
        const bool isOver = start + Settings().Duration <= _time->CurrentTime();
        if (isOver || !_player->IsAvailableLevel(Settings().Level)) return;
        _payments->SetMoneyBoxStartTime(start);
    }
    _timer.Start(_payments->MoneyBoxStartTime(), Settings().Duration, [this] { FinishPeriod(); });
    TellState();
}

int MoneyBoxManager::LatestStart() const {
    const DateTime today = _time->CurrentDateTime().Date();
    const int weekday = static_cast<int>(today.Weekday().c_encoding());
    // Adding 7 keeps the remainder from being negative: weekday 2 with trigger day 5 gives (2 - 5
    // + 7) % 7 = 4 days ago, and equal days give 0, which is today.
    const int daysAgo = (weekday - static_cast<int>(Settings().TriggerDay) + 7) % 7;
    return ClampToInt((today - std::chrono::days(daysAgo)).UnixSeconds());
}

void MoneyBoxManager::FinishPeriod() {
    // The start time is cleared before the event, so listeners already find IsStarted false and
    // CheckPeriod can look for a new period.
    _payments->SetMoneyBoxStartTime(0);
    _payments->SetMoneyBoxOpened(false);
    MoneyboxFinished.FireGuarded();
    // It may have been that of an earlier week.
    CheckPeriod();
}

// ---- The points

void MoneyBoxManager::OnGameEvent(const GameEventSignal& event) {
    const int* points = IsStarted() ? Settings().EventTriggers.Find(event.Eventname) : nullptr;
    if (!points) return;

    // They count at once, so that a game that ends while they fly loses none.
    _payments->SetMoneyBoxPoint(std::min(Points() + *points, Settings().MaxPoint));

    // Some events tell of a cell of the map here.
    const EventValue* place = event.GetAll().Find(EventParams::Position);
    const Vec2* onScreen = place ? std::get_if<Vec2>(place) : nullptr;
    // A position of another type, or one of zero, falls back to the middle of the display.
    const Vec2 position = onScreen && *onScreen != Vec2() ? *onScreen : _display->Size() / 2;
    _signals->Fire(
        RewardSignal(CurrencyName::Hard, *points, MechanicTag).SetMoneybox().AddPosition(position).SetOnClose([this] {
            TellState();
        }));
}

void MoneyBoxManager::TellState() {
    if (_timer.IsPlaying()) StateChanged.FireGuarded(Points(), Points() >= Settings().MaxPoint);
}

// ---- Buying

const std::string& MoneyBoxManager::ProductOnSale() const {
    return Points() < Settings().MaxPoint ? Settings().PurchaseMin : Settings().PurchaseMax;
}

std::string MoneyBoxManager::GetLocalizedPrice() const { return _purchases->GetLocalizedPrice(ProductOnSale()); }

void MoneyBoxManager::BuyMoneyBox() {
    if (Points() < Settings().MinPoint) return Log::Error("MoneyBoxManager: Error! Moneybox purchase restricted!");
    const std::string productId = ProductOnSale();
    // The comparison leaves out failures of other products. Listening begins before the purchase,
    // so that a failure reported at once is heard.
    _failure = _purchases->OnFail.On([this, productId](PurchaseErrorCode code, const std::string& failed) {
        if (failed == productId) ShowPurchaseFailure(*_signals, code);
    });
    _purchases->Purchase(productId);
}

void MoneyBoxManager::Book(const IPurchaseProduct& product) {
    const bool isMin = product.ProductID() == Settings().PurchaseMin;
    if (!isMin && product.ProductID() != Settings().PurchaseMax) return;
    // The product decides what is taken, not the points of the moment: with a minimum of 200,
    // buying the smaller one at 350 points leaves 150.
    const int spent = isMin ? Settings().MinPoint : Settings().MaxPoint;
    _payments->SetMoneyBoxPoint(std::max(Points() - spent, 0));
    TellState();
}

}  // namespace Ombrel::Tuppet
