/*
 * Plays the front take of a queue and moves on to the next when its time comes. `Advance` hands
 * the frame's seconds to `PlayOn`, which uses them up to the next event and returns the rest for
 * another round. Callbacks may drop takes on the way, so `PlayOn` holds its own reference and
 * looks at the take's dropped flag afterwards.
 */
#include "kit/animation/track.h"

#include "kit/animation/pose.h"

namespace Ombrel::Kit {

bool Track::IsBusy() const { return _takes.size() > 1 || (!_takes.empty() && !_takes.front()->IsFinished()); }

void Track::Replace(TakeRef take) {
    // Before the drop, as `Soften` still needs the take that is going.
    Soften(*take);
    DropAll();
    _takes.push_back(std::move(take));
}

void Track::Append(TakeRef take) {
    // Behind another take, the softening waits for `GoToNext`.
    if (_takes.empty()) Soften(*take);
    _takes.push_back(std::move(take));
}

void Track::DropAll() {
    for (const TakeRef& take : _takes) take->_isDropped = true;
    _takes.clear();
}

void Track::Advance(float seconds, const Component& player) {
    std::optional<float> left = seconds;
    for (int round = 0; round < Playhead::MostRoundsInFrame && left && IsBusy() && player.IsRunning(); ++round)
        left = PlayOn(*left, player);
}

void Track::LayOnPose() const {
    if (const TakeRef take = Present()) _pose.Lay(take->_playhead.GetClip(), take->_playhead.Time());
}

std::optional<float> Track::PlayOn(float seconds, const Component& player) {
    const TakeRef take = Present();
    // A negative speed counts as standing still.
    const float speed = std::max(take->Speed(), 0.f);
    const std::optional<float> untilNext = TimeUntilNext();
    const bool wasFinished = take->IsFinished();

    // From here on, in seconds of the clip.
    float step = std::min(seconds * speed, untilNext.value_or(seconds * speed));
    const bool isNextDue = step == untilNext;
    const float beyondEnd = wasFinished ? 0 : take->_playhead.Advance(step);
    step -= beyondEnd;
    take->_played += step;
    // At speed 2, 0.1 seconds are 0.2 of the clip. If the next take is due after 0.05 of those,
    // 0.025 seconds are spent and 0.075 are left.
    const float left = speed > 0 ? std::max(seconds - step / speed, 0.f) : seconds;

    take->_playhead.CallCues(player);
    const bool isRoundOver = !wasFinished && take->_playhead.IsAtEnd() && !take->IsDropped();
    if (isRoundOver) {
        take->_hasCompleted = true;
        take->Completed.FireGuarded();
    }
    // The row has changed, so going on could remove a take that a callback has just put in front.
    if (take->IsDropped()) return std::nullopt;

    const bool isNextWaitingForEnd = _takes.size() > 1 && _takes[1]->_options.After <= 0;
    // If the clip ended before the due time, the step was cut short and the next take is not due
    // yet. With a clip of 1 second and `After` at 1.5, the first round stops at 1 and a later one
    // covers the other 0.5.
    if ((isNextDue && beyondEnd == 0) || (isRoundOver && isNextWaitingForEnd)) {
        GoToNext();
        return left;
    }
    if (!isRoundOver) return std::nullopt;
    if (take->Loops()) take->_playhead.Rewind();
    return left;
}

std::optional<float> Track::TimeUntilNext() const {
    if (_takes.size() < 2) return std::nullopt;
    const float after = _takes[1]->_options.After;
    // Without a positive `After`, the next take waits for the end of a round, which `PlayOn`
    // notices by itself.
    if (after <= 0 && !_takes[0]->IsFinished()) return std::nullopt;
    return std::max(after - _takes[0]->_played, 0.f);
}

void Track::GoToNext() {
    Soften(*_takes[1]);
    _takes.front()->_isDropped = true;
    _takes.pop_front();
}

void Track::Soften(const Take& coming) {
    const float blend = coming._options.Blend.value_or(0);
    if (const TakeRef going = Present()) _pose.Soften(going->_playhead.GetClip(), blend);
    _pose.Soften(coming._playhead.GetClip(), blend);
}

}  // namespace Ombrel::Kit
