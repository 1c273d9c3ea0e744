/*
 * Runs one endless tween from the start, whose share sets the width: full at 0, half at 0.5, none
 * at 1, and then back again.
 */
#include "map/engine/camera/animate_outliner.h"

#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Engine {

COMPONENT(AnimateOutliner)

void AnimateOutliner::OnStart() {
    const auto narrow = [this](float share) { SetOutlineOfSprites(Object(), _color, _width * (1 - share)); };
    Tween::Over(*this, duration, narrow).Eased(Ease::InOutSine).Loops(Tween::Endless, Looping::BackAndForth).Play();
}

}  // namespace Ombrel::Engine
