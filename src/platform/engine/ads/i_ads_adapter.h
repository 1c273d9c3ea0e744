#pragma once

#include "platform/engine/ads/i_ad_network.h"

namespace Ombrel::Engine {

/// The game's one door to adverts. A feature with a limit goes through a bridge: see `BaseAdsBridge`.
///
/// One request of each format is open at a time, and a new one replaces its callbacks. Any callback may be null. A
/// `Show...` that says no has stored nothing and calls nothing. An empty placement is the network's default.
class IAdsAdapter {
public:
    using Callback = std::function<void()>;

    virtual ~IAdsAdapter() = default;

    Event<> RewardedVideoAvailabilityChangedEvent;

    virtual void ProvideUserProperties(const UserProperties& user) = 0;

    virtual bool IsRewardedAvailable() const = 0;
    /// `onSuccess` comes at most once, when the reward is earned; `onClosed` whether it was or not.
    virtual bool ShowRewarded(const std::string& placement, Callback onSuccess, Callback onClosed,
                              Callback onShowFailed) = 0;

    virtual bool IsOfferWallAvailable() const = 0;
    virtual bool ShowOfferWall(std::function<void(const Value::Map&)> onCredited, const std::string& placement,
                               Callback onClosed, Callback onShowFailed, Callback onCreditsFailed) = 0;

    virtual bool IsInterstitialReady() const = 0;
    virtual void LoadInterstitial(Callback onReady, Callback onLoadFailed) = 0;
    virtual bool ShowInterstitial(const std::string& placement, Callback onClosed, Callback onShowFailed) = 0;

    /// The three after it do nothing until the banner has loaded.
    virtual void LoadBanner(const std::string& placement, Vec2Int size, bool isOnTop) = 0;
    virtual void HideBanner() = 0;
    virtual void DisplayBanner() = 0;
    virtual void DetroyBanner() = 0;
};

}  // namespace Ombrel::Engine
