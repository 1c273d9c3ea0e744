#include "platform/engine/analytics/tracking_consent.h"

#include "kit/device/settings_store.h"

namespace Ombrel::Engine {

bool TrackingConsent::IsAllowed() const { return _settings->GetBool(SettingsKey, true); }

Task<> PrivacyAdapter::InitializeAsync() {
    _consent->Request([this](bool) { MakeInitialised(); });
    return {};
}

}  // namespace Ombrel::Engine
