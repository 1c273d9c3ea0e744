#pragma once

#include "core/engine/signals/values/location_mode.h"
#include "core/engine/time/countdown.h"
#include "kit/base/geometry.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/lifecycle.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Kit {
class Stage;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
struct MysteryChestOpenedSignal;
class LocationManager;
class TilemapGridService;
class TownEditing;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class MysteryChestBehaviour;
class MysteryChestPrivateModel;
class MysteryChestPublicModel;
class PlayerModel;

/// Has the sea wash a chest up on the shore of the player's own town from time to time, for as long as there is room
/// for another. Chests that fell due while the game was closed come at its first look at the town. During a visit all
/// rests.
class MysteryChestManager : public IInitializable {
public:
    static constexpr auto CHEST_UNIT_ID = "s_mystery_chest";

    void Initialize() override;

    /// Looks for the markers of the town that is shown, and tells whether there are any.
    bool TryFindSpawnPoints();

    /// One more chest, if there is a place for it. Its type is the next of the deck.
    Task<> TrySpawnChestUnitsAsync();

    /// Before a chest is opened. Beside a full shore the wait for the next one begins now; or it has been long enough,
    /// and the first that the player opens in this run of the game is replaced at once.
    void OnChestOpening();

private:
    /// While it lives, no other look at the shore begins: two at once would both see room for the last chest.
    struct Turn;

    void OnInit();
    void OnChestOpened(const MysteryChestOpenedSignal& chest);
    bool IsHomeShown() const;
    bool HasRoom() const;
    bool IsChestDue() const;
    /// Those that are still shut.
    std::vector<MysteryChestBehaviour*> ChestsOnMap() const;

    /// Waits for the look before, and while the town is rearranged: the cells of what is aside are free only for a
    /// while.
    Task<> UntilFree() const;
    Task<> CheckChestStateAsync();
    Task<> OnSpawnAsync();
    Task<> TryCreateChestsForTimeAway();
    void UpdateSetupTimer();
    void StartNewTimer();
    void CreateTimer();

    void BringOutOfHouses();
    std::vector<Vec2Int> GetFreeTiles();
    std::vector<Vec2Int> GetFreeShore(Vec2Int center, int reach, const std::vector<Vec2Int>& taken) const;
    std::vector<Vec2Int> GetFreeSpawnPoints(const std::vector<Vec2Int>& taken) const;
    bool IsSeashore(Vec2Int cell) const;
    bool IsHidden(Vec2Int cell) const;
    void DealAnew();
    std::optional<std::string> GetChestType();
    Task<> SpawnAsync(Vec2Int cell, std::string type);
    void SendAnalytics(const std::string& message);

    Inject<SignalBus> _signals;
    Inject<TimeManager> _time;
    Inject<LocationManager> _locations;
    Inject<Stage> _stage;
    Inject<TilemapGridService> _grid;
    Inject<UnitsManager> _units;
    Inject<TownEditing> _editing;
    Inject<PlayerModel> _player;
    Inject<MysteryChestPrivateModel> _saved;
    Inject<MysteryChestPublicModel> _balance;

    std::vector<Vec2Int> _spawnCenters;
    std::vector<Vec2Int> _spawnPoints;
    bool _isInit = false;
    bool _hasOpenedOne = false;
    /// The countdown ended during a visit.
    bool _isSpawnPostponed = false;
    bool _isBusy = false;
    /// Its own, so that the shore never changes what an order or a reward draws.
    AmbientRandom _random;
    Countdown _timer;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
