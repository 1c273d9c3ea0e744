#include "net/engine/auth/spare_credentials.h"

#include "kit/base/records/json.h"

namespace Ombrel::Engine {

// The cipher does not notice every change, so the account is sealed twice in one list and must read the same twice.
std::optional<AuthCredentials> SpareCredentials::Read() const {
    const std::optional<std::string> json = _vault.Unseal(_files->Read(File()).value_or(""));
    const auto copies = ParseJson<std::vector<AuthCredentials>>(json.value_or(""));
    if (!copies || copies->size() != 2 || !copies->front().IsSameAccountAs(copies->back())) return std::nullopt;
    return copies->front();
}

void SpareCredentials::Write(const AuthCredentials& credentials) const {
    const Result<> written = _files->Write(File(), _vault.Seal(ToJson(std::vector{credentials, credentials})));
    if (!written) throw std::runtime_error(written.error());
}

Path SpareCredentials::File() const { return _vault.KeyFile().replace_extension(); }

}  // namespace Ombrel::Engine
