/*
 * Turns the one stream of reports from the ad network into the callbacks of separate requests.
 * Nothing happens until the game has started: only then does the adapter listen to the network and
 * start it. A load or a show stores its callbacks in _requests under the format and then calls the
 * network. The answer comes back through OnReport, which picks the request by format and the
 * outcome by step. Banners have no callbacks, only a flag that says whether one is loaded.
 */
#include "platform/engine/ads/iron_source_adapter.h"

#include "core/engine/adapter_configs.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "kit/base/records/json.h"

namespace Ombrel::Engine {

// Both are cleared first, so that the one which is called may make the next request.
void IronSourceAdapter::Outcome::Settle(bool isSuccess) {
    // A report that comes twice finds both empty and calls nothing. The local copy keeps the
    // running callback alive even when it stores a new one in its own place.
    const Outcome settled = std::exchange(*this, {});
    if (const Callback& callback = isSuccess ? settled.OnSuccess : settled.OnFailure) callback();
}

void IronSourceAdapter::Initialize() {
    ExtendedLog = _config->BuildParams().IsAdsAdapterExtendedLog;
    _gameStarted = _signals->On<GameStartedSignal>([this] { StartNetwork(); });
}

void IronSourceAdapter::StartNetwork() {
    // A second start of the game must not start the network again or add the subscriptions twice.
    _gameStarted.Reset();
    if (ExtendedLog) Log::Message("IronSourceAdapter: version {0}", _network->Version());

    // The subscriptions come before Start, so that no early report is lost.
    _subscriptions += _network->Reported.On([this](const AdReport& report) { OnReport(report); });
    _subscriptions += _network->Impressed.On([this](const AdImpression& impression) {
        if (ExtendedLog) Log::Message("IronSourceAdapter: impression of {0}", impression.InstanceName);
    });
    _subscriptions += _signals->On<OnApplicationPauseSignal>([this](const OnApplicationPauseSignal& signal) {
        if (ExtendedLog) Log::Message("IronSourceAdapter: OnApplicationPause = {0}", signal.IsPause);
        _network->OnApplicationPause(signal.IsPause);
    });

    _network->Start(_config->BuildParams().AdsAppKey);
    Log::Message("IronSourceAdapter: initialisation requested, ExtendedLog = {0}", ExtendedLog);
}

bool IronSourceAdapter::ShowRewarded(const std::string& placement, Callback onSuccess, Callback onClosed,
                                     Callback onShowFailed) {
    return Show(AdFormat::RewardedVideo, placement, {onSuccess, nullptr}, {onClosed, onShowFailed});
}

bool IronSourceAdapter::ShowOfferWall(std::function<void(const Value::Map&)> onCredited, const std::string& placement,
                                      Callback onClosed, Callback onShowFailed, Callback onCreditsFailed) {
    // An Outcome holds callbacks without arguments, so the credits go through _lastCredits, which
    // OnReport fills before it settles. The wrapper itself is never null, hence the test inside.
    const auto credit = [this, onCredited] {
        if (onCredited) onCredited(_lastCredits);
    };
    return Show(AdFormat::OfferWall, placement, {credit, onCreditsFailed}, {onClosed, onShowFailed});
}

void IronSourceAdapter::LoadInterstitial(Callback onReady, Callback onLoadFailed) {
    // Only Loading is replaced: an interstitial on the screen keeps its callbacks for closing.
    _requests[AdFormat::Interstitial].Loading = {onReady, onLoadFailed};
    _network->LoadInterstitial();
}

bool IronSourceAdapter::ShowInterstitial(const std::string& placement, Callback onClosed, Callback onShowFailed) {
    return Show(AdFormat::Interstitial, placement, {}, {onClosed, onShowFailed});
}

bool IronSourceAdapter::Show(AdFormat format, const std::string& placement, Outcome reward, Outcome showing) {
    if (!_network->IsReady(format)) {
        Log::Message("IronSourceAdapter: no {0} is ready", EnumText(format));
        return false;
    }
    // Stored before the call, so that a report made during Show finds them. Callbacks left from an
    // earlier show are dropped uncalled.
    _requests[format].Reward = std::move(reward);
    _requests[format].Showing = std::move(showing);
    _network->Show(format, placement);
    return true;
}

void IronSourceAdapter::LoadBanner(const std::string& placement, Vec2Int size, bool isOnTop) {
    _isBannerLoaded = false;
    _network->LoadBanner(placement, size, isOnTop);
}

void IronSourceAdapter::HideBanner() {
    if (_isBannerLoaded) _network->SetBannerVisible(false);
}

void IronSourceAdapter::DisplayBanner() {
    if (!_isBannerLoaded) return Log::Message("IronSourceAdapter: displayBannerCalled but banner not loaded");
    _network->SetBannerVisible(true);
}

void IronSourceAdapter::DetroyBanner() {
    if (std::exchange(_isBannerLoaded, false)) _network->DestroyBanner();
}

void IronSourceAdapter::OnReport(const AdReport& report) {
    LogReport(report);
    // The first use of a format makes an empty request, whose outcomes call nothing. The reference
    // stays valid when a callback adds another format, as a std::map does not move its entries.
    Request& request = _requests[report.Format];
    switch (report.Step) {
        case AdStep::AvailabilityChanged:
            if (report.Format == AdFormat::RewardedVideo) RewardedVideoAvailabilityChangedEvent.FireGuarded();
            return;
        case AdStep::Loaded:
        case AdStep::LoadFailed:
            if (report.Format == AdFormat::Banner) _isBannerLoaded = report.Step == AdStep::Loaded;
            return request.Loading.Settle(report.Step == AdStep::Loaded);
        // Reward and closing are settled apart, so their order does not matter: Rewarded and then
        // Closed calls onSuccess and then onClosed, Closed alone calls just onClosed.
        case AdStep::Rewarded:
        case AdStep::RewardFailed:
            _lastCredits = report.Credits;
            return request.Reward.Settle(report.Step == AdStep::Rewarded);
        case AdStep::Closed:
        case AdStep::ShowFailed: return request.Showing.Settle(report.Step == AdStep::Closed);
        case AdStep::Opened:
        case AdStep::Clicked: return;
    }
}

void IronSourceAdapter::LogReport(const AdReport& report) const {
    const std::string name = Format("{0}Ad{1}Event", EnumText(report.Format), EnumText(report.Step));
    if (report.Step == AdStep::ShowFailed || report.Step == AdStep::LoadFailed || report.Step == AdStep::RewardFailed)
        Log::Message("IronSourceAdapter:  {0}, code :  {1}, description : {2}", name, report.ErrorCode,
                     report.Description);
    else if (ExtendedLog || report.Format == AdFormat::Banner)
        Log::Message("IronSourceAdapter: {0} {1}", name,
                     report.Credits.empty() ? report.Placement : ToJson(report.Credits));
}

}  // namespace Ombrel::Engine
