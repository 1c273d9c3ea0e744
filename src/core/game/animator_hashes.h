/*
 * Holds the text by which code addresses animator parameters and states, so a constant can be
 * renamed freely, but its string has to match the animator exactly.
 */
#pragma once

namespace Ombrel::Tuppet {

/// The parameters and states of the animators on the map.
struct AnimatorHashes {
    static constexpr auto Speed = "Speed";
    static constexpr auto Idle = "Idle";
    static constexpr auto Idle1 = "Idle_1";
    static constexpr auto Idle2 = "Idle_2";
    static constexpr auto IdleEntry = "IdleEntry";
    static constexpr auto IdleOnce = "IdleOnce";
    static constexpr auto SleepEntry = "SleepEntry";
    static constexpr auto WorkEntry = "WorkEntry";
    static constexpr auto WorkOnce = "WorkOnce";
    static constexpr auto Stop = "Stop";
    static constexpr auto DirectionX = "DirectionX";
    static constexpr auto DirectionY = "DirectionY";
    // The text is spelled differently from the constant, with an underscore and a small letter.
    static constexpr auto RotateFront = "Rotate_front";
    static constexpr auto RotateBack = "Rotate_back";
    // One capital in the text: "Fadein", not "FadeIn".
    static constexpr auto FadeIn = "Fadein";
    static constexpr auto FadeOut = "Fadeout";
};

}  // namespace Ombrel::Tuppet
