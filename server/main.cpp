// The game server as a program of its own, for several players or for trying faults by hand.
#include <csignal>
#include <cstdio>

#include "kit/base/log.h"
#include "kit/base/records/record.h"
#include "server/local_server.h"
#include "server/own_addresses.h"

namespace Ombrel::Server {

ENUM_NAMES(Fault, None, CutOff, Error, Maintenance, DiskFull, Slow, HalfAnswer, NoAnswer)

namespace {

constexpr const char* Usage = R"(Usage: tuppet_server [OPTION VALUE]...
  --database FILE        accounts and towns (server.db)
  --address ADDRESS      where to listen (127.0.0.1); it speaks plain HTTP, so put TLS in front of it for others
  --port PORT            (8080)
  --address-header NAME  behind a proxy: the header in which it tells the guest's address, such as X-Forwarded-For
  --test-logins BOOL     whether players can sign in with the made-up people of the test service (true)

What guests may take. Where something runs out, whoever has most of it gives way first.
  --connections COUNT            open at the same time (512)
  --connections-of-player COUNT  (32)
  --waiting-mb COUNT             in memory, for requests and answers that are under way (64)
  --stored-mb COUNT              on the disk, for each player (4)
  --stored-mb-of-address COUNT   ... for all whose accounts were made at one address (64)
  --new-accounts COUNT           made at one address within a day (30)
  --values-of-push COUNT         that one push may bring or change; a huge town has 60,000 (200000)

To show that the game copes:
  --fault KIND           misbehave: CutOff, Error, Maintenance, DiskFull, Slow, HalfAnswer or NoAnswer
  --every N              ... at every Nth request (1)
  --delay MILLISECONDS   ... for Slow and NoAnswer (3000)
)";

struct CommandLine : Budget {
    std::string Database = "server.db";
    std::string Address = ServerOptions().Address;
    std::uint16_t Port = 8080;
    std::string AddressHeader = {};
    bool HasTestLogins = true;
    Fault Trouble = Fault::None;
    int Every = 1;
    int Delay = 3000;
};
RECORD_DERIVED(CommandLine, Budget, (Database, "--database"), (Address, "--address"), (Port, "--port"),
               (AddressHeader, "--address-header"), (HasTestLogins, "--test-logins"), (Trouble, "--fault"),
               (Every, "--every"), (Delay, "--delay"))

std::optional<CommandLine> Parse(std::span<char*> words) {
    if (words.size() % 2 != 0) return std::nullopt;
    Value::Map given;
    for (std::size_t index = 0; index < words.size(); index += 2) given.Set(words[index], words[index + 1]);

    CommandLine line;
    Reading reading{.RefusesUnknownKeys = true};
    ReadValue(given, line, reading);
    return reading.LogProblems() ? std::optional(line) : std::nullopt;
}

int Serve(const CommandLine& line) {
    // Blocked before the server's thread exists, so that this thread is the one to receive them.
    sigset_t stops;
    sigemptyset(&stops);
    sigaddset(&stops, SIGINT);
    sigaddset(&stops, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &stops, nullptr);

    Log::PrintFrom(LogLevel::Message);
    const auto server = LocalServer::Start({.DatabaseFile = line.Database,
                                            .Address = line.Address,
                                            .Port = line.Port,
                                            .Limits = line,
                                            .AddressHeader = line.AddressHeader,
                                            .HasTestLogins = line.HasTestLogins});
    if (!server) {
        Log::Error(server.error());
        return 1;
    }
    (*server)->SetFaults({line.Trouble, line.Every, std::chrono::milliseconds(line.Delay)});
    Log::Message("Serving. To play here: ./play --server {0}", Join(UrlsOf(line.Address, (*server)->Port()), " or "));

    int received = 0;
    return sigwait(&stops, &received);
}

}  // namespace
}  // namespace Ombrel::Server

int main(int count, char** words) {
    using namespace Ombrel::Server;
    if (const auto line = Parse({words + 1, words + count})) return Serve(*line);
    std::fputs(Usage, stderr);
    return 2;
}
