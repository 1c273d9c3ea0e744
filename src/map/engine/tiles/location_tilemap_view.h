#pragma once

#include "assets/engine/pools/i_poolable_view.h"
#include "kit/base/geometry.h"
#include "kit/base/records/record.h"

namespace Ombrel::Kit {
class TileGrid;
class TileLayer;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class GridModel;
class PropsDataContainer;
class RuntimeTilePalette;

/// The root of the template "Tilemap/" + location id: empty tile layers, which a `TilemapController` fills from the
/// grid, and all that stands on the location without being a unit.
class LocationTilemapView : public Component, public IPoolableView {
public:
    std::string Id() const override { return _locationId; }
    int Index() const override { return 0; }

    /// Makes the tiles look at this grid, which must live until `Release`.
    void InitializeWrapper(const GridModel& grid);

    /// Clears the layers.
    void Release() override;

    RuntimeTilePalette& Palette() const { return *_palette; }
    TileGrid& GameGrid() const { return *_gameGrid; }
    /// The first two lie half a cell higher than the grid, so that each of their tiles lies between four cells.
    TileLayer& BaseTerrain() const { return *_baseTerrain; }
    TileLayer& Terrain() const { return *_terrain; }
    TileLayer& Urban() const { return *_urban; }

    /// The part of the world that the camera may show.
    Rect GameArea() const { return _gameArea; }
    PropsDataContainer& Props() const { return *_props; }

private:
    std::string _locationId;
    Ref<RuntimeTilePalette> _palette;
    Ref<TileGrid> _gameGrid;
    Ref<TileLayer> _baseTerrain;
    Ref<TileLayer> _terrain;
    Ref<TileLayer> _urban;
    Rect _gameArea;
    Ref<PropsDataContainer> _props;

    RECORD_FRIEND(LocationTilemapView);
};

}  // namespace Ombrel::Engine
