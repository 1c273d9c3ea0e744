#pragma once

#include "platform/engine/analytics/base_analytics_adapter.h"

namespace Ombrel::Engine {
class FirebaseConnector;
class IAdNetwork;
struct AdImpression;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// General analytics: the milestones of play under their own names, and what adverts have earned.
class FirebaseAnalyticsAdapter : public BaseAnalyticsAdapter {
public:
    FirebaseAnalyticsAdapter();

    void OnInitialized() override;

private:
    bool IsAvailable() const override;
    void OnImpression(const AdImpression& impression);

    Inject<FirebaseConnector> _connector;
    Inject<IAdNetwork> _ads;
    Subscription _impression;
};

}  // namespace Ombrel::Tuppet
