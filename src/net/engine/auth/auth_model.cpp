/*
 * Keeps the account in memory, in the settings and in a spare file. The first request loads and
 * compares the two stored copies, repairs one from the other, and refuses to go on when only
 * traces of an account are left.
 */
#include "net/engine/auth/auth_model.h"

#include "kit/base/log.h"
#include "kit/device/settings_store.h"
#include "net/engine/guid.h"

namespace Ombrel::Engine {
namespace {

constexpr auto IdKey = "Id";
constexpr auto PasswordKey = "Password";
constexpr auto HashKey = "Hash";
constexpr auto IsNewKey = "IsNew";
constexpr auto DeviceIdKey = "DeviceId";

}  // namespace

const AuthCredentials* AuthModel::Credentials() {
    // Only a found account is remembered; without one, each call reads both copies again.
    if (!_credentials) _credentials = Load();
    return _credentials ? &*_credentials : nullptr;
}

std::optional<AuthCredentials> AuthModel::Load() {
    const std::optional<AuthCredentials> stored = ReadSettings();
    const std::optional<AuthCredentials> spare = _spare.Read();
    // The comparison leaves out `IsNew`, so a difference in that flag alone is no damage and the
    // settings' value counts.
    if (stored && spare && stored->IsSameAccountAs(*spare)) return stored;

    // The spare copy is written first and notices damage, so where the two differ it is the one to believe.
    if (spare) {
        Log::Warning("The account in the settings was damaged, and is restored from {0}", _spare.File().string());
        Guarded("The account was not restored", [&] { WriteSettings(*spare); });
        return spare;
    }
    if (stored) Guarded("The account's spare copy was not written", [&] { _spare.Write(*stored); });
    if (stored || !HasHadAccount()) return stored;

    throw std::runtime_error(
        Format("The account cannot be read from {0} with settings.json, nor from {1}. Put these files back from a "
               "backup, or move the folder {2} away to begin a new town",
               _vault.KeyFile().string(), _spare.File().string(), _spare.File().parent_path().string()));
}

std::optional<AuthCredentials> AuthModel::ReadSettings() const {
    std::optional<std::string> password = _vault.Unseal(_settings->GetString(PasswordKey));
    // An id below 1 makes the settings copy unreadable, just as a password that cannot be unsealed
    // does.
    if (!password || _settings->GetInt(IdKey) < 1) return std::nullopt;
    return AuthCredentials{_settings->GetInt(IdKey), std::move(*password), _settings->GetString(HashKey),
                           _settings->GetBool(IsNewKey)};
}

bool AuthModel::HasHadAccount() const {
    // One trace is enough to make `Load` throw instead of reporting a new device.
    return _settings->Has(PasswordKey) || _files->Exists(_vault.KeyFile()) || _files->Exists(_spare.File());
}

void AuthModel::SetCredentials(const AuthCredentials& credentials) {
    // If this throws, memory and settings still hold the old account. If the settings fail later,
    // the next `Load` finds the new one in the spare copy.
    _spare.Write(credentials);
    _credentials = credentials;
    WriteSettings(credentials);
}

void AuthModel::WriteSettings(const AuthCredentials& credentials) {
    _settings->SetString(PasswordKey, _vault.Seal(credentials.Password));
    _settings->SetInt(IdKey, credentials.Id);
    _settings->SetString(HashKey, credentials.Hash);
    _settings->SetBool(IsNewKey, credentials.IsNew);
    if (const Result<> saved = _settings->Save(); !saved) throw std::runtime_error(saved.error());
}

void AuthModel::SetNewUser(bool isNew) {
    if (_credentials) _credentials->IsNew = isNew;
    _settings->SetBool(IsNewKey, isNew);
    // A failed save is ignored here, since it concerns the flag and not the account.
    std::ignore = _settings->Save();
}

std::string AuthModel::DeviceId() {
    if (!_settings->Has(DeviceIdKey)) {
        _settings->SetString(DeviceIdKey, NewGuid());
        std::ignore = _settings->Save();
    }
    return _settings->GetString(DeviceIdKey);
}

}  // namespace Ombrel::Engine
