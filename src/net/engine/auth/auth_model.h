#pragma once

#include <optional>
#include <string>

#include "net/engine/auth/spare_credentials.h"

namespace Ombrel::Kit {
class SettingsStore;
}

namespace Ombrel::Engine {

/// The device's account, kept in the settings and in a spare copy; either mends the other. Every change is saved at
/// once.
class AuthModel {
public:
    /// Null when none were ever stored. When neither copy can be read it throws a `std::runtime_error` that tells the
    /// player what to do: registering anew would overwrite the only way back to the town.
    const AuthCredentials* Credentials();

    /// Throws `std::runtime_error` when they cannot be stored: playing on would lose the account.
    void SetCredentials(const AuthCredentials& credentials);

    bool HasCredentials() { return Credentials() != nullptr; }

    bool IsNewUser() { return !HasCredentials() || _credentials->IsNew; }
    void SetNewUser(bool isNew);

    /// Stands for this installation. It is drawn at its first use, and says nothing about the hardware.
    std::string DeviceId();

private:
    std::optional<AuthCredentials> Load();
    std::optional<AuthCredentials> ReadSettings() const;
    void WriteSettings(const AuthCredentials& credentials);
    bool HasHadAccount() const;

    Inject<SettingsStore> _settings;
    Inject<Files> _files;
    PasswordVault _vault{"account.key"};
    SpareCredentials _spare;
    std::optional<AuthCredentials> _credentials;
};

}  // namespace Ombrel::Engine
