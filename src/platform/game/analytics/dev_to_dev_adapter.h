/*
 * Declares the adapter that reports to DevToDev: SendEvent hands signals to the private senders,
 * and SendPayment is the common end for what is paid with a currency of the game.
 */
#pragma once

#include "core/engine/game_manager.h"
#include "platform/engine/analytics/base_analytics_adapter.h"

namespace Ombrel::Engine {
class IDevToDevConfig;
}

namespace Ombrel::Tuppet {

/// Product analytics: levels, the tutorial's steps, and where currencies come from and go to.
class DevToDevAdapter : public BaseAnalyticsAdapter {
public:
    DevToDevAdapter();

    void OnInitialized() override;

private:
    bool IsAvailable() const override { return _trackingAvailability; }
    void SetAppParams() override;
    void SendEvent(const GameEventSignal& signal) override;

    void SendTutorialStep(int step);
    void SendCurrencyAccrual(const GameEventSignal& signal);
    void SendPricedPayment(const GameEventSignal& signal);
    void SendPayment(const GameEventSignal& signal, std::string purchaseId, int amount, int price,
                     std::string currency);

    Inject<IDevToDevConfig> _config;
    // False until SetAppParams copies the config's flag.
    bool _trackingAvailability = false;

    // Asked only when a price is zero, to learn whether the tutorial is running.
    Inject<IGameManager> _game;
};

}  // namespace Ombrel::Tuppet
