#pragma once

#include <deque>

#include "kit/animation/take.h"

namespace Ombrel::Kit {

class Pose;

/// A row of takes that a skeleton plays one after the other. The last stays, holding its end or looping.
class Track {
public:
    explicit Track(Pose& pose) : _pose(pose) {}
    Track(const Track&) = delete;
    ~Track() { DropAll(); }

    /// Null while the track is empty.
    TakeRef Present() const { return _takes.empty() ? nullptr : _takes.front(); }

    /// Whether time can still change anything.
    bool IsBusy() const;

    void Replace(TakeRef take);
    void Append(TakeRef take);
    void DropAll();

    /// Cues and listeners run inside this call, and may change the track.
    void Advance(float seconds, const Component& player);
    void LayOnPose() const;

private:
    /// Plays the present take up to the next thing that happens to it. Gives the seconds that are left after that, or
    /// none when nothing more can happen in this frame.
    std::optional<float> PlayOn(float seconds, const Component& player);
    std::optional<float> TimeUntilNext() const;
    void GoToNext();
    void Soften(const Take& coming);

    Pose& _pose;
    std::deque<TakeRef> _takes;
};

}  // namespace Ombrel::Kit
