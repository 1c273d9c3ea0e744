/*
 * Brings a figure in with an entry clip, keeps it moving through its idle clips in a loop, and
 * takes it out with an exit clip. `Show` and `Hide` each clear `_playing` before they start their
 * own coroutine, so that only one of them drives the skeleton. Without an exit clip, `Hide` falls
 * back on `Leave`, which drops shadow and figure at once.
 */
#include "features/event_windows/game/renovation/step_character.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float BlendSeconds = 0.2f;
constexpr float FadeSeconds = 0.4f;

}  // namespace

COMPONENT(StepCharacter)

void StepCharacter::Show() {
    _animation->Object().SetActive(true);
    _playing.Clear();
    _playing.Start(ShowAsync());
}

Task<> StepCharacter::ShowAsync() {
    FadeShadow(1);
    if (!showAnimationName.empty()) {
        _animation->Play(showAnimationName, {.Loops = false, .Blend = 0});
        co_await Delay(_animation->SecondsOf(showAnimationName).value_or(0));
    }
    while (!idleAnimationNames.empty()) {
        float seconds = 0;
        for (const std::string& clip : idleAnimationNames) {
            const TakeOptions once{.Loops = false, .Blend = BlendSeconds};
            seconds == 0 ? _animation->Play(clip, once) : _animation->Queue(clip, once);
            // Each clip counts without the 0.2 s in which it blends into the next, but for at
            // least 0.2 s: clips of 1.0 and 0.3 s give 0.8 + 0.2 = 1.0 s. The floor also keeps
            // `seconds` above 0, so that later clips are queued rather than played over the first,
            // and a missing clip cannot make the outer loop spin without a pause.
            seconds += std::max(_animation->SecondsOf(clip).value_or(0) - BlendSeconds, BlendSeconds);
        }
        co_await Delay(seconds);
    }
}

void StepCharacter::Hide() {
    _playing.Clear();
    if (hideAnimationName.empty()) return Leave();
    _playing.Start(HideAsync());
}

Task<> StepCharacter::HideAsync() {
    FadeShadow(0);
    _animation->Play(hideAnimationName, {.Loops = false, .Blend = BlendSeconds});
    co_await Delay(_animation->SecondsOf(hideAnimationName).value_or(0));
    _animation->Object().SetActive(false);
}

void StepCharacter::Leave() {
    _playing.Clear();
    _fade.Kill();
    if (shadow) shadow->SetAlpha(0);
    if (_animation) _animation->Object().SetActive(false);
}

void StepCharacter::FadeShadow(float alpha) {
    _fade.Kill();
    if (shadow) _fade = FadeTo(*shadow, alpha, FadeSeconds).Play();
}

}  // namespace Ombrel::Tuppet
