/*
 * Reports itself as checked as soon as it is initialized, sees to the token for push messages, and
 * passes analytics events on to the log and, where there is one, the journal.
 */
#include "platform/engine/firebase_connector.h"

#include "core/engine/signals/sync_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/settings_store.h"
#include "net/engine/guid.h"
#include "platform/engine/analytics/analytics_journal.h"

namespace Ombrel::Engine {

void FirebaseConnector::Initialize() {
    _isChecked = true;
    const SettingsStore* settings = _settings.TryGet();
    // A stored token is kept, so later starts neither replace it nor fire the signal.
    if (settings && !settings->Has(TokenSetting)) OnTokenReceived(NewGuid());
}

void FirebaseConnector::LogEvent(std::string_view name) {
    Log::Message("{0} Event name - {1}", ServiceName, name);
    if (AnalyticsJournal* journal = _journal.TryGet()) journal->Write(ServiceName, name);
}

void FirebaseConnector::OnTokenReceived(const std::string& token) {
    Log::Message("A token for push messages was received");
    _settings->SetString(TokenSetting, token);
    std::ignore = _settings->Save();
    _signals->Fire(ReceiveFirebaseAppToken{token});
}

}  // namespace Ombrel::Engine
