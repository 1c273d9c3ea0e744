#pragma once

#include "kit/animation/playhead.h"
#include "kit/animation/pose.h"

namespace Ombrel::Kit {

/// Plays one clip that a template has prepared: the opening of a window, the press of a card, the sails of a mill.
/// At the end the objects stay as the clip left them. Switching it off rewinds it.
///
///     "Timeline": { "_playsWhenEnabled": true, "_clip": { "loops": true, "moves": [...] } }
class Timeline : public Component {
public:
    /// At the end of the clip, and of each round of one that loops. Not after `Stop` or `Rewind`.
    Event<> Completed;

    /// Plays the timelines with this id on and below an object, each from its start.
    static void PlayAll(SceneObject& object, std::string_view id);

    const std::string& Id() const { return _id; }

    /// From the start, which shows at once. Does nothing while switched off.
    void Play();

    /// Leaves the objects where they are.
    void Stop();

    /// Stops, and puts the objects back to their rest.
    void Rewind();

    bool IsPlaying() const { return static_cast<bool>(_frame); }

    /// Of one round, whatever the speed is.
    float Seconds() const { return _clip ? _clip->Seconds : 0; }
    void SetSpeed(float speed) { _speed = speed; }

protected:
    void OnEnable() override;
    void OnDisable() override { Rewind(); }

private:
    void Advance(float seconds);
    void ShowPose();

    std::string _id;
    ClipRef _clip;
    float _speed = 1;
    bool _playsWhenEnabled = false;

    Playhead _playhead;
    Pose _pose;
    Subscription _frame;
    int _run = 0;  // tells whether a cue or a listener has stopped or restarted it

    RECORD_FRIEND(Timeline);
};
RECORD(Timeline, _id, _clip, _speed, _playsWhenEnabled)

}  // namespace Ombrel::Kit
