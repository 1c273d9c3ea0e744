// The first byte picks a call, the rest is its body, a path or a socket frame. A player with a token can make the
// server refuse, but never fail.
#include "kit/base/records/json.h"
#include "server/api.h"
#include "server/socket_session.h"

using namespace Ombrel::Kit;
using namespace Ombrel::Server;

extern "C" int LLVMFuzzerTestOneInput(const char* bytes, std::size_t size) {
    static constexpr std::array Paths{"/syncer/push",      "/syncer/pull", "/syncer/restore", "/syncer/progress",
                                      "/friends/location", "/auth/login",  "/identity/login"};
    if (size == 0) return 0;
    const std::string rest(bytes + 1, size - 1);

    Api api({.DatabaseFile = ":memory:"});
    const std::string token = api.AllAccounts().IssueToken(api.AllAccounts().Register("device")->UserId);
    const Request requests[] = {{"POST", Paths[static_cast<unsigned char>(bytes[0]) % Paths.size()], token, rest},
                                {"GET", rest, token},
                                {"POST", "/syncer/pull", token, "{}"}};
    for (const Request& request : requests)
        if (api.Answer(request).Status == 500) std::abort();

    SocketSession session(api.AllAccounts(), api.Events(), token, "session");
    session.Receive("40");
    session.Receive(rest);
    return 0;
}
