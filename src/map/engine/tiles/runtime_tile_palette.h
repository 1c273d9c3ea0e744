#pragma once

#include "core/engine/signals/values/chunk_type.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/tile.h"

namespace Ombrel::Engine {

struct PaletteEntry {
    /// The number that cells carry. Terrains use 1 to 9.
    int ID = 0;
    Engine::ChunkType ChunkType = ChunkType::None;
    /// Its `Id` is the number that its rules look for in the neighbours.
    Kit::Tile Tile;
};
RECORD(PaletteEntry, ID, ChunkType, Tile)

/// Says what the terrain and urban ids of a grid look like, and what kind of ground they are. Both share one list;
/// 0 is no tile, and where an id is repeated the first entry counts. The location views use "Tilemap/Palette".
class RuntimeTilePalette : public Component {
public:
    /// Null, and `None`, for an id that has no entry.
    const Tile* GetTile(int id) const;
    ChunkType GetChunkType(int id) const;
    /// 0 for a tile that is in no entry.
    int GetId(const Tile* tile) const;

    /// The plain ground under all land; null when no entry is a `BaseTerrain`.
    const Tile* GetBaseLayerTile() const { return _baseLayerTile; }
    /// White, to be tinted.
    const Tile* GetSimpleTile() const { return &_simpleTile; }

    // A bridge's tile is its middle; the end tile also knows how it meets the bank.
    const Tile* GetBridgeTile() const { return &_bridgeTile; }
    const Tile* GetBridgeEndTile() const { return &_bridgeEndTile; }
    const Tile* GetWoodenBridgeTile() const { return &_woodenBridgeTile; }
    const Tile* GetWoodenBridgeEndTile() const { return &_woodenBridgeEndTile; }

    /// For editors: gives each entry the id of its tile.
    void CheckIds();

protected:
    void OnCreate() override { Index(); }

private:
    const PaletteEntry* Find(int id) const;
    void Index();

    std::vector<PaletteEntry> _terrainPalette;
    Tile _simpleTile;
    Tile _bridgeTile;
    Tile _bridgeEndTile;
    Tile _woodenBridgeTile;
    Tile _woodenBridgeEndTile;

    std::array<const PaletteEntry*, 256> _byId{};
    const Tile* _baseLayerTile = nullptr;

    RECORD_FRIEND(RuntimeTilePalette);
};
RECORD(RuntimeTilePalette, _terrainPalette, _simpleTile, _bridgeTile, _bridgeEndTile, _woodenBridgeTile,
       _woodenBridgeEndTile)

}  // namespace Ombrel::Engine
