#pragma once

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Engine {

enum class AdFormat { RewardedVideo, Interstitial, Banner, OfferWall };
ENUM_NAMES(AdFormat, RewardedVideo, Interstitial, Banner, OfferWall)

enum class AdStep {
    AvailabilityChanged,
    Loaded,
    LoadFailed,
    Opened,
    Clicked,
    Rewarded,
    RewardFailed,
    ShowFailed,
    Closed,
};
ENUM_NAMES(AdStep, AvailabilityChanged, Loaded, LoadFailed, Opened, Clicked, Rewarded, RewardFailed, ShowFailed, Closed)

/// What has become of a request.
struct AdReport {
    AdFormat Format{};
    AdStep Step{};
    std::string Placement = {};
    /// Of the steps that are failures.
    int ErrorCode = 0;
    std::string Description = {};
    /// What an offer wall has paid: "credits" and "totalCredits".
    Value::Map Credits = {};
};

struct AdImpression {
    std::string AdNetwork;
    std::string InstanceName;
    std::string AdUnit;
    /// In US dollars, where the advert has earned anything.
    std::optional<double> Revenue;
};

/// What a network knows of one place in the game at which its adverts are shown.
struct AdPlacement {
    std::string Name;
    /// Empty where the game chooses the reward.
    std::string RewardName = {};
    int RewardAmount = 0;
};

/// By these a network chooses its adverts.
struct UserProperties {
    std::string Name;
    int Age = 0;
    std::string Gender;
    int Level = 0;
    int IsPaying = 0;
    std::int64_t UserCreationDate = 0;
    /// All that the player has paid.
    double Iapt = 0;
};

/// Whoever has the adverts. The game talks to it through `IAdsAdapter` only. It reports on the main thread.
class IAdNetwork {
public:
    virtual ~IAdNetwork() = default;

    Event<const AdReport&> Reported;
    Event<const AdImpression&> Impressed;

    virtual std::string Version() const = 0;
    /// Nothing is ready before this.
    virtual void Start(const std::string& appKey) = 0;
    virtual void OnApplicationPause(bool /*isPaused*/) {}
    virtual void SetSegment(const UserProperties& /*user*/) {}
    virtual AdPlacement GetPlacement(const std::string& name) const { return {name}; }

    virtual bool IsReady(AdFormat format) const = 0;
    virtual void LoadInterstitial() = 0;
    /// An empty placement is the network's default. It ends with the step `Closed` or `ShowFailed`.
    virtual void Show(AdFormat format, const std::string& placement) = 0;

    virtual void LoadBanner(const std::string& placement, Vec2Int size, bool isOnTop) = 0;
    virtual void SetBannerVisible(bool /*isVisible*/) {}
    virtual void DestroyBanner() {}
};

}  // namespace Ombrel::Engine
