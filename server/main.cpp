// The game server as a program of its own, for several players or for trying faults by hand.
#include <csignal>
#include <cstdio>

#include "kit/base/clock.h"
#include "kit/base/log.h"
#include "kit/base/records/record.h"
#include "server/backups.h"
#include "server/local_server.h"
#include "server/own_addresses.h"
#include "server/published_content.h"

namespace Ombrel::Server {

ENUM_NAMES(Fault, None, CutOff, Error, Maintenance, DiskFull, Slow, HalfAnswer, NoAnswer)

namespace {

// The defaults in brackets are plain text, so a new default in CommandLine or Budget has to be
// written here too.
constexpr const char* Usage = R"(Usage: tuppet_server [OPTION VALUE]...
  --database FILE        accounts and towns (server.db)
  --address ADDRESS      where to listen (127.0.0.1); it speaks plain HTTP, so put TLS in front of it for others
  --port PORT            (8080)
  --address-header NAME  behind a proxy: the header in which it tells the guest's address, such as X-Forwarded-For
  --test-logins BOOL     whether players can sign in with the made-up people of the test service (true)
  --draft BOOL           hand out what was last built, and not what was last published (false)

Instead of serving:
  --backup FILE          copies all accounts and towns into a new file, also while a server runs
  --restore FILE         puts those of such a copy into the place of the present ones, which are kept beside them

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

// It derives from Budget so that the limits are read as options like the rest, and the whole can
// be handed on as the server's `Limits`.
struct CommandLine : Budget {
    std::string Database = "server.db";
    std::string Address = ServerOptions().Address;
    // A fixed port, since the 0 of ServerOptions could bring another one at each start.
    std::uint16_t Port = 8080;
    std::string AddressHeader = {};
    bool HasTestLogins = true;
    bool IsDraft = false;
    std::string Backup = {};
    std::string Restored = {};
    Fault Trouble = Fault::None;
    int Every = 1;
    int Delay = 3000;
};
// Ties the fields to their words on the command line, which are the keys of the map that Parse
// builds.
RECORD_DERIVED(CommandLine, Budget, (Database, "--database"), (Address, "--address"), (Port, "--port"),
               (AddressHeader, "--address-header"), (HasTestLogins, "--test-logins"), (IsDraft, "--draft"),
               (Backup, "--backup"), (Restored, "--restore"), (Trouble, "--fault"), (Every, "--every"),
               (Delay, "--delay"))

std::optional<CommandLine> Parse(std::span<char*> words) {
    // Options come in pairs, so the three words "--port 9000 --draft" are refused, and so is a
    // lone "--help": both lead to the usage text. No words at all are an even number and leave the
    // defaults.
    if (words.size() % 2 != 0) return std::nullopt;
    Value::Map given;
    for (std::size_t index = 0; index < words.size(); index += 2) given.Set(words[index], words[index + 1]);

    CommandLine line;
    // A mistyped option such as "--prot" thus counts as a problem and does not pass unnoticed.
    Reading reading{.RefusesUnknownKeys = true};
    ReadValue(given, line, reading);
    return reading.LogProblems() ? std::optional(line) : std::nullopt;
}

/// A server runs for days, so its log has to tell when.
LogListener PrintWithTimes() {
    // One level above the highest, so that the log prints nothing by itself and a message comes
    // out once, through the listener below.
    Log::PrintFrom(LogLevel{std::to_underlying(LogLevel::Exception) + 1});
    return LogListener([](LogLevel level, std::string_view text) {
        // In the order of LogLevel, whose number is the index.
        static constexpr std::array Names{"message", "warning", "error", "exception"};
        const DateTime now = DateTime::FromUnixSeconds(SystemClock().UtcNow().UnixSeconds());
        std::fprintf(stderr, "%s %s: %.*s\n", now.ToText().c_str(), Names[std::to_underlying(level)],
                     static_cast<int>(text.size()), text.data());
    });
}

int Fail(const std::string& reason) {
    Log::Error(reason);
    return 1;
}

int BackUp(const CommandLine& line) {
    if (const Result<> saved = BackUpTowns(line.Database, line.Backup); !saved) return Fail(saved.error());
    Log::Message("The towns of {0} are saved in {1}", line.Database, line.Backup);
    return 0;
}

int Restore(const CommandLine& line) {
    const Result<Path> kept = RestoreTowns(line.Database, line.Restored);
    if (!kept) return Fail(kept.error());
    Log::Message("{0} has the towns of {1}", line.Database, line.Restored);
    // With an empty path there is no earlier file to tell of.
    if (!kept->empty()) Log::Message("Those that it had are kept in {0}", kept->string());
    return 0;
}

// Runs until SIGINT or SIGTERM. `server` is destroyed on the way out, which ends its thread.
int Serve(const CommandLine& line) {
    // Blocked before the server's thread exists, so that this thread is the one to receive them.
    sigset_t stops;
    sigemptyset(&stops);
    sigaddset(&stops, SIGINT);
    sigaddset(&stops, SIGTERM);
    // Threads inherit this mask from the one that starts them. Unblocked, either signal would by
    // default end the process at once, without running the server's destructor.
    pthread_sigmask(SIG_BLOCK, &stops, nullptr);

    // `Limits` takes just the Budget part of the line. What is not named here, such as the ping
    // times and `WorkInterval`, keeps the defaults of ServerOptions.
    const auto server =
        LocalServer::Start({.DatabaseFile = line.Database,
                            .Content = line.IsDraft ? ContentFolder() : PublishedBeside(ContentFolder()),
                            .Address = line.Address,
                            .Port = line.Port,
                            .Limits = line,
                            .AddressHeader = line.AddressHeader,
                            .HasTestLogins = line.HasTestLogins});
    if (!server) return Fail(server.error());
    (*server)->SetFaults({line.Trouble, line.Every, std::chrono::milliseconds(line.Delay)});
    // The port is asked of the server, because with "--port 0" it is not known before the start.
    Log::Message("Serving. To play here: ./play --server {0}", Join(UrlsOf(line.Address, (*server)->Port()), " or "));

    int received = 0;
    // sigwait returns 0 once one of the two signals has come, so a stop that was asked for gives
    // the exit status 0.
    return sigwait(&stops, &received);
}

}  // namespace
}  // namespace Ombrel::Server

// Ends with 2 for a command line that can't be read, and with 1 when the chosen work fails.
int main(int count, char** words) {
    using namespace Ombrel::Server;
    const auto line = Parse({words + 1, words + count});
    if (!line) {
        std::fputs(Usage, stderr);
        return 2;
    }
    const LogListener log = PrintWithTimes();
    // Backup goes before restore when both are given; the server starts only when neither is.
    return !line->Backup.empty() ? BackUp(*line) : !line->Restored.empty() ? Restore(*line) : Serve(*line);
}
