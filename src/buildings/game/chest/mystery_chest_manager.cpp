/*
 * Decides when a chest turns up in the home town, on which cell and of which type. Loading the
 * town or a level-up leads through OnInit to CheckChestStateAsync, which adjusts older saves,
 * makes up for time away and sets the countdown. Its end runs OnSpawnAsync, and an opened chest
 * leads back to the check. The saved start time and deck of types carry the state on, while the
 * balance sets delay, radius and limit. Both coroutines wait in UntilFree and then hold a Turn, so
 * that they do not fill the same place at once.
 */
#include "buildings/game/chest/mystery_chest_manager.h"

#include "balance/game/features/mystery_chest_public_model.h"
#include "buildings/game/chest/mystery_chest_behaviour.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/log.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/input/town_editing.h"
#include "state/engine/town/grid_model.h"
#include "state/game/mystery_chest_private_model.h"
#include "state/game/player_model.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

// Marks the manager as busy for the length of a scope. The destructor clears the flag on every way
// out of a coroutine, and copying is barred because the copy's end would clear it too early.
struct MysteryChestManager::Turn {
    explicit Turn(bool& isBusy) : IsBusy(isBusy) { IsBusy = true; }
    Turn(const Turn&) = delete;
    ~Turn() { IsBusy = false; }

    bool& IsBusy;
};

void MysteryChestManager::Initialize() {
    _subscriptions += _signals->On<LocationLoadedSignal>([this] { OnInit(); });
    // A player may reach StartLevel long after loading, so a level-up runs the same check.
    _subscriptions += _signals->On<LevelUpSignal>([this] { OnInit(); });
    _subscriptions += _signals->On<MysteryChestOpenedSignal>([this](const auto& chest) { OnChestOpened(chest); });
}

void MysteryChestManager::OnInit() {
    if (!IsHomeShown() || _player->Level() < _balance->Content().StartLevel || !TryFindSpawnPoints()) return;
    _isInit = true;
    _tasks.Start(CheckChestStateAsync());
}

bool MysteryChestManager::IsHomeShown() const {
    return _locations->Mode() == LocationMode::Home && _locations->LoadingState() == LoadingStatus::Done;
}

bool MysteryChestManager::TryFindSpawnPoints() {
    const auto places = [this]<class Marker>(std::type_identity<Marker>) {
        std::vector<Vec2Int> cells;
        for (const Marker* marker : _units->GetBehaviourInstancesByInterface<Marker>())
            cells.push_back(marker->GetPosition());
        return cells;
    };
    _spawnCenters = places(std::type_identity<MysteryChestSpawnCenterBehaviour>());
    _spawnPoints = places(std::type_identity<MysteryChestSpawnPointBehaviour>());
    // One kind of marker is enough: without centres GetFreeTiles goes straight to the points, and
    // without points it searches the shore alone.
    if (!_spawnCenters.empty() || !_spawnPoints.empty()) return true;
    Log::Warning("Not found spawn points!!!");
    return false;
}

// ---- When

std::vector<MysteryChestBehaviour*> MysteryChestManager::ChestsOnMap() const {
    std::vector<MysteryChestBehaviour*> chests = _units->GetBehaviourInstancesByInterface<MysteryChestBehaviour>();
    // An opened chest stays on the map for its show but no longer takes up a place, so HasRoom can
    // be true before the unit is deleted.
    std::erase_if(chests, [](const MysteryChestBehaviour* chest) { return chest->IsHide() || !chest->IsShut(); });
    return chests;
}

bool MysteryChestManager::IsChestDue() const {
    return _saved->StartTime().IsOver(_time->CurrentTime(), _balance->Content().SpawnDelay);
}

bool MysteryChestManager::HasRoom() const { return std::ssize(ChestsOnMap()) < _balance->Content().MaxVisiblyCount; }

// Free cells can change while the town is being edited, so spawning waits for that as well. The
// player may leave home during the wait, which is why callers check IsHomeShown after it.
Task<> MysteryChestManager::UntilFree() const {
    while (_isBusy || _editing->IsUnderWay()) co_await NextFrame();
}

