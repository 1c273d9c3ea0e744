/*
 * Registers the milestones of play with the base adapter and reports the revenue of adverts to
 * Firebase. SendEvent is not overridden, so game events take the base class's way. Adverts come by
 * another path: OnInitialized subscribes to the network's impressions, and OnImpression sends
 * them.
 */
#include "platform/game/analytics/firebase_analytics_adapter.h"

#include "core/engine/game_events/base_game_events.h"
#include "platform/engine/ads/i_ad_network.h"
#include "platform/engine/firebase_connector.h"

namespace Ombrel::Tuppet {

using Events = BaseGameEvents;

FirebaseAnalyticsAdapter::FirebaseAnalyticsAdapter()
    : BaseAnalyticsAdapter({FirebaseConnector::ServiceName, "#00FFEE"},
                           {Events::LevelUp, Events::AnalyticMainTutorialOpened, Events::AnalyticMainTutorialStep,
                            Events::AnalyticMainTutorialCompleted, Events::AnalyticSecondTutorialOpened,
                            Events::AnalyticSecondTutorialStep, Events::AnalyticSecondTutorialCompleted,
                            Events::ItemBuy, Events::Purchase, Events::QuestCompleted, Events::PrivacyAccepted}) {}

void FirebaseAnalyticsAdapter::OnInitialized() {
    if (!IsAvailable()) Log::Message("FirebaseAnalytics Adapter initialized, but Service unavailable.");
    // Subscribed even while the service is unavailable, because OnImpression asks again at each
    // advert.
    _impression = _ads->Impressed.On([this](const AdImpression& impression) { OnImpression(impression); });
}

bool FirebaseAnalyticsAdapter::IsAvailable() const { return _connector->IsAvailable(); }

void FirebaseAnalyticsAdapter::OnImpression(const AdImpression& impression) {
    // This also guards the dereference below. A revenue of zero is still present, so it is sent.
    if (!impression.Revenue || !IsAvailable()) return;
    // The currency is fixed, so Revenue has to be in US dollars.
    Send("ad_impression", {{"ad_platform", "ironSource"},
                           {"ad_source", impression.AdNetwork},
                           {"ad_unit_name", impression.InstanceName},
                           {"ad_format", impression.AdUnit},
                           {"currency", "USD"},
                           {"value", *impression.Revenue}});
}

}  // namespace Ombrel::Tuppet
