#pragma once

#include <set>

#include "core/engine/boot/base_async_bootable.h"
#include "net/engine/socket/tops_socket_request.h"
#include "ui/windows/engine/screen/awaited_window.h"

namespace Ombrel::Kit {
class SettingsStore;
}

namespace Ombrel::Engine {

class AuthService;
class BasePlayerModel;
class StockModel;
class TimeManager;
class TopsModel;
class TopsPublicModel;
struct TopRatingWindowParams;

/// Ranks players by what they gather of one item. Whatever the player gains of it is handed in at once: it leaves the
/// stock when the server has counted it.
///
/// An answer can get lost after the server has counted. The next fetched table then tells, and until that has come
/// nothing more is handed in for the leaderboard, also when the game was closed in between.
class TopsManager : public BaseAsyncBootable, public IDisposable {
public:
    /// What is under way to the server.
    struct HandIn {
        std::string Item;
        int Count = 0;
        /// The player's points before it.
        int PointsBefore = 0;
        int Cycle = 0;
    };

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override { _gameEvent = {}; }

    /// As last worked out.
    bool TopIsActive(std::string_view topId) const;
    const TopPublicScheme* GetScheme(std::string_view topId) const;

    /// Says no when the leaderboard does not run or the server does not answer; the data then stays as it was.
    Task<bool> UpdateTopData(std::string topId);

    /// Fetches first, and shows what it has of this cycle when the server refuses or is slow. The parameters may bring
    /// texts; the rest is filled in here.
    void OpenTopWindow(std::string topId, std::shared_ptr<TopRatingWindowParams> params);

    /// The player's row has the player's points, and stands where they belong.
    static void PlaceInTop(TopSchema& data, const TopPlayer& player, int capacity);

private:
    /// By leaderboard.
    using HandIns = OrderedMap<std::string, HandIn>;
    using Sums = OrderedMap<std::string, int>;

    void CheckActiveTops();
    void CheckTopsPoints();
    Task<> HandInPoints(std::string topId);
    /// Finds out what became of a hand-in without an answer.
    Task<bool> Settle(std::string topId);
    std::string HandInsKey() const;
    std::string SumsKey() const;
    void SaveHandIns();
    void TakeCounted(const std::string& item, int count);
    /// A crash can bring back a town from before a hand-in that the server has counted.
    void TakeWhatCameBack();
    int FreeCount(std::string_view itemId) const;
    int CycleOf(const TopPublicScheme& top) const;
    /// The data that was fetched last belongs to the present cycle.
    bool IsKnown(const std::string& topId) const;

    void FilterTopData(TopSchema& data) const;
    TopPlayer Self() const;
    void AddPointToCache(const std::string& topId, int points);
    Task<AwaitedWindow::Request> RequestTopWindow(std::string topId, std::shared_ptr<TopRatingWindowParams> params);

    Inject<TopsPublicModel> _definitions;
    Inject<TopsModel> _tops;
    Inject<StockModel> _stock;
    Inject<BasePlayerModel> _player;
    Inject<AuthService> _auth;
    Inject<TimeManager> _time;
    Inject<SettingsStore> _settings;
    TopsSocketRequest _requests;

    /// What stands here is reserved for that leaderboard.
    HandIns _handIns;
    /// By item: the stock's sum of all that was handed in.
    Sums _sums;
    std::set<std::string> _busy;
    /// Of the data that was fetched last.
    std::map<std::string, int> _cycles;
    Subscription _gameEvent;
    AwaitedWindow _window;
    TaskScope _tasks;
};
RECORD(TopsManager::HandIn, Item, Count, PointsBefore, Cycle)

}  // namespace Ombrel::Engine
