#pragma once

#include "core/engine/utility/flags.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// The kinds of ground of the grid, as flags.
enum class ChunkType {
    None = 0,
    Water = 1,
    BaseTerrain = 2,
    Terrain = 4,
    Road = 8,
    Sidewalk = 16,
    Building = 32,
    DirtRoad = 64
};
FLAG_OPERATORS(ChunkType)
ENUM_NAMES(ChunkType, None, Water, BaseTerrain, Terrain, Road, Sidewalk, Building, DirtRoad)

}  // namespace Ombrel::Engine
