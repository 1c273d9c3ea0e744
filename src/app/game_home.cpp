#include "app/game_home.h"

#include "app/launch_options.h"
#include "kit/base/records/json.h"
#include "kit/device/network/url.h"
#include "server/local_server.h"

namespace Ombrel::Tuppet {
namespace {

Result<GameSettings> ReadSettings(const Path& file) {
    if (file.empty()) return GameSettings();
    const Result<std::string> json = Files().Read(file);
    return json ? ParseJson<GameSettings>(*json, file.string()) : Failure(json.error());
}

Result<std::string> PlayerFolderName(const std::string& serverAddress, const std::string& player) {
    if (serverAddress.empty()) return player.empty() ? "player" : "player-" + player;
    const std::optional<Url> url = serverAddress.starts_with("http") ? Url::Parse(serverAddress) : std::nullopt;
    if (!url) return Failure(Format("{0} is no server's address. Write it as http://HOST:PORT/.", serverAddress));

    std::string place = url->Authority() + url->Target;
    while (place.ends_with('/')) place.pop_back();
    return "player@" + ReplaceAll(place, "/", "%2F");
}

}  // namespace

Result<std::unique_ptr<GameHome>> GameHome::Open(const Path& dataFolder, const LaunchOptions& options) {
    Result<GameSettings> settings = ReadSettings(options.SettingsFile);
    if (!settings) return Failure(settings.error());
    if (!options.Server.empty()) settings->BackendUrl = options.Server;

    const Result<std::string> name = PlayerFolderName(settings->BackendUrl, options.Player);
    if (!name) return Failure(name.error());
    Result<FolderLock> lock = FolderLock::Take(dataFolder / *name);
    if (!lock) return Failure(lock.error());

    const bool hasOwnServer = settings->BackendUrl.empty();
    const Path serverFolder = dataFolder / "server";
    const auto pace = options.IsHeadless ? SharedClock::Pace::Frames : SharedClock::Pace::Device;
    std::unique_ptr<GameHome> home(new GameHome(dataFolder / *name, std::move(*lock), std::move(*settings), pace,
                                                hasOwnServer ? serverFolder / "clock.json" : Path()));
    if (options.Date) home->_clock.Set(*options.Date);
    if (!hasOwnServer) return home;
    if (const Result<> started = home->StartOwnServer(serverFolder / "towns.sqlite", options.IsHeadless); !started)
        return Failure(started.error());
    return home;
}

GameHome::GameHome(Path playerFolder, FolderLock lock, GameSettings settings, SharedClock::Pace pace, Path leadFile)
    : _playerFolder(std::move(playerFolder)),
      _lock(std::move(lock)),
      _settings(std::move(settings)),
      _clock(pace, std::move(leadFile)) {}

GameHome::~GameHome() = default;

Result<> GameHome::StartOwnServer(const Path& databaseFile, bool isHeadless) {
    Server::ServerOptions options{.DatabaseFile = databaseFile, .Time = &_clock};
    // Pings go by the real time, while a game without a display counts their absence in frames.
    if (isHeadless) options.PingInterval = std::chrono::days(30);
    // Nor must the real time decide in which frame the neighbours act.
    if (isHeadless) options.WorkInterval = {};
    auto server = Server::LocalServer::Start(std::move(options));
    if (!server) return Failure(server.error());
    _server = std::move(*server);
    _settings.BackendUrl = _server->Url();
    return {};
}

}  // namespace Ombrel::Tuppet
