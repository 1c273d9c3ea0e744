#pragma once

#include <chrono>
#include <cstdint>
#include <memory>
#include <string>

#include "kit/base/files.h"
#include "server/budget.h"
#include "server/faults.h"

namespace Ombrel::Kit {
class Clock;
}

namespace Ombrel::Server {

struct ServerOptions {
    /// The SQLite file with accounts and towns; made when it is missing.
    Path DatabaseFile;
    /// The game's built content, which is read at the start.
    Path Content = ContentFolder();

    std::string Address = "127.0.0.1";
    /// 0 takes any free one.
    std::uint16_t Port = 0;

    std::chrono::milliseconds PingInterval{25000};
    std::chrono::milliseconds PingTimeout{20000};

    Budget Limits;
    /// Behind a proxy all connections come from one address. This names the header in which it tells the guest's, such
    /// as "X-Forwarded-For". Without a proxy it must be empty, or guests could name any address.
    std::string AddressHeader = {};
    /// Whether players can sign in with the made-up people of the test service.
    bool HasTestLogins = true;

    /// How often the server looks for what it has to do unasked. With 0 it does so only at its start and when told.
    std::chrono::milliseconds WorkInterval{2000};

    /// Asked from the server's thread. Null stands for the system's clock.
    const Clock* Time = nullptr;
};

/// The game server: calls, static files and the socket channel on one port, served by a thread of its own for as
/// long as this object lives. Each call is logged as a message, such as "server: POST /syncer/push 200".
class LocalServer {
public:
    static Result<std::unique_ptr<LocalServer>> Start(ServerOptions options);
    ~LocalServer();

    std::uint16_t Port() const;
    /// "http://127.0.0.1:8080/"
    std::string Url() const;

    // The switches below have taken effect when they return.

    void SetFaults(Faults faults);
    /// As if all tokens had expired.
    void ForgetTokens();
    /// Closes every open connection, as a change of network would.
    void DropConnections();
    /// What the next `WorkInterval` would bring.
    void DoDueWork();

private:
    struct Parts;

    explicit LocalServer(std::unique_ptr<Parts> parts);

    std::unique_ptr<Parts> _parts;
};

}  // namespace Ombrel::Server
