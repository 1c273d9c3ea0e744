/*
 * Turns the address on which a server listens into URLs that can be shown to players. A wildcard
 * address can't be opened as such, so it is replaced by the IPv4 addresses of this machine's
 * running interfaces; another address is used as it is.
 */
#include "server/own_addresses.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>

#include "kit/base/text.h"
#include "kit/device/network/url.h"

namespace Ombrel::Server {
namespace {

std::vector<std::string> AddressesInNetworks() {
    std::vector<std::string> addresses;
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) return addresses;
    for (const ifaddrs* next = interfaces; next; next = next->ifa_next) {
        // Of the two flags only IFF_RUNNING may be set: loopback addresses lead nowhere from
        // another machine.
        const bool isInNetwork = (next->ifa_flags & (IFF_RUNNING | IFF_LOOPBACK)) == IFF_RUNNING;
        if (!isInNetwork || !next->ifa_addr || next->ifa_addr->sa_family != AF_INET) continue;
        std::array<char, INET_ADDRSTRLEN> text{};
        // The family was checked above, so this really is a sockaddr_in.
        const auto& address = reinterpret_cast<const sockaddr_in&>(*next->ifa_addr);
        addresses.emplace_back(inet_ntop(AF_INET, &address.sin_addr, text.data(), text.size()));
    }
    freeifaddrs(interfaces);
    return addresses;
}

}  // namespace

std::vector<std::string> UrlsOf(const std::string& address, std::uint16_t port) {
    const bool isEverywhere = address == "0.0.0.0" || address == "::";
    std::vector<std::string> addresses = isEverywhere ? AddressesInNetworks() : std::vector{address};
    // Without a network, or when the interfaces can't be listed, this machine itself can still
    // play.
    if (addresses.empty()) addresses.emplace_back("127.0.0.1");
    for (std::string& next : addresses) next = Format("http://{0}/", Url{.Host = next, .Port = port}.Authority());
    return addresses;
}

}  // namespace Ombrel::Server
