/*
 * Finds palette entries by id through a table of pointers into `_terrainPalette`. `Index` builds
 * the table on creation and again after `CheckIds`; if the list were changed without it, the
 * pointers could dangle.
 */
#include "map/engine/tiles/runtime_tile_palette.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(RuntimeTilePalette)

const Tile* RuntimeTilePalette::GetTile(int id) const {
    const PaletteEntry* entry = Find(id);
    return entry ? &entry->Tile : nullptr;
}

ChunkType RuntimeTilePalette::GetChunkType(int id) const {
    const PaletteEntry* entry = Find(id);
    return entry ? entry->ChunkType : ChunkType::None;
}

int RuntimeTilePalette::GetId(const Tile* tile) const {
    // Compares addresses, so only a tile that came from this palette is found; null gives 0.
    const auto entry = std::ranges::find(_terrainPalette, tile, [](const PaletteEntry& held) { return &held.Tile; });
    return entry == _terrainPalette.end() ? 0 : entry->ID;
}

void RuntimeTilePalette::CheckIds() {
    for (PaletteEntry& entry : _terrainPalette) entry.ID = entry.Tile.Id;
    Index();
}

const PaletteEntry* RuntimeTilePalette::Find(int id) const {
    return id > 0 && id < std::ssize(_byId) ? _byId[id] : nullptr;
}

void RuntimeTilePalette::Index() {
    _byId = {};
    _baseLayerTile = nullptr;
    for (const PaletteEntry& entry : _terrainPalette) {
        // An entry with an id outside 1 to 255 gets no place in the table, but can still supply
        // the base tile.
        if (entry.ID > 0 && entry.ID < std::ssize(_byId) && !_byId[entry.ID]) _byId[entry.ID] = &entry;
        if (entry.ChunkType == ChunkType::BaseTerrain && !_baseLayerTile) _baseLayerTile = &entry.Tile;
    }
}

}  // namespace Ombrel::Engine
