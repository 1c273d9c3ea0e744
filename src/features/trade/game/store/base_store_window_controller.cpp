/*
 * Carries out the deals of a store window: buying an offer, watching an advert for one, buying a
 * slot and renewing the offers, each with a reaction from the merchant. Derived windows call in
 * through BuyOffer, ShowAds and BuySlot, and hear the result through OnOfferSold and
 * OnOffersRenewed. React dereferences `_character`, which BeforeOpenHookAsync creates, so that
 * must have run before any reaction.
 */
#include "features/trade/game/store/base_store_window_controller.h"

#include "core/engine/signals/application_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/game/currency_name.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/controls/button.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "units/engine/i_active_boosters.h"

namespace Ombrel::Tuppet {

Task<> BaseStoreWindowController::BeforeOpenHookAsync() {
    // The character holder is made at the first opening and used again at later ones; only the
    // showing is repeated.
    if (!_character) _character.emplace(*_characters, *_characterContainer);
    co_await _character->ShowSkeletalCharacter(_characterName);
}

void BaseStoreWindowController::BeforeOpenHook() {
    if (!HasStore()) throw std::logic_error("The window has no store");
    KeepWhileOpen(Store().UpdateTimer().SubscribeToTick([this](int secondsLeft) { OnTimerTickHandler(secondsLeft); }));
    KeepWhileOpen(Store().UpdateTimer().SubscribeToFinish([this] { Renewed(); }));
    // It is free in a lesson.
    KeepWhileOpen(_signals->On<ChangeGameStateSignal>([this] { ShowUpdatePrice(); }));
    _timerView->SetActiveBooster(_boosters->TryGetBoosterById(_boosterKey));
    React("Happy");
    ShowStore();
}

void BaseStoreWindowController::AfterCloseHook() {
    FadeSfx();
    _mood.Clear();
    // The release runs in `_mood` after the clearing, so a calm-down left from the last reaction
    // doesn't animate a merchant who is leaving.
    if (_character) _mood.Start(_character->ReleaseCharacter());
}

void BaseStoreWindowController::React(std::string emotion) {
    _character->ShowAnimation(emotion);
    // An earlier calm-down is dropped first, or it would end this reaction before its own 1.6
    // seconds are over.
    _mood.Clear();
    _mood.Start(CalmDownAsync());
}

Task<> BaseStoreWindowController::CalmDownAsync() {
    co_await Delay(1.6);
    _character->ShowAnimation("Normal");
}

// ---- The deals

bool BaseStoreWindowController::CanPay(const ItemPair& price) {
    if (_till->CanPay({price})) return true;
    React("Sad");
    return false;
}

void BaseStoreWindowController::BuyOffer(int index, const ItemPair& price, Vec2 icon, Vec2 hint) {
    // Money is checked before room, so a player who lacks both sees only the sad merchant.
    if (!IsOnSale(index) || !CanPay(price)) return;
    if (!_warehouse.TryCollect(OfferAt(index).Pair(), hint)) return React("Surprised");
    if (Store().OnBuyOffer(index, price, _tag, icon)) Sold(index);
}

void BaseStoreWindowController::ShowAds(int index, Vec2 icon) {
    if (!IsOnSale(index)) return;
    Store().ShowAd(index, _tag, icon, [self = Ref(this)](int place) {
        // The advert may end after the window has closed or gone, hence both checks. The cell to
        // redraw is the `place` that the store reports.
        if (self && self->State() != WindowStatesEnum::Closed) self->Sold(place);
    });
}

void BaseStoreWindowController::Sold(int index) {
    React("Happy");
    OnOfferSold(index);
}

bool BaseStoreWindowController::BuySlot() {
    if (!HasStore()) return false;
    if (!CanPay(Store().CalculateNextSlotPrice()) || !Store().OnBuySlot(_tag)) return false;
    React("Happy");
    return true;
}

// ---- New offers

void BaseStoreWindowController::OnTimerTickHandler(int secondsLeft) {
    _timerView->GetTimerText().SetText(_times->SecondsToStringLocalized(secondsLeft, true));
    ShowUpdatePrice();
}

void BaseStoreWindowController::ShowUpdatePrice() {
    if (!HasStore()) return;
    // Drawn again at each tick and change of game state, so the button follows the current price.
    // BuyNewOffers reads the price once more when pressed.
    _updateButton->ShowPrice("update", {CurrencyName::Hard, Store().UpdatePrice()},
                             {[this] { BuyNewOffers(); }, [this] { return HasStore(); }});
}

void BaseStoreWindowController::BuyNewOffers() {
    if (CanPay({CurrencyName::Hard, Store().UpdatePrice()}) && Store().OnUpdateOffers(_tag)) Renewed();
}

// Reached both when the clock runs out and after a paid renewal.
void BaseStoreWindowController::Renewed() {
    _timerView->SetActiveBooster(_boosters->TryGetBoosterById(_boosterKey));
    React("Tutorial");
    OnOffersRenewed();
}

}  // namespace Ombrel::Tuppet
