#include "platform/engine/platform_installer.h"

#include "kit/base/wiring/container.h"
#include "platform/engine/analytics/analytics_journal.h"
#include "platform/engine/analytics/tracking_consent.h"
#include "platform/engine/crashes/crash_reports.h"
#include "platform/engine/crashes/firebase_crashlytics_adapter.h"
#include "platform/engine/downloads/content_loading_manager.h"
#include "platform/engine/firebase_connector.h"
#include "platform/engine/remote_config/firebase_remote_config_adapter.h"

namespace Ombrel::Engine {

void InstallPlatform(Container& container) {
    // The start-up waits for the connector, so it comes before every bootable.
    container.Bind<FirebaseConnector>().As<IBootAnalytics>().Order(-10);
    container.Bind<AnalyticsJournal>();
    container.Bind<TrackingConsent>();
    container.Bind<PrivacyAdapter>();
    container.Bind<PrivacyConsentService>();

    // It listens before anything else can go wrong.
    container.Bind<CrashReports>();
    container.Bind<FirebaseCrashlyticsAdapter>().Order(-300);

    container.Bind<FirebaseRemoteConfigAdapter>().As<IRemoteConfig>();
    container.Bind<ContentLoadingManager>().As<IContentDownload>();
}

}  // namespace Ombrel::Engine
