#pragma once

#include "balance/game/features/ads_configs_model.h"
#include "kit/base/geometry.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/game/ads_manager_private_model.h"

namespace Ombrel::Engine {
class IAdsAdapter;
class TimeManager;
struct DebugOptions;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The rewarded adverts of one mechanic: whether one may be offered, showing it, and counting it. Each owner keeps a
/// bridge of its own as a member; all bridges of a mechanic share its saved counters.
///
///     if (_ads.CanShowAd()) _ads.ShowAd([this](const std::string& reward) { Give(reward); });
///
/// Make it once the balance is there: a mechanic without a rule in "adsconfigs" throws `std::logic_error`.
class BaseAdsBridge {
public:
    BaseAdsBridge(const BaseAdsBridge&) = delete;
    virtual ~BaseAdsBridge() = default;

    /// The answer of `CanShowAd` may be another now.
    Event<> RewardedVideoAvailabilityChangedEvent;

    const std::string& MechanicKey() const { return _mechanicKey; }
    /// Looked up at each use, since a new balance may replace it.
    const AdsConfigItem& Config() const { return _configs->Content().At(_mechanicKey); }
    /// The counters as they are right now.
    AdsManagerPrivateItem Save() const { return _model->Peek(_mechanicKey); }

    int GetShoots() const { return Save().Shoot; }
    int GetCap() const { return Config().Cap; }
    const std::string& GetRewardKey() const { return Config().Reward; }

    virtual bool CanShowAd();

    /// `onSuccess` gets the rule's reward once the advert is watched and counted. `onComplete` comes when it is closed,
    /// watched or not; `onFailed` in its place when none could be shown. None comes after the bridge has gone.
    void ShowAd(std::function<void(const std::string& reward)> onSuccess, std::function<void()> onComplete = nullptr,
                std::function<void()> onFailed = nullptr);

    /// An `onFailed` for buttons: a text that flies up from there says that there is no video now.
    std::function<void()> RefusalAt(Vec2 screenPoint) const;

protected:
    explicit BaseAdsBridge(std::string mechanicKey);

    void SetMechanicKey(std::string mechanicKey);

    /// Counts a watched advert.
    virtual void DebitAd() { ++Change().Shoot; }

    /// The counters, marked for the next push. Ask again for each change.
    AdsManagerPrivateItem& Change() { return _model->GetItem(_mechanicKey); }
    int Now() const;
    void OnRewardedVideoAvailabilityChanged() const { RewardedVideoAvailabilityChangedEvent.Fire(); }

    Inject<TimeManager> _time;

private:
    Task<> PretendToShow();
    void OnAdSuccess();
    void OnAdComplete();

    Inject<SignalBus> _signals;
    Inject<AdsManagerPrivateModel> _model;
    Inject<AdsConfigsModel> _configs;
    Inject<IAdsAdapter> _adapter;
    Inject<DebugOptions> _debugOptions;

    std::string _mechanicKey;
    std::function<void(const std::string&)> _onSuccess;
    std::function<void()> _onComplete;
    /// The adapter's callbacks can outlast the bridge, and ask this.
    std::shared_ptr<bool> _alive = std::make_shared<bool>();
    Subscription _availability;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
