#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "units/engine/zones/i_game_zones_worker.h"

namespace Ombrel::Engine {
class BasePlayerModel;
class CamerasManager;
struct ClickSignal;
struct CompleteGameZoneOpeningSignal;
struct DebugOptions;
class FenceZonesWorker;
class IGameManager;
class IStockModel;
class ITill;
class TilemapGridService;
class TutorialsModel;
class UnitController;
class UnitsManager;
struct UnitScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct UnitBalanceConfig;
class UnitService;

/// Sells the closed zones beside the player's land. A zone that is paid for gets the unit "zone", whose behaviour
/// counts the time and reports the end. The first zone costs what copy 1 of that unit costs, and so on.
class GameZonesWorker : public IGameZonesWorker {
public:
    static constexpr auto ZONE_OPEN_UNIT_ID = "zone";

    void Initialize(PropsController& props, AnimalsController& animals, bool isInteractable) override;
    void HideOpenedZonesProps() override;
    void Unload() override;
    void OnZoneClick(Vec2Int zone, Vec2 worldPoint) override;
    const std::vector<Vec2Int>& ZoneInProgress() const override { return _zoneInProgress; }

private:
    void OnClick(const ClickSignal& click);
    bool IsWildForGood(Vec2Int zone) const;
    bool IsClosed(Vec2Int zone) const;
    bool IsLevelReached() const;
    bool IsFreeToChoose() const;
    void Tell(Vec2 worldPoint, std::string key, std::vector<std::string> params = {});
    UnitController* PointOfInterestingIn(Vec2Int zone) const;

    int NextInstance() const;
    void OpenBuyWindow(Vec2Int zone);
    /// The price goes back to the player when the workers cannot come.
    void BeginOpening(Vec2Int zone, int instance, const ItemPairs& price);
    Task<> SpawnWorkersAsync(std::shared_ptr<UnitScheme> record, Vec2Int zone, ItemPairs paid);
    void SetWildernessActive(Vec2Int zone, bool isActive);
    void OnOpeningComplete(const CompleteGameZoneOpeningSignal& signal);

    Inject<SignalBus> _signals;
    Inject<TilemapGridService> _grid;
    Inject<FenceZonesWorker> _fences;
    Inject<UnitsManager> _units;
    Inject<UnitService> _catalogue;
    Inject<IStockModel> _stock;
    Inject<ITill> _till;
    Inject<BasePlayerModel> _player;
    Inject<IGameManager> _game;
    Inject<TutorialsModel> _tutorials;
    Inject<CamerasManager> _cameras;
    Inject<DebugOptions> _debugOptions;

    PropsController* _props = nullptr;
    AnimalsController* _animals = nullptr;
    bool _isInteractable = false;
    std::vector<Vec2Int> _zoneInProgress;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
