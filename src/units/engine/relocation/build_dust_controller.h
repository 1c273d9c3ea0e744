#pragma once

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "units/engine/pooled_unit_component.h"

namespace Ombrel::Engine {

class UnitComponentsPool;

/// Dust that puffs out from all sides of a footprint, as a unit lands.
class BuildDustController : public PooledUnitComponent {
public:
    /// Shows the dust, and goes back to its pool by itself.
    void Build(Vec2Int size, Vec2 cellSize);
    void Release() override;

private:
    Task<> ReturnLaterAsync();

    /// Switched off. Unturned, it blows to the lower left.
    Ref<SceneObject> _dustTemplate;
    std::vector<Ref<SceneObject>> _dusts;
    Inject<UnitComponentsPool> _pool;

    RECORD_FRIEND(BuildDustController);
};
RECORD(BuildDustController, _dustTemplate)

}  // namespace Ombrel::Engine
