/*
 * Runs the market's window: shows the chosen customer's order and passes the player's taps on to
 * the market. The handlers get their order from `OrderAtHand`, which is null while `_isBusy` is
 * set, so one change of customer has to end before another deed begins. A sale or the end of a
 * wait starts `ReinitOrderAnimated` in `_changing`, which hides the old customer and ends in
 * `ShowNextCustomer`. `SetupOrderView` is reached through the customer list's callback, whenever
 * the list shows a customer.
 */
#include "features/trade/game/market/market_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "events/engine/event_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/components/engine/switches/toggleable_component.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float FadeSeconds = 0.2f;

}  // namespace

COMPONENT(MarketWindowController)

void MarketWindowController::Initialize() {
    _sellButton->SetOnlyListener([this] { OnSellClick(); });
    _removeButton->SetOnlyListener([this] { OnRemoveClick(); });
    _showAdButton->SetOnlyListener([this] { OnShowAdButtonClick(); });
    _customersListController->Initialize([this] { HurryChange(); }, [this] { SetupOrderView(); });
}

std::string_view MarketWindowController::SoundWindowOpen() const { return SFX::UI().Windows.OpenMarketWindow; }

void MarketWindowController::BeforeOpenHook() {
    // The rest of this hook uses the market without checking it again.
    if (!OrderBehaviour()) throw std::logic_error("The window has no market");
    // The orders are brought up to date before `ShowCustomers` builds the strip from them.
    OrderBehaviour()->RefreshOrders();
    curtainsCanvasGroup->SetAlpha(0);
    _removalTime->SetText(_durations->SecondsToStringLocalized(OrderBehaviour()->SecondsWithoutCustomer()));
    ShowCustomers();
    OpeningTasks().Start(FollowRowAsync());
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] { OnStockChangeSignal(); }));
    // Its points are part of what is paid.
    KeepWhileOpen(_events->OnEventStatusChanged.On([this] {
        // A held order shows a timer in place of rewards, so there is nothing to update for it.
        if (const Slot order = OrderAtHand(); order && !order->IsHeld())
            _rewardsListController->SetupRewardItems(OrderBehaviour()->GetRewards(*order));
    }));
}

void MarketWindowController::BeforeCloseHook() {
    // The change is stopped first, so it cannot go on after the view is reset. The flip is then
    // completed at once, which leaves the portrait and both groups fully shown for the next
    // opening. `Flip` needs a chosen customer, hence the check.
    _changing.Clear();
    _timer.Stop();
    if (_customersListController->CurrentCustomer()) Flip(true).Complete();
    SetBusy(false);
}

void MarketWindowController::AfterCloseHook() { _customersListController->OnClose(); }

MarketWindowController::Slot MarketWindowController::OrderAtHand() {
    return OrderBehaviour() && !_isBusy ? _customersListController->CurrentOrder() : nullptr;
}

void MarketWindowController::ShowCustomers() {
    _customersListController->SetupCustomers(OrderBehaviour()->GetOpenedOrders());
    _customersListController->SelectFirstCustomer();
}

void MarketWindowController::OnStockChangeSignal() {
    // While the customer changes, the slot holds an order that is not shown yet.
    const Slot order = OrderAtHand();
    if (!order) return;
    _customersListController->RefreshReadyStatus();
    _productsListsController->SetupItems(order->Required(), true, true);
    ShowWhetherItSells(*order);
}

void MarketWindowController::ShowWhetherItSells(const OpenedMarketOrder& order) {
    _sellButton->Object().Get<ToggleableComponent>()->SetState(_stock->HasItems(order.Required()), true);
}

// ---- The order

