/*
 * Moves through a clip's time: Advance changes the time alone, and CallCues or SkipCues must
 * follow to deal with the cues passed.
 */
#include "kit/animation/playhead.h"

namespace Ombrel::Kit {

// A cue exactly at the starting time is still to come.
Playhead::Playhead(ClipRef clip, float time)
    : _clip(clip ? std::move(clip) : std::make_shared<Clip>()),
      _time(std::clamp(time, 0.f, _clip->Seconds)),
      _nextCue(_time > 0 ? std::ranges::lower_bound(_clip->Cues, _time, {}, &Cue::Time) - _clip->Cues.begin() : 0) {}

float Playhead::Advance(float seconds) {
    const float wanted = _time + std::max(seconds, 0.f);
    _time = std::min(wanted, _clip->Seconds);
    // At 1.5 of 2 seconds, advancing by 0.8 returns the 0.3 left over.
    return wanted - _time;
}

void Playhead::CallCues(const Component& player) {
    const std::size_t first = _nextCue;
    SkipCues();
    if (_nextCue == first) return;
    // A cue may replace this playhead or destroy the player, so the loop uses only locals.
    const ClipRef clip = _clip;
    const Ref<const Component> caller(&player);
    for (const Cue& cue : std::span(clip->Cues).subspan(first, _nextCue - first)) {
        if (caller) Guarded("A cue failed", [&] { cue.Call.Invoke(caller->Object()); });
    }
}

void Playhead::SkipCues() {
    _nextCue = std::ranges::upper_bound(_clip->Cues, _time, {}, &Cue::Time) - _clip->Cues.begin();
}

}  // namespace Ombrel::Kit
