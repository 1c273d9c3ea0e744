/*
 * Lays the cells first, then puts the sign on the footprint's middle and spans the tap area
 * between its four corners, in order around the edge.
 */
#include "units/engine/relocation/base_unit_basement_controller.h"

namespace Ombrel::Engine {

void BaseUnitBasementController::Build(Vec2Int size, Vec2 cellSize) {
    BuildGridController::Build(size, cellSize);
    const auto pointAt = [&](Vec2 shares) { return ToLocal(ToVec2(size) * shares, cellSize); };
    _sign->SetLocalPosition(pointAt({0.5f, 0.5f}));
    _touchArea->SetPaths({{pointAt({0, 0}), pointAt({0, 1}), pointAt({1, 1}), pointAt({1, 0})}});
}

}  // namespace Ombrel::Engine
