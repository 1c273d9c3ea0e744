/*
 * Keeps the offers of a unit, renews them after a period that boosters can change, and adds slots
 * that the player buys. A tap first brings the offers up to date and then opens the window, which
 * gets this behaviour as its owner. A renewal stamps the time, draws the list and starts the
 * countdown from that stamp.
 */
#include "buildings/game/commerce/commerce_unit_behaviour.h"

#include "balance/game/units/units_public_model.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "economy/game/boosters/boosters.h"
#include "state/game/player_model.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(CommerceUnitBehaviour, "Commerce", Home)

void CommerceUnitBehaviour::Setup() {
    _data.SlotsCount = Settings().StartSlotsCount;
    Save(_data);
}

void CommerceUnitBehaviour::OnClick() {
    const UnitAvailability availability = _unitsBalance->GetUnitAvailabilityByLevel(UnitId(), _player->Level());
    if (!availability.IsAvailable) return OpenNotAvailableOnLevelWindow(availability.Level);

    TryPrepareNewOffers();
    const auto params = std::make_shared<ShoppingCenterWindowParams>();
    params->Owner = this;
    _signals->Fire(OpenWindowSignal{ShoppingCenterWindowParams::WindowName, params});
}

void CommerceUnitBehaviour::TryPrepareNewOffers() {
    // With a stamp of 1000 and a period of 600, a look at 1600 renews the offers. At 1599 the
    // countdown merely starts again from the old stamp, so that opening the window does not put
    // the renewal off.
    if (_time->CurrentTime() >= std::int64_t{_data.LastUpdateTime} + GetUpdateTime()) return OnUpdateOffers();
    if (Offers().empty()) UpdateOffers();
    StartUpdateTimer();
}

int CommerceUnitBehaviour::GetUpdateTime() const {
    const BaseBoosterLayer boosters("processTimeBooster", BehaviourKey());
    // A period of no time would renew the offers without end.
    return std::max(boosters.GetProcessTime(_data.LastUpdateTime, static_cast<float>(Settings().SecondsToUpdate)), 1);
}

void CommerceUnitBehaviour::StartUpdateTimer() {
    _timer.Start(_data.LastUpdateTime, GetUpdateTime(), [this] { OnUpdateOffers(); });
}

void CommerceUnitBehaviour::OnUpdateOffers() {
    // The stamp comes first: `UpdateOffers` saves it, and `StartUpdateTimer` counts from it.
    _data.LastUpdateTime = _time->CurrentTime();
    UpdateOffers();
    StartUpdateTimer();
}

void CommerceUnitBehaviour::UpdateOffers() {
    _data.CommerceOffers = _rules.GetOffersList(_data.SlotsCount);
    AdsBridge().GoNextCycle();
    _rules.SetAdSlots(_data.CommerceOffers, AdsBridge().GetAdSlotsCount(_data.SlotsCount));
    Save(_data);
}

ItemPair CommerceUnitBehaviour::CalculateNextSlotPrice() const {
    // The price goes by the slots bought so far: 6 now and 4 at the start ask for the price after
    // 2.
    return Settings().SlotPriceAfter(_data.SlotsCount - Settings().StartSlotsCount);
}

void CommerceUnitBehaviour::OnBuySlot() {
    const int adSlots = AdsBridge().GetAdSlotsCount(_data.SlotsCount);
    // The new slot is an advert slot if it changes their number: with 1 among 5 slots and 2 among
    // 6, the sixth is one. The slot counts from here on, even if no offer could be added for it.
    const bool isAdSlot = AdsBridge().GetAdSlotsCount(++_data.SlotsCount) != adSlots;
    if (_rules.AddOneOffer(_data.CommerceOffers)) Offers().back()->IsAdvertising = isAdSlot;
    Save(_data);
}

void CommerceUnitBehaviour::OnBuyOffer(int index) {
    CommerceOfferScheme& offer = *Offers().at(index);
    // The sold offer stays in the list, so the indices of the others still hold.
    offer.Count = 0;
    offer.IsSold = true;
    Save(_data);
}

}  // namespace Ombrel::Tuppet
