/*
 * Keeps the store's offers for a period, draws them anew when it ends, and sells them. A tap leads
 * to `TryPrepareNewOffers`, which begins a new period or completes the current one, and then opens
 * the window. `BeginPeriod` stamps the time, draws and saves, and starts a countdown whose end
 * calls it again. The deals check first, then take the price, and only then change `_data`, which
 * is saved before the goods are sent out.
 */
#include "buildings/game/store/commerce_unit_behaviour.h"

#include "balance/engine/formulas/i_formulas_provider.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/game/currency_name.h"
#include "economy/game/boosters/boosters.h"
#include "ui/components/engine/buttons/i_till.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(CommerceUnitBehaviour, "Commerce", Home)

void CommerceUnitBehaviour::Setup() {
    _data.SlotsCount = Settings().StartSlotsCount;
    Save(_data);
}

void CommerceUnitBehaviour::OnClick() {
    TryPrepareNewOffers();
    const auto params = std::make_shared<ShoppingCenterWindowParams>();
    params->Owner = this;
    _signals->Fire(OpenWindowSignal{ShoppingCenterWindowParams::WindowName, params});
}

void CommerceUnitBehaviour::TryPrepareNewOffers() {
    // A period that ran out while no countdown was running is caught here.
    if (_data.LastUpdateTime.IsOver(_time->CurrentTime(), GetUpdateTime())) return BeginPeriod();
    if (Offers().empty()) UpdateOffers();
    while (_data.SlotsCount < Settings().StartSlotsCount) AddSlot();
    StartUpdateTimer();
}

int CommerceUnitBehaviour::GetUpdateTime() const {
    const BaseBoosterLayer boosters("processTimeBooster", BehaviourKey());
    // A period of no time would renew the offers without end.
    return std::max(
        boosters.GetProcessTime(_data.LastUpdateTime.Seconds(), static_cast<float>(Settings().SecondsToUpdate)), 1);
}

void CommerceUnitBehaviour::StartUpdateTimer() {
    _timer.Start(_data.LastUpdateTime, GetUpdateTime(), [this] { BeginPeriod(); });
}

void CommerceUnitBehaviour::BeginPeriod() {
    // The stamp comes first: `UpdateOffers` saves it with the new offers, and the countdown is
    // reckoned from it.
    _data.LastUpdateTime = _time->CurrentTime();
    UpdateOffers();
    StartUpdateTimer();
}

void CommerceUnitBehaviour::UpdateOffers() {
    // The store may stand since a day when there were fewer to begin with.
    _data.SlotsCount = std::max(_data.SlotsCount, Settings().StartSlotsCount);
    _data.CommerceOffers = _rules.GetOffersList(_data.SlotsCount);
    // The cycle moves on before the ad slots are counted, so that the count belongs to the new
    // offers.
    AdsBridge().GoNextCycle();
    _rules.SetAdSlots(_data.CommerceOffers, AdsBridge().GetAdSlotsCount(_data.SlotsCount));
    Save(_data);
}

ItemPair CommerceUnitBehaviour::CalculateNextSlotPrice() const {
    // Counts only the slots added since the start: with 4 to begin with and 6 now, it asks for the
    // price after 2.
    return Settings().SlotPriceAfter(_data.SlotsCount - Settings().StartSlotsCount);
}

// ---- The deals

int CommerceUnitBehaviour::UpdatePrice() const { return _formulas->GetSpeedUpCost(_timer.TimeLeft()); }

bool CommerceUnitBehaviour::OnUpdateOffers(const std::string& tag) {
    if (!_till->Take({{CurrencyName::Hard, UpdatePrice()}}, tag)) return false;
    BeginPeriod();
    return true;
}

bool CommerceUnitBehaviour::OnBuySlot(const std::string& tag) {
    if (!_till->Take({CalculateNextSlotPrice()}, tag)) return false;
    AddSlot();
    return true;
}

void CommerceUnitBehaviour::AddSlot() {
    // The new slot is for an advert if it raises the count of ad slots, say from 1 at five slots
    // to 2 at six.
    const int adSlots = AdsBridge().GetAdSlotsCount(_data.SlotsCount);
    const bool isAdSlot = AdsBridge().GetAdSlotsCount(++_data.SlotsCount) != adSlots;
    // If no rule has an offer, the slot still counts and the last offer keeps its mark.
    if (_rules.AddOneOffer(_data.CommerceOffers)) Offers().back()->IsAdvertising = isAdSlot;
    Save(_data);
}

bool CommerceUnitBehaviour::IsOnSale(int index) const {
    return index < std::ssize(Offers()) && !Offers()[index]->IsSold && Offers()[index]->Count > 0;
}

bool CommerceUnitBehaviour::OnBuyOffer(int index, const ItemPair& price, const std::string& tag, Vec2 position) {
    if (!IsOnSale(index)) return false;
    const auto offer = Offers()[index];
    if (!_till->Take({price}, tag)) return false;
    Give(*offer, tag, position);
    return true;
}

void CommerceUnitBehaviour::ShowAd(int index, std::string tag, Vec2 position, std::function<void(int index)> onGiven) {
    const auto give = [=, this, offer = Offers().at(index)](const std::string&) {
        // The offer may have been sold while the advert ran.
        if (offer->IsSold) return;
        Give(*offer, tag, position);
        // Searched for again, since a redraw may have dropped it and `index` would then mean
        // another offer.
        const auto place = std::ranges::find(Offers(), offer);
        if (place != Offers().end()) onGiven(static_cast<int>(place - Offers().begin()));
    };
    AdsBridge().ShowAd(give, nullptr, AdsBridge().RefusalAt(position));
}

void CommerceUnitBehaviour::Give(CommerceOfferScheme& offer, const std::string& tag, Vec2 position) {
    // Copied out before the count is cleared.
    const ItemPair goods = offer.Pair();
    offer.Count = 0;
    offer.IsSold = true;
    Save(_data);
    _signals->Fire(RewardSignal(goods, tag).AddPosition(position));
}

}  // namespace Ombrel::Tuppet
