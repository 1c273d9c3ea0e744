/*
 * Runs a state chart: each turn takes an open exit, moves the present state's clip on, and puts
 * its pose on the objects. Parameters and triggers are only stored when set, and weighed in the
 * next turn. Entering a state and switching off both raise `_entries`, by which a turn notices
 * that a cue or hook has changed the state under it. Turns end when nothing moves by itself, and
 * `Wake` resumes them.
 */
#include "kit/animation/state_animator.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(StateAnimator, Trigger, PlayState)

void StateAnimator::SetNumber(std::string_view parameter, float number) {
    if (!IsRunningOrAboutTo() || !Knows("parameter", parameter, _chart.Parameters.Contains(parameter))) return;
    _values.Set(parameter, number);
    Wake();
}

float StateAnimator::Number(std::string_view parameter) const {
    return _values.GetOr(parameter, _chart.Parameters.GetOr(parameter));
}

void StateAnimator::Trigger(const std::string& trigger) {
    if (!IsRunningOrAboutTo() || !Knows("trigger", trigger, _chart.IsTrigger(trigger))) return;
    _values.Set(trigger, 1);
    Wake();
}

void StateAnimator::PlayFrom(const std::string& state, float share) {
    if (!IsRunningOrAboutTo() || !Knows("state", state, _chart.States.Contains(state))) return;
    Enter(state, share, 0);
    ShowPose(0);
}

void StateAnimator::SetSpeed(float speed) {
    _speed = speed;
    Wake();
}

void StateAnimator::ReplaceClips(const ClipsByName& clips) {
    for (auto& [name, clip] : _chart.Clips) {
        if (ClipRef replacement = clips.GetOr(name)) clip = std::move(replacement);
    }
    const ClipRef present = _state.empty() ? nullptr : _chart.ClipOf(_state);
    if (!present || present.get() == &_playhead.GetClip()) return;
    // Half a second into a clip of 2 seconds is a share of 0.25, which is 1 second into a
    // replacement of 4. At time 0 nothing is divided, as the clip may have no length.
    const bool hasBegun = _playhead.Time() > 0;
    PlayFrom(_state, hasBegun ? _playhead.Time() / _playhead.GetClip().Seconds : 0);
    // Cues before the new time count as passed already; this also passes one that lies exactly on
    // it.
    if (hasBegun) _playhead.SkipCues();
}

void StateAnimator::OnEnable() {
    if (_state.empty() && !_chart.States.empty()) PlayState(_chart.States.begin()->first);
    Wake();
}

void StateAnimator::OnDisable() {
    // A cue may switch the animator off; the raised count then stops `RunClips` from going on with
    // the cleared state.
    ++_entries;
    _frame.Reset();
    _state.clear();
    _values.Clear();
    _playhead = Playhead();
    _pose.Rest();
}

void StateAnimator::Wake() {
    if (_frame || !IsRunning() || _state.empty()) return;
    FrameLoop& loop = FrameLoop::Current();
    _frame = loop.On(Phase::Animators, [this, &loop] { Advance(loop.DeltaTime()); });
}

void StateAnimator::Advance(float seconds) {
    const int entries = _entries;
    TakeOpenExit(false);
    RunClips(seconds);
    ShowPose(seconds);

    // A state that has just begun gets another turn, as one of its exits may be open already.
    if (_entries != entries || _pose.IsGliding()) return;
    // From here only a set value, a new speed or a new state can change anything, and each of them
    // calls `Wake`.
    if (_playhead.IsAtEnd() || ClipSpeed() <= 0) _frame.Reset();
}

void StateAnimator::RunClips(float seconds) {
    for (int round = 0; round < Playhead::MostRoundsInFrame; ++round) {
        const int entries = _entries;
        const float speed = ClipSpeed();
        const float leftOver = _playhead.Advance(seconds * speed);
        // Turned back into real seconds, as the next state may have another speed: 0.5 seconds at
        // speed 2, with 0.4 of the clip to go, leave 0.6 of clip time, which is 0.3.
        seconds = leftOver > 0 ? leftOver / speed : 0;
        _playhead.CallCues(*this);
        if (_entries != entries || !_playhead.IsAtEnd()) return;

        if (TakeOpenExit(true)) continue;
        // A looping clip without length would be at its end again after each rewind and use up all
        // rounds.
        if (!_playhead.GetClip().Loops || _playhead.GetClip().Seconds == 0) return;
        _playhead.Rewind();
    }
}

bool StateAnimator::TakeOpenExit(bool isAtEnd) {
    const auto take = [&](const ChartExit& exit) {
        for (const ChartCondition& condition : exit.When) {
            // Only the triggers of the exit that is taken are used up; others stay set.
            if (_chart.IsTrigger(condition.Parameter)) _values.Remove(condition.Parameter);
        }
        Enter(exit.To, 0, exit.Blend);
        return true;
    };
    for (const ChartExit& exit : _chart.Exits) {
        // Without a trigger to use up, an exit to the present state could stay open and restart it
        // each turn.
        if (IsOpen(exit, isAtEnd) && (exit.To != _state || UsesTrigger(exit))) return take(exit);
    }
    for (const ChartExit& exit : _chart.States.At(_state).Exits) {
        if (IsOpen(exit, isAtEnd)) return take(exit);
    }
    return false;
}

bool StateAnimator::IsOpen(const ChartExit& exit, bool isAtEnd) const {
    if (!isAtEnd && (exit.AtEnd || exit.When.empty())) return false;
    const auto holds = [this](const ChartCondition& asked) { return asked.HoldsFor(Number(asked.Parameter)); };
    // `all_of` also holds for no conditions, which opens such an exit at the clip's end. The test
    // of the target keeps `Enter` away from states that the chart lacks.
    return std::ranges::all_of(exit.When, holds) && _chart.States.Contains(exit.To);
}

bool StateAnimator::UsesTrigger(const ChartExit& exit) const {
    return std::ranges::any_of(exit.When, [this](const auto& asked) { return _chart.IsTrigger(asked.Parameter); });
}

void StateAnimator::Enter(const std::string& state, float share, float blend) {
    ++_entries;
    _state = state;
    const ClipRef clip = _chart.ClipOf(_state);
    // Has to come before the playhead changes, so that objects which only the old clip moves glide
    // back to their rest.
    _pose.Soften(_playhead.GetClip(), blend);
    _playhead = Playhead(clip, clip ? clip->Seconds * share : 0);
    _pose.Soften(_playhead.GetClip(), blend);
    Wake();
}

float StateAnimator::ClipSpeed() const {
    const ChartState* state = _chart.States.Find(_state);
    return state && !state->SpeedBy.empty() ? _speed * Number(state->SpeedBy) : _speed;
}

void StateAnimator::ShowPose(float seconds) {
    _pose.Lay(_playhead.GetClip(), _playhead.Time());
    _pose.Show(seconds);
}

bool StateAnimator::Knows(std::string_view kind, std::string_view name, bool isKnown) const {
    if (!isKnown) Log::Warning("The animator of \"{0}\" has no {1} \"{2}\"", Object().Name(), kind, name);
    return isKnown;
}

}  // namespace Ombrel::Kit
