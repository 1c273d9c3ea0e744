#pragma once

#include "assets/engine/pools/base_cached_template_pool.h"
#include "core/engine/signals/map_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "map/engine/paths/tilemap_path_finder.h"
#include "map/engine/traffic/i_city_actor.h"
#include "map/engine/traffic/traffic_ajuster.h"

namespace Ombrel::Engine {

class CarCitizenPool : public BaseCachedTemplatePool<ICityActor> {
    std::string TemplateFolder() const override { return "CarCitizen/"; }
};

/// The cars and citizens of the location that is shown. Each belongs to the unit that has asked for it, with a
/// `SpawnCityActorsByUnitSignal` for wanderers or a `SpawnCityActorForPathSignal` for one that has somewhere to go.
/// While no location is shown, requests are passed over.
class CarCitizenController {
public:
    CarCitizenController();

    /// Once the grid stands, and before its units come.
    void InitializeNavigation();
    void Unload();

    /// Each with the instance id of its unit. Take a copy for a loop that releases some.
    const OrderedMap<ICityActor*, int>& GetActiveActors() const { return _activeActors; }
    /// Throws while no location is shown.
    const TrafficAjuster& Reservations() const { return _navigation.value().Ajuster; }

    /// It stands on the cell until it is told where to go. Null when the template can't be had, which is logged.
    Task<ICityActor*> SpawnActor(TilemapPathFinder& pathFinder, int unitInstanceId, std::string name, Vec2Int cell,
                                 Vec2Int direction);

    /// Actors that are shown again go on with what they did. One that is sent somewhere while the others are
    /// hidden is seen: that is how a scene gets the streets for itself.
    void SetActorsActive(bool isActive);

    /// With a fade, and without.
    void ReleaseActor(ICityActor& actor) { _fades.Start(FadeAndRemove(actor)); }
    void RemoveActor(ICityActor& actor);
    /// Also those that are still being made.
    void ReleaseActorsForUnit(int unitInstanceId);

private:
    struct Navigation {
        explicit Navigation(const TilemapGridService& grid)
            : Citizens(grid, ChunkType::Sidewalk), Cars(grid, ChunkType::Road) {}

        TrafficAjuster Ajuster;
        TilemapPathFinder Citizens;
        TilemapPathFinder Cars;
    };

    Task<> OnSpawnFromAgentHandler(SpawnCityActorsByUnitSignal signal);
    Task<> OnSpawnForPathHandler(SpawnCityActorForPathSignal signal);
    Task<> FadeAndRemove(Ref<ICityActor> actor);
    TilemapPathFinder& FinderFor(bool isCar) { return isCar ? _navigation->Cars : _navigation->Citizens; }
    /// Those of one unit, or all.
    std::vector<Ref<ICityActor>> ActorsOf(std::optional<int> unitInstanceId = {}) const;

    Inject<SignalBus> _signals;
    Inject<TilemapGridService> _grid;
    Inject<AmbientRandom> _random;

    CarCitizenPool _pool;
    std::optional<Navigation> _navigation;
    OrderedMap<ICityActor*, int> _activeActors;
    bool _areActorsShown = true;

    Subscriptions _subscriptions;
    std::map<int, TaskScope> _spawnsByUnit;
    TaskScope _fades;
};

}  // namespace Ombrel::Engine
