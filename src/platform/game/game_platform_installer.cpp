/*
 * Binds this game's adverts, store, logins, analytics and reminders in the container.
 * InstallGamePlatform is the single way in and runs one function for each area. Many classes are
 * bound as an interface, and code that asks for the interface does not depend on the class chosen
 * here. Two choices depend on the machine: the login is picked while installing, the desktop
 * notices when their factory runs.
 */
#include "platform/game/game_platform_installer.h"

#include "kit/base/wiring/container.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "platform/engine/ads/iron_source_adapter.h"
#include "platform/engine/logins/social_adapters.h"
#include "platform/engine/reminders/desktop_notices.h"
#include "platform/engine/reminders/notifications_installer.h"
#include "platform/engine/reminders/notifiers.h"
#include "platform/game/ads/ads_manager.h"
#include "platform/game/ads/house_ads.h"
#include "platform/game/analytics/apps_flyer_adapter.h"
#include "platform/game/analytics/dev_to_dev_adapter.h"
#include "platform/game/analytics/firebase_analytics_adapter.h"
#include "platform/game/logins/test_identity_service.h"
#include "platform/game/reminders/mobile_notifications_adapter.h"
#include "platform/game/store/bonus_purchases_manager.h"
#include "platform/game/store/purchase_manager.h"
#include "platform/game/store/test_store.h"

namespace Ombrel::Tuppet {
namespace {

// FirebaseAnalyticsAdapter injects IAdNetwork, so the binding of HouseAds decides whose
// impressions it reports.
void InstallAds(Container& container) {
    container.Bind<HouseAds>().As<IAdNetwork>();
    container.Bind<IronSourceAdapter>().As<IAdsAdapter>();
    container.Bind<AdsManager>();
}

void InstallStore(Container& container) {
    container.Bind<TestStore>().As<IPurchaseAdapter>();
    container.Bind<TestStoreReview>().As<IStoreReview>();
    container.Bind<PurchaseManager>().As<IPurchaseManager>();
    container.Bind<BankPurchaseBooking>().As<IPurchaseBooking>();
    container.Bind<BonusPurchasesManager>();
}

void InstallLogins(Container& container) {
    container.Bind<TestIdentityService>().As<IIdentityService>();
    container.Bind<FbSocialAvatarLoader>().As<ISocialAvatarsLoader>();
    container.Bind<FacebookInit>();
    container.Bind<FacebookAdapter>().As<IFacebookAdapter>();
    // The choice is made once, at this moment. Without a DeviceInfo, or with a platform other than
    // exactly "iOS", Google's login is bound, on a desktop too.
    if (container.Has<DeviceInfo>() && container.Get<DeviceInfo>().Platform == "iOS")
        container.Bind<AppleAuthAdapter>().As<IPlayServiceAdapter>();
    else
        container.Bind<GoogleLoginAdapter>().As<IPlayServiceAdapter>();
}

void InstallAnalytics(Container& container) {
    container.Bind<FirebaseAnalyticsAdapter>();
    container.Bind<AppsFlyerAdapter>();
    container.Bind<DevToDevAdapter>();
}

void InstallReminders(Container& container) {
    // A run without a display leaves the user's desktop alone.
    container.BindFactory<DesktopNotices>([&container] {
        // Display is looked up when the factory runs, not while installing. The factory holds the
        // container by reference, so the container must still exist then.
        const bool hasDesktop = !container.Get<Display>().IsHeadless();
        return std::make_unique<DesktopNotices>(hasDesktop ? DesktopNotices::SessionBusAddress() : "");
    });
    container.Bind<MobileNotificationsAdapter>().As<IGameNotificationsPlatform>();
    // Much gets ready overnight, and a player who is told of all of it at once hears of nothing.
    constexpr int HalfAnHour = 30 * 60;
    // MorningInterval gets 30 * 60 = 1800, half an hour in seconds.
    NotificationsInstaller::InstallBindings(
        container, {.OperatingMode = OperatingMode::QueueClearAndReschedule, .MorningInterval = HalfAnHour});
    InstallNotifiers(container);
}

}  // namespace

// A DeviceInfo must already be bound at this call if Apple's login is to be chosen.
void InstallGamePlatform(Container& container) {
    InstallAds(container);
    InstallStore(container);
    InstallLogins(container);
    InstallAnalytics(container);
    InstallReminders(container);
}

}  // namespace Ombrel::Tuppet
