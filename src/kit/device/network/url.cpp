/*
 * Splits an address into its security, host, port and target. Parse reads the scheme first,
 * because the default port depends on it, then host and port up to the first slash or question
 * mark; the rest is the target.
 */
#include "kit/device/network/url.h"

#include "kit/base/numbers.h"
#include "kit/base/text.h"

namespace Ombrel::Kit {
namespace {

constexpr auto Nowhere = std::string_view::npos;

bool ReadHostAndPort(std::string_view authority, Url& url) {
    url.Port = url.IsSecure ? 443 : 80;
    // A colon inside brackets belongs to the host: [::1] keeps the default port, while [::1]:8080
    // gives 8080.
    if (const std::size_t colon = authority.rfind(':'); colon != Nowhere && !authority.ends_with(']')) {
        // An unreadable port becomes 0, which the check at the end refuses.
        url.Port = ParseInt(authority.substr(colon + 1)).value_or(0);
        authority = authority.substr(0, colon);
    }
    if (authority.starts_with('[') && authority.ends_with(']')) authority = authority.substr(1, authority.size() - 2);
    url.Host = ToLower(authority);
    return !url.Host.empty() && !url.Host.contains('@') && url.Port > 0 && url.Port <= 65535;
}

}  // namespace

std::optional<Url> Url::Parse(std::string_view text) {
    if (std::ranges::any_of(text, [](unsigned char letter) { return letter <= ' '; })) return std::nullopt;
    const std::size_t schemeEnd = text.find("://");
    if (schemeEnd == Nowhere) return std::nullopt;

    Url url;
    const std::string scheme = ToLower(text.substr(0, schemeEnd));
    url.IsSecure = scheme == "https" || scheme == "wss";
    if (!url.IsSecure && scheme != "http" && scheme != "ws") return std::nullopt;

    text.remove_prefix(schemeEnd + 3);
    const std::string_view authority = text.substr(0, text.find_first_of("/?"));
    if (!ReadHostAndPort(authority, url)) return std::nullopt;

    url.Target = text.substr(authority.size());
    // A target of ?x=1 becomes /?x=1, and an empty one becomes a single slash.
    if (!url.Target.starts_with('/')) url.Target.insert(0, "/");
    return url;
}

bool Url::IsLoopback() const {
    // Only digits and dots count, so that a name such as 127.example.com does not pass as
    // loopback.
    const bool isNumeric = Host.find_first_not_of("0123456789.") == Nowhere;
    return Host == "localhost" || Host == "::1" || (isNumeric && Host.starts_with("127."));
}

std::string Url::Authority() const { return Format(Host.contains(':') ? "[{0}]:{1}" : "{0}:{1}", Host, Port); }

}  // namespace Ombrel::Kit
