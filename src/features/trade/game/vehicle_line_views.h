// What a line of the depot's window and one of the port's show alike.
#pragma once

#include "kit/scene/motion/object_tweens.h"

namespace Ombrel::Tuppet {

/// From below to the height `y`: the further and the longer, the higher `order` is.
inline Tween SlideLineIn(SceneObject& line, float y, int order) {
    const auto rank = static_cast<float>(order);
    line.SetLocalPosition({line.LocalPosition().X, y - 100 - 25 * rank});
    return MoveYTo(line, y, 0.2f + 0.15f * rank).Eased(Ease::OutCubic).Play();
}

}  // namespace Ombrel::Tuppet
