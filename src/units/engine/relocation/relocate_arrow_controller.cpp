/*
 * Empties the picture at once, then fills it over `_animationTime` seconds and hands back the
 * playing tween.
 */
#include "units/engine/relocation/relocate_arrow_controller.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(RelocateArrowController)

Tween RelocateArrowController::Fill() {
    _filling->SetFill(0);
    return Tween::Over(*this, _animationTime, [this](float share) { _filling->SetFill(share); }).Play();
}

}  // namespace Ombrel::Engine
