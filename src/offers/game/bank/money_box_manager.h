#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/time/countdown.h"
#include "platform/engine/store/i_purchase_manager.h"

namespace Ombrel::Kit {
class Display;
}

namespace Ombrel::Engine {
class GameEventSignal;
class ILevelAvailable;
class PaymentsPrivateModel;
struct DebugOptions;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class MoneyBoxModel;
struct MoneyBoxPublicScheme;

/// A piggy bank that runs for some days of each week. Deeds in the town drop points into it, and from a minimum on the
/// player can buy what it holds. Points outlast the period; only a purchase takes them out.
class MoneyBoxManager : public BaseAsyncBootable, public IPurchaseBooking {
public:
    static constexpr auto MechanicTag = "moneybox";

    /// With the points, and whether it is full. It is told while the money box runs.
    Event<int, bool> StateChanged;
    /// The period is over.
    Event<> MoneyboxFinished;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    bool IsStarted() const;
    /// Of the present period.
    Countdown& Timer() { return _timer; }
    const MoneyBoxPublicScheme& Settings() const;
    int Points() const;

    void BuyMoneyBox();
    /// Of what `BuyMoneyBox` would buy now.
    std::string GetLocalizedPrice() const;

    void Book(const IPurchaseProduct& product) override;

private:
    void OnGameStarted();
    void CheckPeriod();
    int LatestStart() const;
    void FinishPeriod();
    void OnGameEvent(const GameEventSignal& event);
    const std::string& ProductOnSale() const;
    void TellState();

    Inject<MoneyBoxModel> _settings;
    Inject<PaymentsPrivateModel> _payments;
    Inject<ILevelAvailable> _player;
    Inject<TimeManager> _time;
    Inject<IPurchaseManager> _purchases;
    Inject<Display> _display;
    Inject<DebugOptions> _options;

    Countdown _timer;
    Subscription _failure;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Tuppet
