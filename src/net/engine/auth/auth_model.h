#pragma once

#include <optional>
#include <string>

#include "net/engine/auth/password_vault.h"

namespace Ombrel::Kit {
class SettingsStore;
}

namespace Ombrel::Engine {

struct AuthCredentials {
    /// The player's user id.
    int Id = 0;
    std::string Password;
    /// The friend code.
    std::string Hash;
    /// From registration until the game has started once.
    bool IsNew = false;
};

/// The device's account, kept in the settings. Every change is saved at once.
class AuthModel {
public:
    /// Null when none are stored, or when the password can never be read again.
    const AuthCredentials* Credentials();

    /// Throws `std::runtime_error` when they cannot be stored: playing on would lose the account.
    void SetCredentials(const AuthCredentials& credentials);

    bool HasCredentials() { return Credentials() != nullptr; }

    bool IsNewUser() { return !HasCredentials() || _credentials->IsNew; }
    void SetNewUser(bool isNew);

    /// Stands for this installation. It is drawn at its first use, and says nothing about the hardware.
    std::string DeviceId();

private:
    std::optional<AuthCredentials> Load() const;

    Inject<SettingsStore> _settings;
    PasswordVault _vault;
    std::optional<AuthCredentials> _credentials;
};

}  // namespace Ombrel::Engine