Task<> MysteryChestManager::CheckChestStateAsync() {
    co_await UntilFree();
    if (!_isInit || !IsHomeShown()) co_return;
    if (!_saved->IsDealtAnew()) DealAnew();
    BringOutOfHouses();
    // The very first chest comes without a countdown, and so does one whose countdown ended while
    // home was not shown.
    if (!_saved->IsSpawnStarted() || std::exchange(_isSpawnPostponed, false)) {
        _tasks.Start(OnSpawnAsync());
        co_return;
    }
    const Turn turn(_isBusy);
    if (IsChestDue()) co_await TryCreateChestsForTimeAway();
    UpdateSetupTimer();
}

/// The period that ended the countdown does not count: each further one gives a chest.
Task<> MysteryChestManager::TryCreateChestsForTimeAway() {
    if (!HasRoom()) co_return;
    // A start time that was never set would count as a huge absence and fill every place, so this
    // case gives a single chest.
    if (_saved->StartTime() == SavedMoment()) co_return co_await TrySpawnChestUnitsAsync();
    const MysteryChestPublicScheme& rules = _balance->Content();
    const std::int64_t overdue = std::int64_t{_time->CurrentTime()} - _saved->StartTime().Seconds() - rules.SpawnDelay;
    // With a delay of 3600 seconds, a start 30000 seconds ago and a limit of 3, overdue is 26400,
    // which makes 7 periods, cut to 3. One chest already on the map leaves 2 to lay. The number is
    // fixed before the loop, since each spawn moves the start time.
    const auto missed = std::min<std::int64_t>(overdue / rules.SpawnDelay, rules.MaxVisiblyCount);
    for (auto left = missed - std::ssize(ChestsOnMap()); left > 0; --left) co_await TrySpawnChestUnitsAsync();
}

void MysteryChestManager::UpdateSetupTimer() {
    // On a full map no timer runs; OnChestOpening sets a new start time once a place is freed.
    if (!HasRoom()) return;
    // Still due here means that no chest was laid. After one and a half delays away, for example,
    // missed is 0 and a whole new countdown begins. After a spawn the start time is fresh, and the
    // timer just follows it.
    IsChestDue() ? StartNewTimer() : CreateTimer();
    _saved->UpdateSave();
}

void MysteryChestManager::StartNewTimer() {
    _saved->SetStartTime(_time->CurrentTime());
    CreateTimer();
    const DateTime next = DateTime::FromUnixSeconds(_time->LocalTime() + _balance->Content().SpawnDelay);
    Log::Message("Next mystery chest spawn time: {0}", next.ToText());
}

void MysteryChestManager::CreateTimer() {
    _timer.Start(_saved->StartTime(), _balance->Content().SpawnDelay, [this] { _tasks.Start(OnSpawnAsync()); });
}

/// The countdown is over, or it is time for the player's very first chest.
Task<> MysteryChestManager::OnSpawnAsync() {
    co_await UntilFree();
    if (!IsHomeShown()) {
        _isSpawnPostponed = true;
        co_return;
    }
    const Turn turn(_isBusy);
    if (HasRoom()) co_await TrySpawnChestUnitsAsync();
    // Asked again because the spawn may have taken the last place: with a limit of 3, two chests
    // become three and no timer starts. If no tile was found, the next try comes after another
    // full delay.
    if (HasRoom()) StartNewTimer();
    _saved->UpdateSave();
}

void MysteryChestManager::OnChestOpening() {
    const bool isFirst = !std::exchange(_hasOpenedOne, true);
    // With room left, the countdown is already running and keeps its start. From a full map it
    // starts now, except at the first opening this manager sees: if the countdown was over by
    // then, 0 keeps it over, and the check after the show can lay a chest at once.
    if (!HasRoom()) _saved->SetStartTime(isFirst && IsChestDue() ? 0 : _time->CurrentTime());
}

