#pragma once

#include "platform/engine/analytics/base_analytics_adapter.h"

namespace Ombrel::Tuppet {

/// Attribution: levels, the main tutorial and purchases, from its own start on.
class AppsFlyerAdapter : public BaseAnalyticsAdapter {
public:
    AppsFlyerAdapter();

private:
    bool IsAvailable() const override { return IsInitialized(); }
    void SetUserParams() override {}
    void SendEvent(const GameEventSignal& signal) override;
    void SendCustomEvent(const AnalyticsCustomEventSignal&) override {}

    void SendPurchase(const GameEventSignal& signal);
};

}  // namespace Ombrel::Tuppet
