#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Kit {

/// How a movement gathers and loses speed. Each shape comes as in, out and in-out, in this order.
enum class Ease {
    Linear,
    // clang-format off
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuint, OutQuint, InOutQuint,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
    // clang-format on
};
ENUM_NAMES(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuint,
           OutQuint, InOutQuint, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic,
           InOutElastic, InBounce, OutBounce, InOutBounce)

/// Wherever no ease is named.
inline constexpr Ease DefaultEase = Ease::OutQuad;

/// The share of the way at a share of the time: exactly 0 and 1 at the ends. Back and elastic overshoot in between.
float Evaluate(Ease ease, float time);

}  // namespace Ombrel::Kit
