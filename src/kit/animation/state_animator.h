#pragma once

#include "kit/animation/playhead.h"
#include "kit/animation/pose.h"
#include "kit/animation/state_chart.h"

namespace Ombrel::Kit {

/// Plays the clip of one state at a time. Code sets parameters and triggers by name; the template's chart says to
/// which states they lead, and the animator goes there in its next turn.
///
/// Switched off, it forgets: the objects go back to their rest, and state, parameters and triggers to how they began.
/// Until it is on again it ignores all but `SetSpeed` and `ReplaceClips`, so its owner tells it again in `OnEnable`.
/// An unknown name is logged as a warning. With nothing to move, an animator costs nothing.
class StateAnimator : public Component {
public:
    void SetNumber(std::string_view parameter, float number);
    void SetFlag(std::string_view parameter, bool isSet) { SetNumber(parameter, isSet ? 1 : 0); }
    float Number(std::string_view parameter) const;
    bool Flag(std::string_view parameter) const { return Number(parameter) != 0; }

    /// Stays set until an exit uses it. Setting it twice is the same as once.
    void Trigger(const std::string& trigger);

    /// Jumps to a state at once, also to the one that it is in. The cues before `share` of the clip are passed over.
    void PlayFrom(const std::string& state, float share);
    void PlayState(const std::string& state) { PlayFrom(state, 0); }

    /// Empty while switched off.
    const std::string& State() const { return _state; }

    /// At 0 the clip stands still, but exits that do not wait for its end are still taken.
    float Speed() const { return _speed; }
    void SetSpeed(float speed);

    /// Each takes the place of the chart's clip with the same name, also of the one that plays. Those without a
    /// namesake, and missing ones, are passed over.
    void ReplaceClips(const ClipsByName& clips);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Wake();
    void Advance(float seconds);
    void RunClips(float seconds);
    bool TakeOpenExit(bool isAtEnd);
    bool IsOpen(const ChartExit& exit, bool isAtEnd) const;
    bool UsesTrigger(const ChartExit& exit) const;
    void Enter(const std::string& state, float share, float blend);
    float ClipSpeed() const;
    void ShowPose(float seconds);
    bool Knows(std::string_view kind, std::string_view name, bool isKnown) const;

    StateChart _chart;
    float _speed = 1;

    std::string _state;
    OrderedMap<std::string, float> _values;  // of the parameters and triggers that code has set
    Playhead _playhead;
    Pose _pose;
    Subscription _frame;
    int _entries = 0;  // tells whether the state has been left or begun anew meanwhile

    RECORD_FRIEND(StateAnimator);
};
RECORD(StateAnimator, _chart, _speed)

}  // namespace Ombrel::Kit