void MysteryChestManager::OnChestOpened(const MysteryChestOpenedSignal& chest) {
    // Deleted before the check starts, so that the chest's cell is free again when tiles are
    // sought.
    _units->DeleteUnit(chest.InstanceID, true);
    _tasks.Start(CheckChestStateAsync());

    std::string counts;
    for (const auto& [id, count] : chest.Rewards) counts += std::to_string(count) + " ";
    SendAnalytics(Format("Open mystery chest - {0} reward {1}", chest.ChestType, counts));
}

// ---- Where

Task<> MysteryChestManager::TrySpawnChestUnitsAsync() {
    const std::vector<Vec2Int> tiles = GetFreeTiles();
    // Leaves before GetChestType, which takes a type out of the saved deck, so a lack of tiles
    // uses up nothing.
    if (tiles.empty()) {
        Log::Warning("Not free tiles!!!");
        co_return;
    }
    const Vec2Int tile = _random.OneOf(tiles);
    const std::optional<std::string> type = GetChestType();
    if (!type) co_return;
    co_await SpawnAsync(tile, *type);
    _saved->SetIsSpawnStarted(true);
    // Moved only once a chest lies there; after an early return the countdown stays due, and the
    // caller sees that.
    _saved->SetStartTime(_time->CurrentTime());
    _saved->UpdateSave();
}

/// Older versions also laid chests where a building stood.
void MysteryChestManager::BringOutOfHouses() {
    for (MysteryChestBehaviour* chest : ChestsOnMap()) {
        // The chest itself is one of the units on its cell, so a second one means that it shares
        // the place.
        if (_grid->GetUnits(chest->GetPosition()).size() < 2) continue;
        const std::vector<Vec2Int> tiles = GetFreeTiles();
        if (tiles.empty()) return;
        // The old cells are freed while the unit still stands on them; after the move they could
        // no longer be told from its position.
        chest->Unit().FreeCells();
        chest->Unit().PlaceOnGrid(_random.OneOf(tiles));
        chest->Unit().SaveBaseData();
    }
}

std::vector<Vec2Int> MysteryChestManager::GetFreeTiles() {
    std::vector<Vec2Int> taken;
    for (const MysteryChestBehaviour* chest : ChestsOnMap()) taken.push_back(chest->GetPosition());
    if (_spawnCenters.empty()) return GetFreeSpawnPoints(taken);

    const Vec2Int center = _random.OneOf(_spawnCenters);
    // At least 1, because the loop below widens its reach by this value and would not end with 0.
    const int radius = std::max(_balance->Content().SpawnRadius, 1);
    std::vector<Vec2Int> tiles = GetFreeShore(center, radius - 1, taken);
    if (tiles.empty()) tiles = GetFreeSpawnPoints(taken);
    // Where the bank is built over, they come ashore farther away.
    constexpr int Farthest = 60;
    // A radius of 4 first searches a reach of 3, a square of 7 by 7 cells, then the spawn points,
    // and then reaches of 7, 11 and so on below 60, up to the first that has a free cell.
    for (int reach = 2 * radius - 1; tiles.empty() && reach < Farthest; reach += radius)
        tiles = GetFreeShore(center, reach, taken);
    const auto isInSight = [this](Vec2Int cell) { return !IsHidden(cell); };
    // Hidden cells are dropped only if a visible one remains; otherwise a covered chest is better
    // than none.
    if (std::ranges::any_of(tiles, isInSight)) std::erase_if(tiles, std::not_fn(isInSight));
    return tiles;
}

std::vector<Vec2Int> MysteryChestManager::GetFreeShore(Vec2Int center, int reach,
                                                       const std::vector<Vec2Int>& taken) const {
    std::vector<Vec2Int> tiles;
    // Bounds are tested first, so that the later tests ask only about cells on the grid.
    for (int x = center.X - reach; x <= center.X + reach; ++x)
        for (int y = center.Y - reach; y <= center.Y + reach; ++y)
            if (const Vec2Int cell{x, y};
                _grid->IsInBounds(cell) && _grid->IsFree(cell) && !std::ranges::count(taken, cell) && IsSeashore(cell))
                tiles.push_back(cell);
    return tiles;
}

