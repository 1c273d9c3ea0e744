/*
 * Brings actors onto the map when signals ask for them, remembers the unit each belongs to, and
 * gives them back to the pool. The tasks that spawn are kept by unit, and both kinds go through
 * `SpawnActor`, which places the actor, prepares it and enters it in `_activeActors`.
 * `RemoveActor` is the way back. Spawn signals are ignored until `InitializeNavigation` has run,
 * and again after `Unload`.
 */
#include "map/engine/traffic/car_citizen_controller.h"

#include "map/engine/ambient_random.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/traffic/movable_actors_settings_scheme.h"

namespace Ombrel::Engine {
namespace {

/// In world units around the unit.
constexpr float SpawnRadius = 10;

}  // namespace

CarCitizenController::CarCitizenController() {
    _subscriptions += _signals->On<SpawnCityActorsByUnitSignal>([this](const auto& signal) {
        // The handler takes the signal by value, because it may wait for the pool and go on after
        // this call has returned. Its task is kept under the unit's id so that it can be cleared
        // together with the unit.
        if (_navigation) _spawnsByUnit[signal.UnitInstnceId].Start(OnSpawnFromAgentHandler(signal));
    });
    _subscriptions += _signals->On<SpawnCityActorForPathSignal>([this](const auto& signal) {
        if (_navigation) _spawnsByUnit[signal.UnitInstnceId].Start(OnSpawnForPathHandler(signal));
    });
    _subscriptions +=
        _signals->On<SetCityActorsVisibleSignal>([this](const auto& signal) { SetActorsActive(signal.IsVisible); });
    _subscriptions += _signals->On<RemoveCityActorsForUnitSignal>(
        [this](const auto& signal) { ReleaseActorsForUnit(signal.UnitInstanceId); });
}

void CarCitizenController::InitializeNavigation() {
    // What still uses the former path finders has to go before they are replaced.
    Unload();
    _navigation.emplace(*_grid);
}

void CarCitizenController::Unload() {
    // The running tasks go first, so that none of them continues with an actor that was already
    // released. The navigation goes last, because tasks and actors were given references to its
    // parts.
    for (auto& [unit, spawns] : _spawnsByUnit) spawns.Clear();
    _fades.Clear();
    _activeActors.Clear();
    _pool.ReleaseUnits();
    _navigation.reset();
    _areActorsShown = true;
}

// ---- Coming

Task<> CarCitizenController::OnSpawnFromAgentHandler(SpawnCityActorsByUnitSignal signal) {
    const MovableActorsSettingsScheme& settings = *signal.UnitSettings;
    if (settings.Actors.empty()) co_return;

    TilemapPathFinder& finder = FinderFor(signal.IsCar);
    // The upper end of `Range` is not included, hence the 1: with 2 and 4 as limits, there are 2,
    // 3 or 4 actors.
    for (int left = _random->Range(settings.MinCount, settings.MaxCount + 1); left > 0; --left) {
        const std::string& name = _random->OneOf(settings.Actors);
        const Vec2Int near = finder.GetRandomCellInRadius(_grid->CellToWorld(signal.UnitPosition), SpawnRadius);
        ICityActor* actor =
            co_await SpawnActor(finder, signal.UnitInstnceId, name, finder.GetNearestNode(near), {0, 1});
        // One actor that could not be made does not stop the others.
        if (!actor) continue;

        // Asked only after the wait, during which the actors may have been hidden. One that
        // arrives hidden does not set out here; `SetActorsActive` resumes it when they are shown
        // again.
        if (_areActorsShown)
            actor->StartRandomWander();
        else
            actor->Object().SetActive(false);
    }
}

Task<> CarCitizenController::OnSpawnForPathHandler(SpawnCityActorForPathSignal signal) {
    TilemapPathFinder& finder = FinderFor(signal.IsCar);
    const Ref<ICityActor> actor = co_await SpawnActor(finder, signal.UnitInstnceId, signal.Template,
                                                      finder.GetNearestNode(signal.Start), signal.Direction);
    if (!actor) co_return;

    actor->GoTo(signal.Destination, [this, actor, onFinish = signal.OnFinish, releases = signal.ReleaseOnFinish] {
        if (onFinish) Guarded("The arrival of an actor failed", [&] { onFinish(*actor); });
        // `actor` is tested once more because `onFinish` may have removed it.
        if (releases && actor) ReleaseActor(*actor);
    });
    if (signal.Callback) signal.Callback(*actor);
}

Task<ICityActor*> CarCitizenController::SpawnActor(TilemapPathFinder& pathFinder, int unitInstanceId, std::string name,
                                                   Vec2Int cell, Vec2Int direction) {
    // `name` is a copy held by this coroutine, so it is still valid for the message after the
    // wait.
    ICityActor* actor = co_await _pool.GetFreeUnit(name);
    if (!actor) {
        Log::Error("Cant spawn actor {0}", name);
        co_return nullptr;
    }
    actor->Object().SetWorldPosition(_grid->CellToWorld(cell));
    actor->InitDirection = direction;
    // The actor receives a way to report that it is done, which takes it off the list and returns
    // it to the pool.
    actor->Init(pathFinder, *_grid, _navigation.value().Ajuster, [this](ICityActor& done) { RemoveActor(done); });
    _activeActors.Set(actor, unitInstanceId);
    co_return actor;
}

// ---- Hiding and going

void CarCitizenController::SetActorsActive(bool isActive) {
    _areActorsShown = isActive;
    for (const Ref<ICityActor>& actor : ActorsOf()) {
        // Actors already in the wanted state are left alone, so `Resume` reaches only those that
        // were hidden.
        if (!actor || actor->Object().IsActive() == isActive) continue;
        actor->Object().SetActive(isActive);
        if (isActive) actor->Resume();
    }
    if (!isActive && _navigation) _navigation->Ajuster.FreeAllPoints();
}

void CarCitizenController::ReleaseActorsForUnit(int unitInstanceId) {
    // Waiting spawns are cleared before the actors, or one could still deliver an actor for a unit
    // that is gone. `find` is used because `[]` would add an entry for an unknown unit.
    if (const auto spawns = _spawnsByUnit.find(unitInstanceId); spawns != _spawnsByUnit.end()) spawns->second.Clear();
    for (const Ref<ICityActor>& actor : ActorsOf(unitInstanceId)) ReleaseActor(*actor);
}

Task<> CarCitizenController::FadeAndRemove(Ref<ICityActor> actor) {
    co_await actor->FadeOut();
    // The actor may have disappeared while it was fading.
    if (actor) RemoveActor(*actor);
}

void CarCitizenController::RemoveActor(ICityActor& actor) {
    // Only an actor that was still on the list goes back to the pool, so a second call for the
    // same one does nothing.
    if (_activeActors.Remove(&actor)) _pool.ReleaseUnit(actor.Index());
}

std::vector<Ref<ICityActor>> CarCitizenController::ActorsOf(std::optional<int> unitInstanceId) const {
    // The callers get a list of their own, since releasing an actor changes `_activeActors`, which
    // must not happen while it is being walked. Without an id the list holds the actors of all
    // units.
    std::vector<Ref<ICityActor>> actors;
    for (const auto& [actor, unit] : _activeActors)
        if (!unitInstanceId || unit == unitInstanceId) actors.emplace_back(actor);
    return actors;
}

}  // namespace Ombrel::Engine
