/*
 * Holds what the adapter must remember between a call of the game and the later report of the
 * network. Each format has one Request, whose three outcomes are settled independently. Questions
 * of readiness go straight to the network and are not cached, while the banner's state is tracked
 * here.
 */
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"
#include "platform/engine/ads/i_ads_adapter.h"

namespace Ombrel::Engine {

class IADSConfig;

/// Starts the bound `IAdNetwork` once the game has started, and turns its reports into the callbacks of each request.
class IronSourceAdapter : public IAdsAdapter, public IInitializable, public IDisposable {
public:
    void Initialize() override;
    void Dispose() override { _subscriptions.Clear(); }

    void ProvideUserProperties(const UserProperties& user) override { _network->SetSegment(user); }
    AdPlacement GetPlacement(const std::string& name) const { return _network->GetPlacement(name); }

    bool IsRewardedAvailable() const override { return _network->IsReady(AdFormat::RewardedVideo); }
    bool ShowRewarded(const std::string& placement, Callback onSuccess, Callback onClosed,
                      Callback onShowFailed) override;

    bool IsOfferWallAvailable() const override { return _network->IsReady(AdFormat::OfferWall); }
    bool ShowOfferWall(std::function<void(const Value::Map&)> onCredited, const std::string& placement,
                       Callback onClosed, Callback onShowFailed, Callback onCreditsFailed) override;

    bool IsInterstitialReady() const override { return _network->IsReady(AdFormat::Interstitial); }
    void LoadInterstitial(Callback onReady, Callback onLoadFailed) override;
    bool ShowInterstitial(const std::string& placement, Callback onClosed, Callback onShowFailed) override;

    void LoadBanner(const std::string& placement, Vec2Int size, bool isOnTop) override;
    void HideBanner() override;
    void DisplayBanner() override;
    void DetroyBanner() override;

    /// Whether every report is logged, and not only failures and those of banners.
    bool ExtendedLog = false;

private:
    /// Two callbacks of which only one is ever called, and that once.
    struct Outcome {
        // Success means loaded, rewarded or closed, so onClosed stands in OnSuccess of a showing.
        void Settle(bool isSuccess);

        Callback OnSuccess;
        Callback OnFailure;
    };

    struct Request {
        Outcome Loading;
        Outcome Reward;
        Outcome Showing;
    };

    void StartNetwork();
    bool Show(AdFormat format, const std::string& placement, Outcome reward, Outcome showing);
    void OnReport(const AdReport& report);
    void LogReport(const AdReport& report) const;

    Inject<IAdNetwork> _network;
    Inject<IADSConfig> _config;
    Inject<SignalBus> _signals;

    // Entries are made on first use and never removed; a settled outcome is just empty.
    std::map<AdFormat, Request> _requests;
    // Replaced by each report of a reward, granted or failed, of whatever format.
    Value::Map _lastCredits;
    // False from the request of a banner until it has loaded, and again after a failed load or
    // DetroyBanner.
    bool _isBannerLoaded = false;
    // Apart from the others, since it ends as soon as the network is to be started.
    Subscription _gameStarted;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
