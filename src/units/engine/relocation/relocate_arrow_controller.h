#pragma once

#include "kit/scene/motion/tween.h"
#include "kit/scene/world/sprite_view.h"
#include "units/engine/pooled_unit_component.h"

namespace Ombrel::Engine {

/// The arrow that fills while a unit is pressed, and so tells how long there is to go.
class RelocateArrowController : public PooledUnitComponent {
public:
    /// From empty to full. Await it.
    Tween Fill();

private:
    float _animationTime = 1.5f;
    Ref<SpriteView> _filling;

    RECORD_FRIEND(RelocateArrowController);
};
RECORD(RelocateArrowController, _animationTime, _filling)

}  // namespace Ombrel::Engine