std::vector<Vec2Int> MysteryChestManager::GetFreeSpawnPoints(const std::vector<Vec2Int>& taken) const {
    // Filters a copy, since a point that is taken now may be free next time. The points need no
    // water beside them.
    std::vector<Vec2Int> points = _spawnPoints;
    std::erase_if(points, [&](Vec2Int cell) { return !_grid->IsFree(cell) || std::ranges::count(taken, cell) > 0; });
    return points;
}

/// Dry land with nothing on it, and water beside it. On the far bank, which never opens, no tap would reach the chest.
bool MysteryChestManager::IsSeashore(Vec2Int cell) const {
    if (_grid->GetChunk(cell) != ChunkType::Terrain || _grid->IsLocked(cell)) return false;
    constexpr std::array<Vec2Int, 4> Sides{{{0, 1}, {0, -1}, {1, 0}, {-1, 0}}};
    // Only the four direct neighbours count; water at a corner does not make a shore.
    return std::ranges::any_of(Sides, [&](Vec2Int side) { return _grid->IsWater(cell + side); });
}

/// A building in front of the cell covers it.
bool MysteryChestManager::IsHidden(Vec2Int cell) const {
    const Vec2 middle = _grid->CellToWorld(cell) + Vec2{0, _grid->TilemapCellSize().Y / 2};
    return !_stage->GetScenery().ShapesAt(middle).empty();
}

// ---- What

/// Older versions dealt more locks than a player finds keys, and these would take all places for ever. So there are
/// none at first, until he has found some.
void MysteryChestManager::DealAnew() {
    _saved->SetIsDealtAnew(true);
    // Without a first chest there is nothing to convert, and GetChestType fills an empty deck from
    // the balance.
    if (!_saved->IsSpawnStarted()) return;
    for (MysteryChestBehaviour* chest : ChestsOnMap()) chest->Setup("free");
    std::vector<std::string> deck = _balance->Content().RandomChestList;
    // A list of free, key, ads and free leaves two free chests. Once these are drawn, GetChestType
    // refills the deck with the whole list, keys included.
    std::erase_if(deck, [](const std::string& type) { return type != "free"; });
    _saved->SetChestSpawnCollection(std::move(deck));
}

std::optional<std::string> MysteryChestManager::GetChestType() {
    // A reference into the saved state, so the erase below changes the save. Drawing without
    // putting back means that each type comes as often as the list names it before the deck is
    // refilled.
    std::vector<std::string>& deck = _saved->ChestSpawnCollection();
    if (deck.empty()) deck = _balance->Content().RandomChestList;
    if (deck.empty()) {
        Log::Error("The balance names no chests");
        return std::nullopt;
    }
    const auto drawn = deck.begin() + _random.Range(0, static_cast<int>(deck.size()));
    // Copied before the erase, which invalidates the iterator.
    std::string type = *drawn;
    deck.erase(drawn);
    _saved->UpdateSave();
    return type;
}

Task<> MysteryChestManager::SpawnAsync(Vec2Int cell, std::string type) {
    const Ref<UnitController> chest = co_await _units->SpawnNewUnit(CHEST_UNIT_ID, 0, LocationMode::Home);
    chest->PlaceOnGrid(cell);
    chest->GetBehaviourByInterface<MysteryChestBehaviour>()->Setup(type);
    // Comes after PlaceOnGrid, so that the saved data hold the chosen cell.
    chest->SaveBaseData();
    SendAnalytics("Spawn mystery chest - " + type);
}

void MysteryChestManager::SendAnalytics(const std::string& message) {
    _signals->Fire(AnalyticsCustomEventSignal(message).Add("Time", _time->LocalDateTime().ToText()));
}

}  // namespace Ombrel::Tuppet
