/*
 * Adds tinted plain tiles on four overlay layers to the usual drawing of a grid.
 * `InstantiateTilemap` stores the zone list and prepares the layers first, because the base class
 * then calls the `SetGridCell` of this class, which needs both. The opened game zones are not part
 * of that walk: `RepaintGameZonesGrid` draws them from the grid's own list.
 */
#include "map/engine/tiles/debug_tilemap_controller.h"

#include "kit/scene/scene_object.h"
#include "kit/scene/world/tile_grid.h"
#include "map/engine/tiles/location_tilemap_view.h"
#include "map/engine/tiles/runtime_tile_palette.h"
#include "state/engine/town/grid_model.h"

namespace Ombrel::Engine {
namespace {

constexpr Color WalkableTint{0, 1, 0, 1}, LockedTint{1, 0, 0, 1}, OpenedTint{1, 0.92156863f, 0.015686275f, 1};
constexpr float NamedZoneOpacity = 0.5f;

}  // namespace

void DebugTilemapController::InstantiateTilemap(const GridModel& grid) {
    ZoneList = grid.GetZoneList();
    CreateOrLinkAdditionalLayers();
    TilemapController::InstantiateTilemap(grid);
    RepaintGameZonesGrid(grid);
}

void DebugTilemapController::SetGridCell(Vec2Int position, const GridCell& cell, bool isWater) {
    TilemapController::SetGridCell(position, cell, isWater);
    const Tile* mark = View().Palette().GetSimpleTile();
    // The marks are set even when there is nothing to show, as null, so that a cell that is no
    // longer walkable or locked loses its old one.
    Walkable().Set(position, 0, cell.IsWalkable ? mark : nullptr, WalkableTint);
    Locked().Set(position, 0, cell.IsLocked ? mark : nullptr, LockedTint);
    ZoneMap().Set(position, 0, mark, ColorOfZone(cell.ZoneId));
}

void DebugTilemapController::RepaintGameZonesGrid(const GridModel& grid) {
    const auto size = static_cast<float>(grid.GameZonesSize());
    TileLayer& zones = GameZones();
    zones.Clear();
    // The size is set again on each repaint, since it may have changed. With zones of 8 and cells
    // of 2 by 1, one cell of this layer measures 16 by 8.
    zones.SetCellSize(TilemapCellSize() * size);
    zones.SetTileScale(size);
    for (const Vec2Int zone : grid.OpenedGameZones()) zones.Set(zone, 0, View().Palette().GetSimpleTile(), OpenedTint);
}

// They are drawn in the order in which they are made.
void DebugTilemapController::CreateOrLinkAdditionalLayers() {
    // The entries of a braced list are evaluated from left to right, and each call makes its layer
    // if it is not there, so this list sets the order.
    for (TileLayer* layer : {&Walkable(), &Locked(), &ZoneMap(), &GameZones()}) {
        layer->Clear();
        layer->SetCellSize(TilemapCellSize());
    }
    Walkable().SetTileScale(0.5f);
}

TileLayer& DebugTilemapController::Overlay(std::string_view name) const {
    SceneObject& grid = View().GameGrid().Object();
    SceneObject* found = grid.FindChild(name);
    return (found ? *found : grid.AddChild(std::string(name))).GetOrAdd<TileLayer>();
}

Color DebugTilemapController::ColorOfZone(int zoneId) const {
    const auto zone = std::ranges::find(ZoneList, zoneId, &ZoneListEntry::Index);
    // A zone that is not in the list is shown in white. The opacity is halved for both: an alpha
    // of 0.8 becomes 0.4.
    const auto [red, green, blue, alpha] = zone == ZoneList.end() ? std::array{1.f, 1.f, 1.f, 1.f} : zone->Color;
    return {red, green, blue, alpha * NamedZoneOpacity};
}

}  // namespace Ombrel::Engine
