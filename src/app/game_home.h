#pragma once

#include "app/folder_lock.h"
#include "core/game/game_settings.h"
#include "kit/device/shared_clock.h"
#include "net/engine/auth/i_towns_elsewhere.h"

namespace Ombrel::Server {
class LocalServer;
}

namespace Ombrel::Tuppet {

struct LaunchOptions;

/// The server that a run talks to, and the folder in which it keeps its account there. The data folder holds:
///
///     server/             the database and the clock's lead of the local server, which runs unless another is named
///     player/             the player's files for the local server
///     player@HOST:PORT/   those for each other server, so that no server is sent the password of another
///
/// One run at a time uses a player's folder: two would push over each other's town.
class GameHome : public ITownsElsewhere {
public:
    static Result<std::unique_ptr<GameHome>> Open(const Path& dataFolder, const LaunchOptions& options);
    ~GameHome() override;

    const Path& PlayerFolder() const { return _playerFolder; }

    /// Those of `--settings`, with the address of the server.
    const GameSettings& Settings() const { return _settings; }

    /// The game and its own server both go by it. Another server has its own time, which overrules a skip.
    SharedClock& GetClock() { return _clock; }

    /// Null when the game talks to another server.
    Server::LocalServer* OwnServer() const { return _server.get(); }

    std::vector<TownElsewhere> FindTowns() const override;
    void PlayHere(const TownElsewhere& town) const override;

private:
    GameHome(Path playerFolder, FolderLock lock, GameSettings settings, SharedClock::Pace pace, Path leadFile);
    Result<> StartOwnServer(const Path& databaseFile, bool isHeadless);

    Path _playerFolder;
    FolderLock _lock;
    GameSettings _settings;
    SharedClock _clock;
    std::unique_ptr<Server::LocalServer> _server;
};

}  // namespace Ombrel::Tuppet
