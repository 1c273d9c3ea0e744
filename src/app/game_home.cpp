#include "app/game_home.h"

#include "app/launch_options.h"
#include "kit/base/log.h"
#include "kit/base/records/json.h"
#include "kit/base/wiring/container.h"
#include "kit/device/device_info.h"
#include "kit/device/network/url.h"
#include "kit/device/settings_store.h"
#include "net/engine/auth/auth_model.h"
#include "platform/game/reminders/reminder_program.h"
#include "server/local_server.h"

namespace Ombrel::Tuppet {
namespace {

constexpr std::string_view AtServer = "player@";
/// In the folder of a server's further address, until the next start there: the name of the one from which the player's
/// files come.
constexpr auto SameServerFile = "same_server";

Result<GameSettings> ReadSettings(const Path& file) {
    if (file.empty()) return GameSettings();
    const Result<std::string> json = Files().Read(file);
    if (!json) return Failure(json.error());

    // One misspelt address would start a server of its own, and players would found their towns there.
    GameSettings settings;
    Reading reading{.Source = file.string(), .RefusesUnknownKeys = true};
    if (const Result<> read = ReadJson(*json, settings, reading); !read) return Failure(read.error());
    if (!reading.Problems.empty()) return Failure(reading.Report());
    return settings;
}

Result<std::string> PlayerFolderName(const std::string& serverAddress, const std::string& player) {
    if (serverAddress.empty()) return player.empty() ? "player" : "player-" + player;
    const std::optional<Url> url = serverAddress.starts_with("http") ? Url::Parse(serverAddress) : std::nullopt;
    if (!url) return Failure(Format("{0} is no server's address. Write it as http://HOST:PORT/.", serverAddress));

    std::string place = url->Authority() + url->Target;
    while (place.ends_with('/')) place.pop_back();
    return std::string(AtServer) + ReplaceAll(place, "/", "%2F");
}

std::string AddressOf(std::string_view folderName) {
    return ReplaceAll(folderName.substr(AtServer.size()), "%2F", "/");
}

/// Where the player has found his town at another address, he goes on with a copy of those files: the next day somebody
/// else's server may answer at one of the two.
Result<> BringFiles(const Path& folder) {
    const std::string name = Files().Read(folder / SameServerFile).value_or("");
    if (!name.starts_with(AtServer) || !IsSafeRelativePath(name) || name.contains('/')) return {};

    const Path source = folder.parent_path() / name;
    std::error_code error;
    if (std::filesystem::exists(source, error)) {
        ReminderProgram::End(source);
        using enum std::filesystem::copy_options;
        std::filesystem::copy(source, folder, recursive | overwrite_existing, error);
    }
    if (error) return Failure(Format("{0}: {1}", source.string(), error.message()));
    return Files().Remove(folder / SameServerFile);
}

std::optional<AuthCredentials> AccountIn(const Path& folder) {
    // The game's own container has those of the folder that is played.
    Container container;
    container.Bind<Files>();
    container.Bind<DeviceInfo>(DeviceInfo{.DataFolder = folder});
    container.Bind<SettingsStore>(folder / "settings.json", std::cref(container.Get<Files>()));
    container.Bind<AuthModel>();
    std::optional<AuthCredentials> account;
    Guarded("A town at another address cannot be offered", [&] {
        if (const AuthCredentials* found = container.Get<AuthModel>().Credentials()) account = *found;
    });
    return account;
}

}  // namespace

Result<std::unique_ptr<GameHome>> GameHome::Open(const Path& dataFolder, const LaunchOptions& options) {
    Result<GameSettings> settings = ReadSettings(options.SettingsFile);
    if (!settings) return Failure(settings.error());
    if (!options.Server.empty()) settings->BackendUrl = options.Server;

    const Result<std::string> name = PlayerFolderName(settings->BackendUrl, options.Player);
    if (!name) return Failure(name.error());
    const Path playerFolder = dataFolder / *name;
    Result<FolderLock> lock = FolderLock::Take(playerFolder);
    if (!lock) return Failure(lock.error());
    if (const Result<> brought = BringFiles(playerFolder); !brought) return Failure(brought.error());

    const bool hasOwnServer = settings->BackendUrl.empty();
    const Path serverFolder = dataFolder / "server";
    const auto pace = options.IsHeadless ? SharedClock::Pace::Frames : SharedClock::Pace::Device;
    std::unique_ptr<GameHome> home(new GameHome(playerFolder, std::move(*lock), std::move(*settings), pace,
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

std::vector<TownElsewhere> GameHome::FindTowns() const {
    // The game's own server is none of the others, whatever its port.
    if (_server) return {};
    std::vector<std::pair<std::filesystem::file_time_type, TownElsewhere>> found;
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(_playerFolder.parent_path(), error)) {
        const std::string name = entry.path().filename().string();
        if (!name.starts_with(AtServer)) continue;
        // One that is new has never shown its player a town.
        if (const auto account = AccountIn(entry.path()); account && !account->IsNew)
            found.push_back({entry.last_write_time(error), {AddressOf(name), *account, name}});
    }
    std::ranges::sort(found, std::greater(), &decltype(found)::value_type::first);

    // A server that has moved before is known by its latest address.
    std::vector<TownElsewhere> towns;
    for (const TownElsewhere& town : std::views::values(found)) {
        const auto isSame = [&](const TownElsewhere& other) { return other.Account.IsSameAccountAs(town.Account); };
        if (std::ranges::none_of(towns, isSame)) towns.push_back(town);
    }
    return towns;
}

void GameHome::PlayHere(const TownElsewhere& town) const {
    const Result<> written = Files().Write(_playerFolder / SameServerFile, town.Folder);
    if (!written) throw std::runtime_error(written.error());
}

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
