#pragma once

#include "net/engine/auth/password_vault.h"

namespace Ombrel::Kit {
class SettingsStore;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// What proves that a social id is this device's. The tokens are kept in the settings, sealed, by the kind of id that
/// each belongs to, such as "FacebookId".
class SocialTokens {
public:
    static constexpr auto Header = "X-Social-Token";

    /// Empty when there is none.
    std::string Find(std::string_view idName) const;
    /// Throws `std::runtime_error` when the disk refuses.
    void Keep(std::string_view idName, std::string_view token);
    void Forget(std::string_view idName);

private:
    Inject<SettingsStore> _settings;
    PasswordVault _vault{"social.key"};
};

}  // namespace Ombrel::Engine
