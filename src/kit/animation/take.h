#pragma once

#include "kit/animation/playhead.h"

namespace Ombrel::Kit {

/// How a skeleton is to play a clip.
struct TakeOptions {
    /// By default as the clip says.
    std::optional<bool> Loops = {};
    float Speed = 1;

    /// Seconds of the clip that are passed over.
    float From = 0;

    /// For a queued clip: it begins when the one before it has played for so long. At 0 it waits for the end of that
    /// one, or of its present round.
    float After = 0;

    /// Seconds in which the bones glide over from the clip before; by default the skeleton's own.
    std::optional<float> Blend = {};

    /// Higher tracks are laid over lower ones.
    int OnTrack = 0;
};

/// One playing of a clip by a skeleton. It can be kept and asked after it is over.
class Take {
public:
    Take(std::string clipName, ClipRef clip, const TakeOptions& options);

    /// At the end of the clip, and of each round of one that loops. Never after another take has replaced this one.
    Event<> Completed;

    const std::string& ClipName() const { return _clipName; }

    /// Of one round, whatever the speed is.
    float Seconds() const { return _playhead.GetClip().Seconds; }

    /// 0 holds the pose.
    float Speed() const { return _options.Speed; }

    /// It has reached its end at least once.
    bool HasCompleted() const { return _hasCompleted; }

    /// It has been replaced or cleared, or its skeleton is gone.
    bool IsDropped() const { return _isDropped; }

private:
    friend class Track;

    bool Loops() const { return _options.Loops.value_or(_playhead.GetClip().Loops) && Seconds() > 0; }
    bool IsFinished() const { return _hasCompleted && !Loops(); }

    std::string _clipName;
    TakeOptions _options;
    Playhead _playhead;
    float _played = 0;
    bool _hasCompleted = false;
    bool _isDropped = false;
};

using TakeRef = std::shared_ptr<Take>;

/// Waits until the take has completed or is dropped, and tells whether it has completed.
Task<bool> EndOf(TakeRef take);

}  // namespace Ombrel::Kit
