/*
 * Ties the tile layers of a location to a grid and frees them again, with one neighbour test for
 * the two terrain layers and another for the urban one.
 */
#include "map/engine/tiles/location_tilemap_view.h"

#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/tile_grid.h"
#include "kit/scene/world/tile_layer.h"
#include "map/engine/props/props_data_container.h"
#include "map/engine/tiles/rule_tile_grid_comparer.h"
#include "map/engine/tiles/runtime_tile_palette.h"

namespace Ombrel::Engine {

RECORD(LocationTilemapView, _locationId, _palette, _gameGrid, _baseTerrain, _terrain, _urban, _gameArea, _props)
COMPONENT(LocationTilemapView)

void LocationTilemapView::InitializeWrapper(const GridModel& grid) {
    // The comparers hold references to the grid and the palette, not copies.
    _baseTerrain->SetNeighbourTest(RuleTileGridComparer{grid, *_palette});
    _terrain->SetNeighbourTest(RuleTileGridComparer{grid, *_palette});
    _urban->SetNeighbourTest(BridgeRuleTileGridComparer{grid, *_palette});
}

void LocationTilemapView::Release() {
    for (TileLayer* layer : {&BaseTerrain(), &Terrain(), &Urban()}) {
        layer->Clear();
        // An empty test drops those references, so that a released view no longer points to its
        // former grid.
        layer->SetNeighbourTest({});
    }
}

}  // namespace Ombrel::Engine
