#include "events/game/trail_pass_ads_component.h"

#include "balance/engine/events/trail_passes_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "events/game/i_trail_pass_event_observer.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/base_player_model.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/window_names.h"

namespace Ombrel::Tuppet {

COMPONENT(TrailPassAdsComponent)

void TrailPassAdsComponent::OnCreate() {
    Keep(_button->Clicked.On([this] { OnBuyTrailPassClick(); }));
}

void TrailPassAdsComponent::OnEnable() {
    _gameEvents = _signals->On<GameEventSignal>([this](const GameEventSignal& event) {
        if (event.Eventname == BaseGameEvents::PurchaseTrailPass) UpdateStatus();
    });
}

void TrailPassAdsComponent::UpdateStatus() { _container->SetActive(PassForSale() != nullptr); }

void TrailPassAdsComponent::OnBuyTrailPassClick() {
    const TrailPassPublicScheme* pass = PassForSale();
    if (!pass) return UpdateStatus();
    const auto params = std::make_shared<BaseWindowParams>();
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{WindowNames::BattlePassAnnounceWindow(pass->Theme), params});
}

const TrailPassPublicScheme* TrailPassAdsComponent::PassForSale() const {
    if (!_observer.TryGet() || _observer->IsTrailPassPurchased()) return nullptr;
    const std::optional<int> id = _observer->CurrentTrailPassId();
    const TrailPassPublicScheme* pass = id ? _passes->GetTrailpass(*id) : nullptr;
    return pass && pass->Level <= _player->Level() ? pass : nullptr;
}

}  // namespace Ombrel::Tuppet
