#pragma once

#include <span>

#include "state/engine/base_runtime_model.h"
#include "state/engine/town/grid_scheme.h"

namespace Ombrel::Engine {

/// Knows the grids with which the locations come.
class IBaseGridSource {
public:
    virtual ~IBaseGridSource() = default;

    /// Throws when the location has none.
    virtual Task<GridScheme> LoadGridModelContent(std::string locationId) = 0;
};

/// The tile grids of the player's locations; a friend's town has a read-only model of its own. A push carries only how
/// a grid differs from its base grid, and a pull is laid over the base grids, which the `IBaseGridSource` gives.
///
/// To change tiles: change the cells, name them to `AddGridChanges`, then call `SetGridDirty`.
class GridModel : public BaseRuntimeModel<GridsScheme> {
public:
    using BaseRuntimeModel::BaseRuntimeModel;

    std::string_view DataName() const override { return "grid"; }

    /// The state changes only in `FinishMerge`, when all base grids have come. Where no `IBaseGridSource` is bound, the
    /// pulled locations wait for a later `FinishMerge`: no grid is held, and the server's copy stays as it is.
    void Merge(Reader& from) override;
    Task<> FinishMerge() override;

    /// Unless the model is read-only, the whole of the current location goes out with the next push.
    void Replace(GridsScheme data) override;

    /// Whether the player has no grid yet. Locations that wait for their base grids count too.
    bool IsEmpty() const { return Data().Locations.empty() && !_pulled; }

    /// The grid of `LocationId`, which must be held.
    GridScheme& Current() { return Data().Locations.At(LocationId); }
    const GridScheme& Current() const { return Data().Locations.At(LocationId); }

    int SizeX() const { return Current().Size().X; }
    int SizeY() const { return Current().Size().Y; }
    Vec2Int PositionDelta() const { return Current().GridCellsDelta; }

    // ---- Cells, by position

    /// Null outside the grid and where there is no cell.
    const GridCell* GetCell(Vec2Int position) const { return Current().GetCell(position); }
    GridCell* GetCell(Vec2Int position) { return const_cast<GridCell*>(Current().GetCell(position)); }

    /// A position outside the grid is ignored.
    void SetGrid(Vec2Int position, std::optional<GridCell> cell);

    bool IsInBounds(Vec2Int position) const { return GetCell(position) != nullptr; }
    /// Also where there is no cell.
    bool IsWater(Vec2Int position) const;
    /// Whether one of its four neighbours is land.
    bool GroundNear(Vec2Int position) const;

    // ---- Game zones: the squares of land that the player opens one by one

    int GameZonesSize() const { return std::max(Current().GameZonesCellSize, 1); }
    const std::vector<Vec2Int>& OpenedGameZones() const { return Current().OpenedGameZones; }
    int DefaultZonesCount() const { return Current().DefaultZonesCount; }

    Vec2Int GetGameZoneIndex(Vec2Int position) const;
    /// The position of its lowest cell.
    Vec2Int GetGameZoneGridPosition(Vec2Int zone) const;
    Vec2Int GetZoneCenter(Vec2Int zone) const;

    bool IsOpened(Vec2Int zone) const;
    bool IsGameZoneOpened(Vec2Int position) const { return IsOpened(GetGameZoneIndex(position)); }
    /// Such a zone can never be opened: one of its cells is locked or missing.
    bool IsGameZoneLocked(Vec2Int zone) const;
    bool HaveOpenedNeighbourZone(Vec2Int zone) const;

    /// The neighbours that are neither opened nor locked: of one zone, and of all opened ones.
    std::vector<Vec2Int> ZonesToOpenBeside(Vec2Int zone) const;
    std::vector<Vec2Int> ZoneToOpen() const;

    /// The named zones, which only those who design a map care about. An unknown number has an empty name.
    const std::vector<ZoneListEntry>& GetZoneList() const { return Current().NamedZoneList; }
    std::string ZoneNameById(int index) const;

    // ---- Changes

    void SetGridVersion(int version);
    void AddGridChanges(std::span<const Vec2Int> positions);
    void SetZoneOpened(Vec2Int zone);
    void SetGridDirty();
    void SetAllDirty();

    /// The full form of all grids, for a location file. Nothing is dirty afterwards.
    Value GetEditorSerializeData();

    /// Set by whoever loads a location.
    std::string LocationId;

protected:
    ModelChanges GetDirtyData() const override;

private:
    /// Marks a key of the current location's `SavedGrid`, without a signal.
    void MarkPart(std::string_view key);

    Inject<IBaseGridSource> _baseGrids;
    /// Pulled, and not laid over the base grids yet.
    std::optional<OrderedMap<std::string, SavedGrid>> _pulled;
};

}  // namespace Ombrel::Engine
