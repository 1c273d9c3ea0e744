/*
 * Packs a cell's fields into two numbers for storage and takes them apart again.
 */
#include "state/engine/town/grid_cell.h"

namespace Ombrel::Engine {

void GridCell::ReleaseByUnit(int instanceId) {
    // Erases one entry only, and does nothing for an unknown id.
    if (const auto found = std::ranges::find(Units, instanceId); found != Units.end()) Units.erase(found);
}

void GridCell::DeserializeTerrain(int packed) {
    IsWalkable = packed & 1;
    TerrainId = static_cast<std::uint8_t>(packed >> 8);
}

void GridCell::DeserializeUrban(int packed) {
    // Bit 0 is the lock, bits 1 to 8 the tile, bits 11 and up the zone: 4107 gives locked, tile 5,
    // zone 2.
    IsLocked = packed & 1;
    UrbanId = static_cast<std::uint8_t>(packed >> 1);
    ZoneId = packed >> 11;
}

void GridElement::ReadFrom(Reader& from) {
    Cell.reset();
    if (!from.ExpectList() || from.Size() == 0) return;

    std::array<int, 2> packed{};
    // The session may already hold problems of other cells; only new ones leave this place without
    // a cell.
    const std::size_t problems = from.Session().Problems.size();
    Codec<decltype(packed)>::Read(from, packed);
    if (from.Session().Problems.size() > problems) return;

    Cell = GridCell();
    Cell->DeserializeTerrain(packed[0]);
    Cell->DeserializeUrban(packed[1]);
}

Value GridElement::ToValue() const {
    return Cell ? Value::List{Cell->SerializeTerrain(), Cell->SerializeUrban()} : Value::List();
}

}  // namespace Ombrel::Engine
