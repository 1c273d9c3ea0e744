/*
 * Places a puff on the outer edge of each border cell, once for every side of the footprint it
 * lies on, and returns itself to the pool after a delay.
 */
#include "units/engine/relocation/build_dust_controller.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {

COMPONENT(BuildDustController)

void BuildDustController::Build(Vec2Int size, Vec2 cellSize) {
    // Drops the puffs and the countdown of an earlier call, which would otherwise return this one
    // too early.
    Release();
    const auto puff = [&](int x, int y, Vec2 side, float degrees) {
        // With cells of 2 by 1, the middle of cell (1, 0) is (1, 1), and a quarter cell towards
        // {1, -1} gives (1.5, 0.75), halfway along its lower right edge.
        const Vec2 middle = ToVec2({x - y, x + y + 1}) * cellSize / 2;
        SceneObject& dust = CopyOf(*_dustTemplate, Object(), false);
        dust.SetLocalPosition(middle + side * cellSize / 4);
        dust.SetLocalRotation(degrees);
        dust.SetActive(true);
        _dusts.emplace_back(dust);
    };
    for (int x = 0; x < size.X; ++x) puff(x, 0, {1, -1}, 90);
    for (int x = 0; x < size.X; ++x) puff(x, size.Y - 1, {-1, 1}, -90);
    for (int y = 0; y < size.Y; ++y) puff(0, y, {-1, -1}, 0);
    for (int y = 0; y < size.Y; ++y) puff(size.X - 1, y, {1, 1}, 180);
    Tasks().Start(ReturnLaterAsync());
}

Task<> BuildDustController::ReturnLaterAsync() {
    co_await Delay(10);
    _pool->Return(*this);
}

void BuildDustController::Release() {
    Tasks().Clear();
    for (const auto& dust : std::exchange(_dusts, {})) dust->Destroy();
}

}  // namespace Ombrel::Engine
