#pragma once

#include "assets/engine/pools/base_cached_template_pool.h"
#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/boot/essential_bootable.h"
#include "core/engine/signals/map_signals.h"
#include "map/engine/tiles/location_tilemap_view.h"
#include "ui/windows/engine/screen/screen_guest.h"
#include "units/engine/locations/location_provider.h"

namespace Ombrel::Engine {

class AnimalsController;
class BasePlayerModel;
class CarCitizenController;
class ContentLoadingManager;
class FenceZonesWorker;
class IGameZonesWorker;
class IMainConfig;
class IPlayerIdentity;
class LocationFriendChooseController;
class PropsController;
class TerraformingWorker;
class TilemapController;
class TilemapGridService;
class UnitsManager;

enum class LoadingStatus {
    NotInitialized,
    DownloadingDependencies,
    LoadingModel,
    BuildMap,
    BuildUnits,
    SpawnWanderers,
    Done
};

class LocationsPool : public BaseCachedTemplatePool<LocationTilemapView> {
    std::string TemplateFolder() const override { return "Tilemap/"; }
};

/// Puts a town on the screen: the player's own during the start-up, and then, behind a curtain of clouds, the one that
/// a `LoadFriendLocationSignal` or `LoadLocationSignal` asks for. A `LocationLoadedSignal` says that it stands.
///
/// Of the requests that come during a switch the last is served after it. A switch that fails ends at home, with a
/// message.
class LocationManager : public BaseAsyncBootable, public IEssentialBootable, public IScreenHolder {
public:
    LocationManager();
    ~LocationManager() override;

    BootDependencies Dependencies() const override;
    float LoadingWeight() const override { return 800; }
    float GetLoadingProgress() const override;
    Task<> InitializeAsync() override;

    LoadingStatus LoadingState() const { return _loadingState; }
    /// From the request until the curtain is gone.
    bool IsSwitching() const { return _isSwitching; }
    /// A visit to a friend has a lesson of its own; all else waits for the way home.
    bool KeepsOut(ScreenGuest guest) const override {
        return guest != ScreenGuest::VisitLesson && (_isSwitching || _mode != LocationMode::Home);
    }

    // These three change as a switch begins.
    LocationMode Mode() const { return _mode; }
    int LocationOwnerId() const { return _ownerId; }
    /// Empty at home.
    const std::string& LocationOwnerName() const { return _ownerName; }

    /// The id of the location that was built last.
    const std::string& CurrentLocation() const { return _currentLocation; }

    /// Hides the town with all its life while another map is shown, and shows it again as it was.
    void FreezeLocation() { SetLocationActive(false); }
    void UnFreezeLocation() { SetLocationActive(true); }

    /// Completing undoes what was not applied; so does a switch of the location. The worker is null outside the two.
    TerraformingWorker& StartTerraforming();
    void CompleteTerraforming();
    TerraformingWorker* Terraforming() const { return _terraforming.get(); }

    /// For a map editor: locations that are built from now on show the layers of a `DebugTilemapController`.
    bool IsOpenForEditing = false;

private:
    using Request = std::variant<LoadLocationSignal, LoadFriendLocationSignal>;

    void Ask(Request request);
    Task<> ServeRequests();
    Task<> Serve(LoadLocationSignal request);
    Task<> Serve(LoadFriendLocationSignal request);
    /// Tells whether `load` succeeded; if not, the player is at home again.
    Task<bool> SwitchBehindCurtain(std::function<Task<>()> load);
    void SetHomeOwner();

    Task<> LoadLocationAsync(std::string locationId);
    Task<> LoadFriendLocationAsync(int friendId, int level);
    Task<> BuildMapUnits(GridModel& grid, UnitsModel& units);
    Task<> InstantiateMapView(GridModel& grid);
    Task<> SetUpZones();
    void UnloadCurrentLocation();
    void SetLocationActive(bool isActive);

    Inject<IMainConfig> _config;
    Inject<IPlayerIdentity> _identity;
    Inject<BasePlayerModel> _player;
    Inject<GridModel> _homeGrid;
    Inject<UnitsModel> _homeUnits;
    Inject<LocationProvider> _provider;
    Inject<LocationFriendChooseController> _friendState;
    Inject<ContentLoadingManager> _content;
    Inject<TilemapGridService> _gridService;
    Inject<UnitsManager> _unitsManager;
    Inject<IGameZonesWorker> _gameZonesWorker;  // may be missing
    Inject<FenceZonesWorker> _fences;
    Inject<CarCitizenController> _traffic;

    LoadingStatus _loadingState = LoadingStatus::NotInitialized;
    LocationMode _mode = LocationMode::Home;
    int _ownerId = 0;
    std::string _ownerName;
    std::string _currentLocation;

    LocationsPool _views;
    LocationModels _friendModels;
    std::unique_ptr<TilemapController> _tilemap;
    std::unique_ptr<TerraformingWorker> _terraforming;
    std::unique_ptr<PropsController> _props;
    std::unique_ptr<AnimalsController> _animals;

    std::optional<Request> _request;
    bool _isSwitching = false;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
