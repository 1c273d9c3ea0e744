/*
 * Makes a token on the first start, stores it and announces it with a signal, and passes events
 * that have only a name to the journal.
 */
#include "platform/engine/analytics/firebase_connector.h"

#include "core/engine/signals/sync_signals.h"
#include "kit/base/signal_bus.h"
#include "kit/device/settings_store.h"
#include "net/engine/guid.h"
#include "platform/engine/analytics/analytics_journal.h"

namespace Ombrel::Engine {

void FirebaseConnector::Initialize() {
    _isChecked = true;
    // Later starts find the stored token and fire no signal.
    if (!_settings->Has(TokenSetting)) OnTokenReceived(NewGuid());
}

void FirebaseConnector::LogEvent(std::string_view name) { _journal->Write(ServiceName, name); }

void FirebaseConnector::OnTokenReceived(const std::string& token) {
    Log::Message("A token for push messages was received");
    _settings->SetString(TokenSetting, token);
    std::ignore = _settings->Save();
    _signals->Fire(ReceiveFirebaseAppToken{token});
}

}  // namespace Ombrel::Engine
