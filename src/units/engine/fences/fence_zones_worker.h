#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "units/engine/fences/fence_cell.h"
#include "units/engine/fences/i_point_of_interesting.h"

namespace Ombrel::Engine {

class IAssetService;
class IGameZonesWorker;
class IMainConfig;
class TilemapGridService;
class UnitsManager;
class ViewTemplate;

struct FenceCellVO {
    Vec2Int CellIndex;  ///< the zone
    Ref<FenceCell> Cell;
};

/// Shows where the home town can grow: each closed zone beside opened land gets a `FenceCell`. The fences follow the
/// opening of zones and the points of interest by themselves. The configuration chooses their style: only towards
/// opened land, all around, or none at all.
class FenceZonesWorker {
public:
    FenceZonesWorker();

    /// For the grid that is shown, once its units stand.
    Task<> CreateFenceOnStart(Ref<SceneObject> parent);
    void Unload();

    /// Lets the zone's fence object bump, if it has one.
    void OnZoneClick(Vec2Int zone);

    /// Those of zones that have been opened meanwhile stay in the list, hidden.
    const std::vector<FenceCellVO>& Fences() const { return _fences; }

private:
    void OnOpeningBegins();
    void OnZoneOpened(Vec2Int zone);
    void OnPointOfInterestingCompleted();

    /// Gives the new pieces.
    std::vector<FenceCell*> FenceNeighboursOf(Vec2Int opened);
    FenceCell& CreatePiece(Vec2Int zone);
    void CheckVisibleBorderFences();
    void CheckPointOfInterestingNear();

    bool IsInProgress(Vec2Int zone) const;
    bool IsForSale(Vec2Int zone) const;
    std::vector<IPointOfInteresting*> PointsOfInterestingAt(const FenceCell& piece) const;

    Inject<SignalBus> _signals;
    Inject<IAssetService> _assets;
    Inject<IMainConfig> _config;
    Inject<TilemapGridService> _grid;
    Inject<UnitsManager> _units;
    Inject<IGameZonesWorker> _zonesWorker;  // may be missing

    std::shared_ptr<const ViewTemplate> _template;
    Ref<SceneObject> _root;
    std::vector<FenceCellVO> _fences;
    /// Also those that got no piece, as their opening had begun.
    std::vector<Vec2Int> _fencedZones;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
