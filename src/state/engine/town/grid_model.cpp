#include "state/engine/town/grid_model.h"

#include "core/engine/utility/lists.h"

namespace Ombrel::Engine {
namespace {

/// What a server may keep beside the locations.
constexpr std::string_view BookkeepingKeys[] = {"_id", "UserId", "__syncAt", "__v"};

constexpr std::string_view WholeGridKey = "Grid";
constexpr std::string_view ChangesKey = "GridChanges";
constexpr std::string_view ZonesKey = "OpenedGameZones";
constexpr std::string_view VersionKey = "GridVersion";

/// The dirty keys are the location ids, and these for what has changed within a location.
std::string PartKey(std::string_view locationId, std::string_view key) { return Format("{0}/{1}", locationId, key); }

}  // namespace

void GridModel::Merge(Reader& from) {
    if (!HasData()) RefuseMerge();
    OrderedMap<std::string, SavedGrid> pulled;
    if (from.ExpectMap())
        from.ForEach([&](Reader& location) {
            if (!Contains(BookkeepingKeys, location.Key())) Codec<SavedGrid>::Read(location, pulled[location.Key()]);
        });
    ThrowProblems(from.Session());
    _pulled = std::move(pulled);
}

Task<> GridModel::FinishMerge() {
    if (!_pulled) co_return;
    if (!_pulled->empty() && !_baseGrids.TryGet()) co_return BaseRuntimeModel::Replace({});

    const OrderedMap<std::string, SavedGrid> pulled = *std::exchange(_pulled, std::nullopt);
    GridsScheme grids;
    for (const auto& [locationId, saved] : pulled) {
        GridScheme grid = co_await _baseGrids->LoadGridModelContent(locationId);
        grid.Merge(saved);
        grids.Locations.Set(locationId, std::move(grid));
    }
    BaseRuntimeModel::Replace(std::move(grids));
}

void GridModel::Replace(GridsScheme data) {
    _pulled.reset();
    BaseRuntimeModel::Replace(std::move(data));
    if (!IsReadonly() && Data().Locations.Contains(LocationId)) SetAllDirty();
}

void GridModel::AddGridChanges(std::span<const Vec2Int> positions) {
    GridScheme& grid = Current();
    for (const Vec2Int position : positions) grid.NoteChange(position - grid.GridCellsDelta);
    MarkPart(ChangesKey);
}

void GridModel::SetZoneOpened(Vec2Int zone) {
    Current().OpenedGameZones.push_back(zone);
    MarkPart(ZonesKey);
    SetKeyDirty(LocationId);
}

void GridModel::SetGridDirty() {
    MarkPart(ChangesKey);
    SetKeyDirty(LocationId);
}

void GridModel::SetAllDirty() {
    MarkPart(ZonesKey);
    MarkPart(VersionKey);
    SetGridDirty();
}

Value GridModel::GetEditorSerializeData() {
    ClearDirtyKeys();
    return Serialize();
}

ModelChanges GridModel::GetDirtyData() const {
    ModelChanges changes;
    for (const std::string& locationId : Dirty().Keys()) {
        const GridScheme* grid = Data().Locations.Find(locationId);
        if (!grid) continue;

        Value saved = ToValue(grid->ToSaved());
        saved.AsMap().RemoveIf([&](const auto& part) {
            return !Dirty().Contains(PartKey(locationId, part.first == WholeGridKey ? ChangesKey : part.first));
        });
        changes.Keys.push_back(locationId);
        for (const auto& [key, value] : saved.AsMap()) changes.Keys.push_back(PartKey(locationId, key));
        changes.Data.Set(locationId, std::move(saved));
    }
    return changes;
}

void GridModel::MarkPart(std::string_view key) { SetKeyDirty(PartKey(LocationId, key), Notify::No); }

}  // namespace Ombrel::Engine
