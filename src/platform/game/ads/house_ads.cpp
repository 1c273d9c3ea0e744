/*
 * Plays the game's own adverts one at a time and tells listeners of each step through `Reported`.
 * Nothing is ready before `Start`. `Show` hands a ready format to `Play`, which waits until the
 * view is closed; availability is reported after the opening and again after the closing, since
 * `_isShowing` changes the answer of `IsReady`.
 */
#include "platform/game/ads/house_ads.h"

#include "kit/base/tasks/waits.h"
#include "platform/game/ads/house_ad_view.h"

namespace Ombrel::Tuppet {
namespace {

constexpr std::array Adverts{"Services/Adverts/Bakery", "Services/Adverts/Dairy", "Services/Adverts/Harbour"};

}  // namespace

void HouseAds::SetTrouble(Trouble trouble) {
    _trouble = trouble;
    ReportAvailability();
}

void HouseAds::Start(const std::string&) {
    _isStarted = true;
    ReportAvailability();
}

bool HouseAds::IsReady(AdFormat format) const {
    const bool fillsScreen = format == AdFormat::RewardedVideo || format == AdFormat::Interstitial;
    return fillsScreen && _isStarted && !_isShowing && _trouble != Trouble::NothingReady;
}

void HouseAds::LoadInterstitial() {
    // There is nothing to fetch, so the answer comes inside this call.
    if (IsReady(AdFormat::Interstitial)) return Report(AdFormat::Interstitial, AdStep::Loaded);
    ReportFailure(AdFormat::Interstitial, AdStep::LoadFailed, "No advert is ready");
}

void HouseAds::LoadBanner(const std::string&, Vec2Int, bool) {
    ReportFailure(AdFormat::Banner, AdStep::LoadFailed, "There are no banners");
}

void HouseAds::Show(AdFormat format, const std::string& placement) {
    if (!IsReady(format)) return ReportFailure(format, AdStep::ShowFailed, "No advert is ready");
    _tasks.Start(Play(format, placement));
}

// The reward is reported once the advert has gone, so that the player sees what it brings.
Task<> HouseAds::Play(AdFormat format, std::string placement) {
    _isShowing = true;
    // The count goes up for a failed showing too. With three adverts, the fourth showing has 3 % 3
    // = 0 and begins again with the first.
    const std::string advert = Adverts[_shown++ % Adverts.size()];
    HouseAdView* view = _trouble == Trouble::ShowFails ? nullptr : SystemOverlay::Show<HouseAdView>(advert);
    if (!view) {
        // The frame's wait lets `Show` return before the failure is reported.
        co_await NextFrame();
        _isShowing = false;
        co_return ReportFailure(format, AdStep::ShowFailed, "The advert cannot be shown");
    }

    // Kept here, because the view destroys its object when it closes, while this still waits for
    // the answer.
    const Completion<bool> closed = view->Play(format == AdFormat::RewardedVideo);
    Report(format, AdStep::Opened, placement);
    Impressed.FireGuarded({"house", advert, EnumText(format), std::nullopt});
    ReportAvailability();

    const bool isWatched = co_await closed;
    // Cleared before the reports, so that a listener which asks for the next advert at once is not
    // refused because of this one.
    _isShowing = false;
    if (isWatched && format == AdFormat::RewardedVideo) Report(format, AdStep::Rewarded, placement);
    Report(format, AdStep::Closed, placement);
    ReportAvailability();
}

void HouseAds::Report(AdFormat format, AdStep step, const std::string& placement) const {
    Reported.FireGuarded({format, step, placement});
}

void HouseAds::ReportFailure(AdFormat format, AdStep step, std::string description) const {
    Reported.FireGuarded({.Format = format, .Step = step, .ErrorCode = 1, .Description = std::move(description)});
}

}  // namespace Ombrel::Tuppet
