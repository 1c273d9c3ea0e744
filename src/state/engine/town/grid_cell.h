#pragma once

#include <optional>

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

struct GridCell {
    /// The tiles of the ground and of what is built on it, in the location's palette. 0 is water, and nothing.
    std::uint8_t TerrainId = 0;
    std::uint8_t UrbanId = 0;
    /// The number of its named zone; 21 bits with a sign.
    int ZoneId = 0;
    bool IsWalkable = false;
    /// A game zone with a locked cell cannot be opened.
    bool IsLocked = false;
    /// The instance ids of the units that stand on it. Never stored.
    std::vector<int> Units = {};

    bool IsFree() const { return Units.empty(); }

    /// An id that is allocated twice must be released twice.
    void AllocateByUnit(int instanceId) { Units.push_back(instanceId); }
    void ReleaseByUnit(int instanceId);

    bool HasTilesOf(const GridCell& other) const { return TerrainId == other.TerrainId && UrbanId == other.UrbanId; }

    /// Copies the two tiles, which are all that a player can change.
    void ApplyGridTo(GridCell& target) const {
        target.TerrainId = TerrainId;
        target.UrbanId = UrbanId;
    }

    // The two numbers in which a cell is stored.
    int SerializeTerrain() const { return TerrainId << 8 | int{IsWalkable}; }
    int SerializeUrban() const { return ZoneId << 11 | UrbanId << 1 | int{IsLocked}; }
    void DeserializeTerrain(int packed);
    void DeserializeUrban(int packed);

    bool operator==(const GridCell&) const = default;
};

/// A place of a grid, which need not have a cell. It is stored as [terrain, urban], or as [] without a cell.
struct GridElement {
    std::optional<GridCell> Cell;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

}  // namespace Ombrel::Engine
