#pragma once

#include "core/engine/boot/boot_needs.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"

namespace Ombrel::Kit {
class SettingsStore;
class SignalBus;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class AnalyticsJournal;

/// The door to analytics, crash reports, remote configuration and push messages. All four are the game's own here, so
/// its check ends at once with "available". It also gives each installation a random token for push messages.
class FirebaseConnector : public IInitializable, public IBootAnalytics {
public:
    static constexpr auto ServiceName = "Firebase";
    static constexpr auto TokenSetting = "fcm_token";

    void Initialize() override;

    bool IsDependenciesChecked() const override { return _isChecked; }
    virtual bool IsAvailable() const { return _isChecked; }

    void LogEvent(std::string_view name) override;

private:
    void OnTokenReceived(const std::string& token);

    Inject<AnalyticsJournal> _journal;
    Inject<SettingsStore> _settings;
    Inject<SignalBus> _signals;
    bool _isChecked = false;
};

}  // namespace Ombrel::Engine
