/*
 * Keeps each token sealed in the settings, under a name made from the kind of id: "FacebookId"
 * lies at "SocialToken_FacebookId".
 */
#include "net/engine/auth/social_tokens.h"

#include "kit/base/text.h"
#include "kit/device/settings_store.h"

namespace Ombrel::Engine {
namespace {

std::string KeyOf(std::string_view idName) { return Format("SocialToken_{0}", idName); }

}  // namespace

std::string SocialTokens::Find(std::string_view idName) const {
    const std::string sealed = _settings->GetString(KeyOf(idName));
    // A token that can no longer be unsealed reads like a missing one.
    return sealed.empty() ? "" : _vault.Unseal(sealed).value_or("");
}

void SocialTokens::Keep(std::string_view idName, std::string_view token) {
    _settings->SetString(KeyOf(idName), _vault.Seal(token));
}

void SocialTokens::Forget(std::string_view idName) { _settings->Delete(KeyOf(idName)); }

}  // namespace Ombrel::Engine
