#pragma once

#include <optional>

#include "kit/base/function_ref.h"
#include "kit/base/geometry.h"

namespace Ombrel::Engine {

/// Exact for all cells of a grid, and still in order for a saved position far outside it.
double SquaredDistance(Vec2Int a, Vec2Int b);

/// Of the cells from `min` up to but without `end` that fit, the one nearest to `target`; of equally near ones that
/// with the lowest x, then y. Only those nearer than the root of `squaredLimit` count. It works outwards from the
/// target, so a near answer is found without looking at the rest.
std::optional<Vec2Int> FindNearestCell(Vec2Int target, Vec2Int min, Vec2Int end, FunctionRef<bool(Vec2Int)> fits,
                                       double squaredLimit = std::numeric_limits<double>::infinity());

}  // namespace Ombrel::Engine
