/*
 * Each frame moves the playhead on, shows the pose at its time and then calls the cues. `Play`
 * subscribes `Advance` to the frame loop, and `Stop` ends that subscription. Both change `_run`,
 * because a cue or listener may call them while `Advance` is still at work, and it must then leave
 * the new state alone.
 */
#include "kit/animation/timeline.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(Timeline, Play, Stop, Rewind)

void Timeline::PlayAll(SceneObject& object, std::string_view id) {
    for (Timeline* timeline : object.FindAllInChildren<Timeline>()) {
        if (timeline->_id == id) timeline->Play();
    }
}

void Timeline::Play() {
    if (!IsRunningOrAboutTo()) return;
    ++_run;
    _playhead = Playhead(_clip);
    FrameLoop& loop = FrameLoop::Current();
    _frame = loop.On(Phase::Animators, [this, &loop] { Advance(loop.DeltaTime() * _speed); });
    ShowPose();
}

void Timeline::Stop() {
    ++_run;
    _frame.Reset();
}

void Timeline::Rewind() {
    Stop();
    _pose.Rest();
}

void Timeline::OnEnable() {
    if (_playsWhenEnabled) Play();
}

void Timeline::Advance(float seconds) {
    const int run = _run;
    // Seconds beyond the end go into the next round, and the limit keeps a very short clip from
    // holding up the frame.
    for (int round = 0; round < Playhead::MostRoundsInFrame; ++round) {
        seconds = _playhead.Advance(seconds);
        ShowPose();
        _playhead.CallCues(*this);
        if (_run != run || !_playhead.IsAtEnd()) return;

        // Stopped before the event, so that a listener can play it again. This also changes
        // `_run`, so the check below returns.
        if (!_playhead.GetClip().Loops || Seconds() == 0) Stop();
        Completed.FireGuarded();
        if (_run != run) return;
        _playhead.Rewind();
    }
}

void Timeline::ShowPose() {
    _pose.Lay(_playhead.GetClip(), _playhead.Time());
    _pose.Show();
}

}  // namespace Ombrel::Kit
