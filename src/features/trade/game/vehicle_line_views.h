// What a line of the depot's window and one of the port's show alike.
#pragma once

#include "kit/canvas/label.h"
#include "kit/scene/motion/object_tweens.h"

namespace Ombrel::Tuppet {

/// From below to the height `y`: the further and the longer, the higher `order` is.
inline Tween SlideLineIn(SceneObject& line, float y, int order) {
    const auto rank = static_cast<float>(order);
    line.SetLocalPosition({line.LocalPosition().X, y - 100 - 25 * rank});
    return MoveYTo(line, y, 0.2f + 0.15f * rank).Eased(Ease::OutCubic).Play();
}

/// As "02h 05m", and in the last hour as "00m 45s".
inline void ShowTripTime(Label& label, int secondsLeft) {
    const auto twoDigits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
    const int hours = secondsLeft / 3600, minutes = secondsLeft / 60 % 60;
    if (hours < 1)
        label.SetTextKey("delivery:minutes_left", {twoDigits(minutes), twoDigits(secondsLeft % 60)});
    else
        label.SetTextKey("delivery:hours_left", {twoDigits(hours), twoDigits(minutes)});
}

}  // namespace Ombrel::Tuppet
