/*
 * Reads the answer about statistics from the settings, and lets start-up go on once it is known.
 */
#include "platform/engine/analytics/tracking_consent.h"

#include "kit/device/settings_store.h"
#include "platform/engine/logins/i_social_adapter.h"

namespace Ombrel::Engine {

bool TrackingConsent::IsAllowed() const { return _settings->GetBool(SettingsKey, true); }

Task<> PrivacyAdapter::InitializeAsync() {
    // Yes or no, the step is done.
    _consent->Request([this](bool) { MakeInitialised(); });
    return {};
}

BootDependencies PrivacyConsentService::Dependencies() const { return DependsOn<IFacebookAdapter>(); }

}  // namespace Ombrel::Engine