void MarketWindowController::SetupOrderView() {
    // The same buttons stand for another customer's deeds.
    Button::OfferAll(ordersCanvasGroup->Object());
    const Slot order = _customersListController->CurrentOrder();
    const bool isHeld = order->IsHeld();
    // The hold wins over the advert: an advert order that is held shows the timer panel and closes
    // the curtains.
    const bool isAds = order->IsAdsOrder && !isHeld;
    _normalOrderPanel->SetActive(!isHeld && !isAds && !order->Reward().empty());
    _skippedOrderPanel->SetActive(isHeld);
    _skippedOrderLabel->Object().SetActive(isHeld);
    _adsPanel->SetActive(isAds);
    _adDescriptionLabel->Object().SetActive(isAds);
    AnimateAdsView(isAds);
    _productsListsController->SetupOrderItems(order->Required());
    ShowWhetherItSells(*order);

    // A countdown left from the customer shown before would otherwise go on ticking under this
    // one.
    _timer.Stop();
    if (isHeld) {
        const auto tick = [this](int left) { OnTimerTick(left); };
        return _timer.Start(order->CreateAt, order->Hold, tick, nullptr, [this] { OnOrderPenaltyDone(); });
    }
    if (isAds) {
        const MarketAdsBridge& ads = OrderBehaviour()->AdsBridge();
        // Shows what is left out of the limit: with a cap of 5 and 2 shoots the texts are "3" and
        // "5".
        _adCountLable->Localize("market:ad_left_lable",
                                {std::to_string(ads.GetCap() - ads.GetShoots()), std::to_string(ads.GetCap())});
    }
    _rewardsListController->SetupRewardItems(OrderBehaviour()->GetRewards(*order));
}

void MarketWindowController::AnimateAdsView(bool isShown) {
    SceneObject& curtains = curtainsCanvasGroup->Object();
    if (!isShown && !curtains.IsActive()) return;
    // The curtains must be active during both fades. They are switched off only when a fade to 0
    // has completed.
    curtains.SetActive(true);
    _curtainsAlphaTween.Kill();
    _curtainsAlphaTween = FadeTo(*curtainsCanvasGroup, isShown ? 1 : 0, FadeSeconds)
                              .OnComplete([&curtains, isShown] { curtains.SetActive(isShown); })
                              .Play();
}

// ---- Selling

void MarketWindowController::OnSellClick() {
    const Slot order = OrderAtHand();
    if (!order || order->Required().empty()) return;
    // The slot may hold another order by the time at which the goods are bought.
    const auto isWanted = [self = Ref(this), order, id = order->Id] {
        // The same pointer is not proof enough, since the market refills slots in place. If the
        // tap was for id 7 and the slot now holds id 8, the pointers match but the ids do not, and
        // the answer is no. A busy window gives null from `OrderAtHand` and so refuses too.
        return self && self->OrderAtHand() == order && order->Id == id;
    };
    // A true result sells at once. Otherwise the sale is left to the callbacks given to the till,
    // of which only the ticket's passes `usesTicket` as true.
    if (_till->CanPay(
            order->Required(), {[this, order] { Sell(order, false); }, isWanted},
            {.TicketKey = CurrencyName::TicketsID::QV_TICKET, .OnTicket = [this, order] { Sell(order, true); }}))
        Sell(order, false);
}

void MarketWindowController::Sell(const Slot& order, bool usesTicket) {
    // The icons' places are read while the cells still show the order being sold, before the next
    // order can rearrange them.
    std::vector<Vec2> places;
    for (int cell = 0; cell < _rewardsListController->CellCount(); ++cell)
        places.push_back(_rewardsListController->GetRewardIconPosition(cell));
    // Started ahead of the sale because its first step is `SetBusy(true)`: a stock signal raised
    // by the sale then finds no order at hand and does not draw the next one too early.
    _changing.Start(ReinitOrderAnimated(true));
    OrderBehaviour()->CompleteOrderAndGetNew(order, usesTicket, places,
                                             _customersListController->CurrentCustomer()->Object().WorldPosition());
}

// ---- Sending a customer away

void MarketWindowController::OnRemoveClick() {
    const Slot order = OrderAtHand();
    if (!order || !OrderBehaviour()->SkipOrder(order->Id)) return;
    // The slot stays the same and is only redrawn, now as held. Through the callback this also
    // starts the countdown, with no change of customer played.
    _customersListController->ReinitializeCurrentCustomer();
    _soundAdapter->PlaySound(SFX::UI().Timer);
}

void MarketWindowController::OnTimerTick(int secondsLeft) {
    // With 125 seconds left, 125 / 60 gives "02" and the remainder gives "05".
    _timerMinText->SetText(Format("{0:00}", secondsLeft / 60 % 60));
    _timerSecText->SetText(Format("{0:00}", secondsLeft % 60));
    // The price is asked for again on each tick, so the button follows any change in it during the
    // wait.
    if (const Slot order = OrderAtHand())
        _speedUpButton->ShowPrice("market:call_now", {CurrencyName::Hard, OrderBehaviour()->SpeedUpPrice(*order)},
                                  [this] { OnSpeedUpClick(); });
}

