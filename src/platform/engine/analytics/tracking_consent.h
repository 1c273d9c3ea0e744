#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Kit {
class SettingsStore;
}

namespace Ombrel::Engine {

/// Whether the player lets the game keep statistics. A desktop has no prompt for it, so the answer is a setting, and is
/// yes until that says no.
class TrackingConsent {
public:
    static constexpr auto SettingsKey = "TrackingAllowed";

    bool IsAllowed() const;

    /// `onAnswer` is called at once.
    void Request(FunctionRef<void(bool isAllowed)> onAnswer) const { onAnswer(IsAllowed()); }

private:
    Inject<SettingsStore> _settings;
};

/// The step of the start-up that asks for leave to track. It does not wait for the answer.
class PrivacyAdapter : public BaseAsyncBootable {
public:
    Task<> InitializeAsync() override;

private:
    Inject<TrackingConsent> _consent;
};

/// The step of the start-up for the privacy consent, after the social network's. A desktop asks nothing for it.
class PrivacyConsentService : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override { return {}; }
};

}  // namespace Ombrel::Engine
