#pragma once

#include "map/engine/tiles/tilemap_controller.h"
#include "state/engine/town/grid_scheme.h"

namespace Ombrel::Engine {

/// For designing a map: also shows, on layers of their own, which cells are walkable and which locked, the named
/// zones in their colours, and the opened game zones. The layers stay with the view, and are found there again.
class DebugTilemapController : public TilemapController {
public:
    using TilemapController::TilemapController;

    void InstantiateTilemap(const GridModel& grid) override;
    void SetGridCell(Vec2Int position, const GridCell& cell, bool isWater) override;

    /// After a zone was opened or closed, or the size of the zones has changed.
    void RepaintGameZonesGrid(const GridModel& grid);

    TileLayer& Walkable() const { return Overlay("Walkable"); }
    TileLayer& Locked() const { return Overlay("Locked"); }
    TileLayer& ZoneMap() const { return Overlay("Zonemap"); }
    /// One of its cells is a whole zone.
    TileLayer& GameZones() const { return Overlay("GameZonesMap"); }

    std::vector<ZoneListEntry> ZoneList;

private:
    void CreateOrLinkAdditionalLayers();
    TileLayer& Overlay(std::string_view name) const;
    Color ColorOfZone(int zoneId) const;
};

}  // namespace Ombrel::Engine
