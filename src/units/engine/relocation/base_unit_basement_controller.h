#pragma once

#include "kit/scene/world/tap_shape.h"
#include "units/engine/relocation/build_grid_controller.h"

namespace Ombrel::Engine {

struct BaseUnitPublicScheme;

/// The flat plate that stands for a hidden unit, with a sign in its middle. A tap on it reaches the unit.
class BaseUnitBasementController : public BuildGridController {
public:
    virtual void Initialize(const BaseUnitPublicScheme& /*unit*/) { Object().SetLocalPosition({}); }
    void Build(Vec2Int size, Vec2 cellSize) override;

private:
    Ref<SceneObject> _sign;
    Ref<TapPolygon> _touchArea;

    RECORD_FRIEND(BaseUnitBasementController);
};
RECORD_DERIVED(BaseUnitBasementController, BuildGridController, _sign, _touchArea)

}  // namespace Ombrel::Engine
