/*
 * Switches between home and friends' towns and builds the one asked for. Signals go through Ask to
 * ServeRequests, which runs one Serve at a time; that sets the owner and loads behind clouds. Both
 * loaders end in BuildMapUnits, which sets up map, units and zones in that order. _tilemap marks
 * that a location stands, and UnloadCurrentLocation takes it down before the next is built. _mode,
 * set before loading, decides whether fences are made and what LocationLoadedSignal reports.
 */
#include "units/engine/locations/location_manager.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/input_signals.h"
#include "map/engine/animals/animals_controller.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/props/props_controller.h"
#include "map/engine/terraforming/terraforming_worker.h"
#include "map/engine/tiles/debug_tilemap_controller.h"
#include "map/engine/traffic/car_citizen_controller.h"
#include "net/engine/sync/sync_manager.h"
#include "platform/engine/downloads/content_loading_manager.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/player_identity.h"
#include "ui/windows/engine/transitions/curtain.h"
#include "units/engine/fences/fence_zones_worker.h"
#include "units/engine/locations/location_friend_choose_controller.h"
#include "units/engine/units_manager.h"
#include "units/engine/zones/i_game_zones_worker.h"

namespace Ombrel::Engine {
namespace {

// Turns a thrown std::exception into a log entry and false, so that the caller can carry on with
// the steps that must follow.
Task<bool> Succeeds(Task<> load) {
    try {
        co_await load;
        co_return true;
    } catch (const std::exception& error) {
        Log::Error("The location did not load: {0}", error.what());
    }
    co_return false;
}

}  // namespace

LocationManager::LocationManager() = default;
LocationManager::~LocationManager() = default;

BootDependencies LocationManager::Dependencies() const { return DependsOn<SyncManager>(); }

float LocationManager::GetLoadingProgress() const {
    // The casts make this a fraction instead of a whole-number division; Done itself gives 1.
    return static_cast<float>(_loadingState) / static_cast<float>(LoadingStatus::Done);
}

Task<> LocationManager::InitializeAsync() {
    co_await _provider->LoadManifest();
    SetHomeOwner();
    co_await LoadLocationAsync(_config->GetMainLocationId());

    // Subscribed after the first load, so requests fired during it are not taken up here. A
    // failure of that first load is not caught either and reaches whoever awaits the
    // initialization.
    _subscriptions += _signals->On<LoadLocationSignal>([this](const auto& signal) { Ask(signal); });
    _subscriptions += _signals->On<LoadFriendLocationSignal>([this](const auto& signal) { Ask(signal); });
    _subscriptions += _signals->On<LocationLoadedSignal>(
        [this](const auto& signal) { _friendState->SetUpdateLocationState(signal); });
}

// ---- Switching

void LocationManager::Ask(Request request) {
    // A newer request replaces one that still waits. If B and then C are asked for while A loads,
    // C follows A and B is dropped.
    _request = std::move(request);
    if (!_isSwitching) _tasks.Start(ServeRequests());
}

Task<> LocationManager::ServeRequests() {
    _isSwitching = true;
    // The request is taken out before it is served, so one that arrives meanwhile is found on the
    // next round. Succeeds keeps a failed load from leaving _isSwitching set, which would block
    // later requests.
    while (const std::optional<Request> request = std::exchange(_request, std::nullopt))
        co_await Succeeds(std::visit([this](const auto& signal) { return Serve(signal); }, *request));
    _isSwitching = false;
}

Task<> LocationManager::Serve(LoadLocationSignal request) {
    SetHomeOwner();
    co_await SwitchBehindCurtain([&] { return LoadLocationAsync(request.LocationId); });
}

Task<> LocationManager::Serve(LoadFriendLocationSignal request) {
    const std::shared_ptr<FriendItemData>& host = request.FriendItemData;
    // A visit to the town already shown is ignored. At home the id compared with is -1.
    if (!host || !_friendState->IsValidToChangeId(host->Id)) co_return;

    _friendState->SetFriendItemData(host);
    _ownerId = host->Id;
    _ownerName = host->Name;
    _mode = LocationMode::Friend;
    if (co_await SwitchBehindCurtain([&] { return LoadFriendLocationAsync(host->Id, host->Level); }))
        _signals->Fire(GameEventSignal(BaseGameEvents::go_to_friend));
}

Task<bool> LocationManager::SwitchBehindCurtain(std::function<Task<>()> load) {
    Curtain clouds;
    co_await clouds.DrawAsync();
    const bool hasLoaded = co_await Succeeds(load());
    // A failed load falls back to the main location at home. If that fails too, the error is
    // logged and the clouds still lift.
    if (!hasLoaded) {
        SetHomeOwner();
        co_await Succeeds(LoadLocationAsync(_config->GetMainLocationId()));
    }
    co_await clouds.LiftAsync();
    // Comes after the clouds have lifted, so that they do not hide the message.
    if (!hasLoaded) TellOfFailure(*_signals, "location:failed", "ui_icons/map");
    co_return hasLoaded;
}

void LocationManager::SetHomeOwner() {
    _ownerId = _identity->UserId();
    _ownerName.clear();
    _mode = LocationMode::Home;
}

// ---- Loading

Task<> LocationManager::LoadLocationAsync(std::string locationId) {
    UnloadCurrentLocation();
    _loadingState = LoadingStatus::LoadingModel;
    _homeGrid->LocationId = _homeUnits->LocationId = locationId;

    // An empty model gets the full content, while one that holds a state already is patched. The
    // grid is dealt with before the units, because the patch of the units takes the grid as well.
    if (_homeGrid->IsEmpty())
        _homeGrid->Replace(co_await _provider->LoadGridModelContent(locationId));
    else
        co_await _provider->TryPatchGrid(*_homeGrid);

    if (_homeUnits->IsEmpty()) {
        _homeUnits->Replace(co_await _provider->LoadUnitsModelContent(locationId));
        // The server must learn the version too, or the next start would patch back what the player has cleared.
        _homeUnits->SetVersion(_homeUnits->Version());
    } else {
        co_await _provider->TryPatchUnits(*_homeGrid, *_homeUnits);
    }

    _player->SetUnitsCountFromDefault(_homeUnits->GetAllUnits());
    co_await BuildMapUnits(*_homeGrid, *_homeUnits);
}

Task<> LocationManager::LoadFriendLocationAsync(int friendId, int level) {
    _loadingState = LoadingStatus::DownloadingDependencies;
    // Runs while the former location still stands, so a failed download has not taken anything
    // down yet.
    co_await _content->DownloadDependenciesAsync(level);

    UnloadCurrentLocation();
    _loadingState = LoadingStatus::LoadingModel;
    // The units manager knows the models of the visit before until it is given these.
    const LocationModels former = std::exchange(
        _friendModels, co_await _provider->LoadUserLocationModels(friendId, _config->GetMainLocationId(), true));
    co_await BuildMapUnits(*_friendModels.Grid, *_friendModels.Units);
}

Task<> LocationManager::BuildMapUnits(GridModel& grid, UnitsModel& units) {
    _loadingState = LoadingStatus::BuildMap;
    co_await InstantiateMapView(grid);

    _loadingState = LoadingStatus::BuildUnits;
    co_await _unitsManager->SpawnUnits(units, _mode);

    _loadingState = LoadingStatus::SpawnWanderers;
    co_await SetUpZones();

    // Set before the signals, so a listener that asks for the progress gets the full value.
    _loadingState = LoadingStatus::Done;
    _signals->FireGuarded(LocationLoadedSignal{_mode});
    _signals->FireGuarded(EnableGameInputStateSignal{InputGameState::MapOverview});
}

Task<> LocationManager::InstantiateMapView(GridModel& grid) {
    _currentLocation = grid.LocationId;
    LocationTilemapView* view = co_await _views.GetFreeUnit(grid.LocationId);
    if (!view) throw std::runtime_error(Format("The location \"{0}\" has no view", grid.LocationId));

    _tilemap =
        IsOpenForEditing ? std::make_unique<DebugTilemapController>(*view) : std::make_unique<TilemapController>(*view);
    // The grid service is given the tilemap and the model before the tiles are created, and
    // navigation is initialized last, when they are in place.
    _gridService->Initialize(*_tilemap, grid);
    _props = std::make_unique<PropsController>(view->Props());
    _animals = std::make_unique<AnimalsController>(view->Props());
    _tilemap->InstantiateTilemap(grid);
    _traffic->InitializeNavigation();
}

Task<> LocationManager::SetUpZones() {
    const bool isHome = _mode == LocationMode::Home;
    _props->SetupPropsByTilemap();
    _animals->SetupAnimalsByTilemap();
    if (IGameZonesWorker* zones = _gameZonesWorker.TryGet()) {
        zones->Initialize(*_props, *_animals, isHome);
        zones->HideOpenedZonesProps();
    }
    // Comes after the units have been spawned, since the fences look among them for points of
    // interest.
    if (isHome) co_await _fences->CreateFenceOnStart(_tilemap->View().Object());
}

// Also takes down what a failed load has left.
void LocationManager::UnloadCurrentLocation() {
    if (!_tilemap) return;
    _signals->FireGuarded(DisableGameInputStateSignal{InputGameState::MapOverview});

    // The worker was made from the grid service's tilemap and grid, so its changes are declined
    // while both are still there.
    CompleteTerraforming();
    // The units go first, as they give their cells back to the grid.
    _unitsManager->ReleaseUnits();
    if (IGameZonesWorker* zones = _gameZonesWorker.TryGet()) zones->Unload();
    _fences->Unload();
    _traffic->Unload();

    // Goes against the order of building: the service lets go before its tilemap is destroyed, and
    // the view is released last, as the controllers were made from it.
    _gridService->Unload();
    _animals.reset();
    _props.reset();
    _tilemap.reset();
    _views.ReleaseUnits();
}

// Needs a loaded location, and allows one worker at a time: an unfinished one has its changes
// declined. The reference holds until the next call, CompleteTerraforming or the unloading of the
// location.
TerraformingWorker& LocationManager::StartTerraforming() {
    CompleteTerraforming();
    _terraforming = std::make_unique<TerraformingWorker>(_gridService->Tilemap(), _gridService->Grid());
    return *_terraforming;
}

void LocationManager::CompleteTerraforming() {
    // Moving the worker into a local leaves _terraforming null while the changes are declined, and
    // destroys the worker at the end of the statement. Without a worker nothing happens.
    if (const auto worker = std::move(_terraforming)) worker->DeclineChanges();
}

void LocationManager::SetLocationActive(bool isActive) {
    if (!_tilemap) return;
    _tilemap->View().Object().SetActive(isActive);
    for (const auto& unit : UnitList(_unitsManager->GetAllUnitsOnMap()))
        if (unit) unit->Object().SetActive(isActive);
    _signals->Fire(SetCityActorsVisibleSignal{isActive});
}

}  // namespace Ombrel::Engine
