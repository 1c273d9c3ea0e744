#pragma once

#include <string>

#include "kit/base/records/record.h"

namespace Ombrel::Tuppet {

/// The addresses and keys that belong to whoever publishes the game. `./play --settings FILE` reads them
/// from a JSON object with these names as keys.
struct GameSettings {
    /// The game server, as "https://host" or "http://host:port". Without one the game starts its own.
    std::string BackendUrl;
    /// Where one of these three is empty, the game server does that job too.
    std::string SocketUrl;
    std::string FilesUrl;
    std::string ConnectivityCheckUrl;

    /// From here on, empty means that there is no such page or service.
    std::string MarketUrl;
    std::string FacebookGroupUrl;
    std::string SocialFacebookUrl;
    std::string PrivacyPolicyURL;
    std::string TermsOfUseURL;
    std::string SupportMail;
    std::string DiscordUrl;

    std::string DevToDevPlatformAppKey;
    std::string AdsAppKey;

    /// The subject of a mail to the support.
    std::string GameTitle = "Tuppet";

    /// The mailbox that testers' reports are sent from, by SMTP with STARTTLS. Without a server and an address they
    /// stay in the player's folder.
    std::string ReportMailServer;
    std::string ReportMailAddress;
    std::string ReportMailPassword;
    /// A PEM file, for a mail server whose certificate the system does not know.
    std::string ReportMailCertificates;

    /// Enciphers the local files. Those that were written under another cannot be read.
    std::string FilePassPhrase = "hayRick-27";
    /// Deciphers the locations that come with the game; content/locations/build.py must have been given the same.
    std::string ContentPassPhrase = "hayRick-27";
};
RECORD(GameSettings, BackendUrl, SocketUrl, FilesUrl, ConnectivityCheckUrl, MarketUrl, FacebookGroupUrl,
       SocialFacebookUrl, PrivacyPolicyURL, TermsOfUseURL, SupportMail, DiscordUrl, GameTitle, DevToDevPlatformAppKey,
       AdsAppKey, ReportMailServer, ReportMailAddress, ReportMailPassword, ReportMailCertificates, FilePassPhrase,
       ContentPassPhrase)

}  // namespace Ombrel::Tuppet
