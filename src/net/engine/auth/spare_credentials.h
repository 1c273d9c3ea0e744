#pragma once

#include "net/engine/auth/auth_credentials.h"
#include "net/engine/auth/password_vault.h"

namespace Ombrel::Engine {

/// The second copy of the device's account, under a key of its own, so that no single damaged file costs the town.
/// Unlike the settings it is written only when the account changes, and it notices damage.
class SpareCredentials {
public:
    /// None when it is missing or damaged. It does not hold `IsNew`.
    std::optional<AuthCredentials> Read() const;
    /// Throws `std::runtime_error` when the disk refuses.
    void Write(const AuthCredentials& credentials) const;

    Path File() const;

private:
    Inject<Files> _files;
    PasswordVault _vault{"account.spare.key"};
};

}  // namespace Ombrel::Engine
