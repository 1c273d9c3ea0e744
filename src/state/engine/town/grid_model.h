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

    /// By position; null outside the grid and where there is no cell.
    GridCell* GetCell(Vec2Int position) { return Current().CellAt(position - Current().GridCellsDelta); }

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
