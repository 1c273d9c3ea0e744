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
    if (!_credentials) _credentials = Load();
    return _credentials ? &*_credentials : nullptr;
}

std::optional<AuthCredentials> AuthModel::Load() const {
    if (!_settings->Has(IdKey) || !_settings->Has(PasswordKey)) return std::nullopt;
    const int id = _settings->GetInt(IdKey);
    std::optional<std::string> password = _vault.Unseal(_settings->GetString(PasswordKey));
    if (!password) {
        Log::Error("The stored password of account {0} cannot be read", id);
        return std::nullopt;
    }
    return AuthCredentials{id, std::move(*password), _settings->GetString(HashKey), _settings->GetBool(IsNewKey)};
}

void AuthModel::SetCredentials(const AuthCredentials& credentials) {
    _settings->SetString(PasswordKey, _vault.Seal(credentials.Password));
    _settings->SetInt(IdKey, credentials.Id);
    _settings->SetString(HashKey, credentials.Hash);
    _settings->SetBool(IsNewKey, credentials.IsNew);
    _credentials = credentials;
    if (const Result<> saved = _settings->Save(); !saved) throw std::runtime_error(saved.error());
}

void AuthModel::SetNewUser(bool isNew) {
    if (_credentials) _credentials->IsNew = isNew;
    _settings->SetBool(IsNewKey, isNew);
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