void MarketWindowController::OnSpeedUpClick() {
    const Slot order = OrderAtHand();
    if (order && OrderBehaviour()->OnSpeedUp(order)) OnOrderPenaltyDone();
}

void MarketWindowController::OnOrderPenaltyDone() {
    // Both the countdown and the paid call end here. While a change is already running, a second
    // one is not started.
    if (!OrderAtHand()) return;
    _timer.Stop();
    // False keeps the choice on this portrait, where the new customer appears, even if another
    // order is ready.
    _changing.Start(ReinitOrderAnimated(false));
}

// ---- The advert

void MarketWindowController::OnShowAdButtonClick() {
    const Slot order = OrderAtHand();
    if (!order || !order->IsAdsOrder) return;

    // A point 50 units up from the button's origin, turned from the button's own space into world
    // space.
    const Vec2 refusalPlace = _showAdButton->Object().ToWorld().Point({0, 50});
    OrderBehaviour()->ShowAd(OrderBehaviour()->AdsBridge().RefusalAt(refusalPlace));
    // Builds the strip anew and chooses afresh, so the selection may move to a customer who is
    // ready.
    ShowCustomers();
}

// ---- The next customer

Task<> MarketWindowController::FollowRowAsync() {
    // The loop has no exit of its own and ends with the scope it was started in. Once a second it
    // catches orders that changed without any stock signal.
    while (true) {
        co_await Delay(1);
        if (OrderAtHand()) _customersListController->RefreshReadyStatus();
    }
}

Task<> MarketWindowController::ReinitOrderAnimated(bool selectsNext) {
    SetBusy(true);
    co_await Delay(0.1);

    AnimateAdsView(false);
    // The flip starts before the figure's shrinking is awaited, so both run side by side: after
    // the first 0.1 s they take about 0.2 s together, not 0.4 s.
    const Tween fading = Flip(false);
    co_await _customersListController->HideCharacter();
    co_await fading;

    // This must come before the choice moves on, because `Flip` turns the portrait of the current
    // customer. In the other order the served one would stay edgewise.
    ShowNextCustomer();
    if (selectsNext) _customersListController->TrySelectNextCustomerWithReadyOrder();
}

void MarketWindowController::ShowNextCustomer() {
    // Busy ends first, since redrawing a held order starts the timer, and its ticks need
    // `OrderAtHand` to set the price.
    SetBusy(false);
    if (!OrderBehaviour()) return;
    _customersListController->ReinitializeCurrentCustomer();
    _customersListController->RefreshReadyStatus();
    Flip(true);
}

void MarketWindowController::HurryChange() {
    if (!_isBusy) return;
    // Stopping the task keeps it from choosing another customer over the one just tapped. The list
    // calls this before it moves the choice, so `ShowNextCustomer` still turns back the portrait
    // of the one served.
    _changing.Clear();
    ShowNextCustomer();
}

// Needs a chosen customer. Only the width goes to 0 or back to 1, while the height stays 1. The
// caller may wait for the returned tween or complete it at once.
Tween MarketWindowController::Flip(bool isShown) {
    const float end = isShown ? 1 : 0;
    SceneObject& portrait = _customersListController->CurrentCustomer()->Object();
    // The one before may be turning another portrait back.
    _flipTween.Complete();
    return _flipTween =
               Tween::Sequence()
                   .Then(ScaleTo(portrait, {end, 1}, FadeSeconds).Eased(isShown ? Ease::OutCubic : Ease::InCubic))
                   .With(FadeTo(*ordersCanvasGroup, end, FadeSeconds))
                   .With(FadeTo(*rewardsCanvasGroup, end, FadeSeconds))
                   .Play();
}

void MarketWindowController::SetBusy(bool isBusy) {
    _isBusy = isBusy;
    // This blocks the order's controls alone. Portraits go on taking taps, which is how
    // `HurryChange` can be reached while the window is busy.
    ordersCanvasGroup->SetInteractable(!isBusy);
}

}  // namespace Ombrel::Tuppet
