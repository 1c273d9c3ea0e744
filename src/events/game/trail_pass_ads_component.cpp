/*
 * Keeps a purchase panel shown just while the pass can be bought and is not owned yet, and opens
 * the offer window from its button.
 */
#include "events/game/trail_pass_ads_component.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "events/game/trail_pass/trail_pass_purchase_service.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(TrailPassAdsComponent)

void TrailPassAdsComponent::OnCreate() {
    Keep(_button->Clicked.On([this] { OnBuyTrailPassClick(); }));
}

void TrailPassAdsComponent::OnEnable() {
    _gameEvents = _signals->On<GameEventSignal>([this](const GameEventSignal& event) {
        if (event.Eventname == BaseGameEvents::PurchaseTrailPass) UpdateStatus();
    });
    // The signal tells of later purchases only, so what holds at the moment of switching on has to
    // be read here.
    UpdateStatus();
}

void TrailPassAdsComponent::UpdateStatus() {
    _container->SetActive(_purchases->CanBuy() && !_observer->IsTrailPassPurchased());
}

void TrailPassAdsComponent::OnBuyTrailPassClick() {
    // The pass may have ended since the window opened.
    UpdateStatus();
    if (_container->IsActive()) _observer->OpenOfferWindow();
}

}  // namespace Ombrel::Tuppet
