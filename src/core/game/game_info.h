#pragma once

#include <string>

namespace Ombrel::Tuppet {

/// The maker's pages that the game links to.
class IGameInfo {
public:
    virtual ~IGameInfo() = default;

    virtual std::string PrivacyPolicyURL() const = 0;
    virtual std::string TermsOfUseURL() const = 0;
    virtual std::string SocialFacebookUrl() const = 0;
    virtual std::string DiscordUrl() const = 0;

    /// The subject of a mail to the support.
    virtual std::string GameTitle() const = 0;
};

}  // namespace Ombrel::Tuppet
