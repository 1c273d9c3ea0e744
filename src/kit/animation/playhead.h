#pragma once

#include "kit/animation/clip.h"

namespace Ombrel::Kit {

/// A place in a clip, which knows the cues that it has passed. A player moves it one round at a time, so that a long
/// frame skips no cue and no end.
class Playhead {
public:
    /// No frame runs through more rounds: it bounds clips without length that lead to each other.
    static constexpr int MostRoundsInFrame = 64;

    /// The cues before `time` count as passed.
    explicit Playhead(ClipRef clip = nullptr, float time = 0);

    const Clip& GetClip() const { return *_clip; }
    float Time() const { return _time; }
    bool IsAtEnd() const { return _time >= _clip->Seconds; }

    /// Goes on, but not beyond the end. Gives the seconds that are left over.
    float Advance(float seconds);

    /// Calls the cues that have come due, in their order, for as long as the player exists. They may do anything to
    /// the player, this playhead included. An error in one is logged.
    void CallCues(const Component& player);

    /// As `CallCues`, without calling them.
    void SkipCues();

    void Rewind() { *this = Playhead(_clip); }

private:
    ClipRef _clip;
    float _time;
    std::size_t _nextCue;
};

}  // namespace Ombrel::Kit
