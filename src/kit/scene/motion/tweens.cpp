/*
 * Owns the playing tweens and moves them on in their phase of the frame. Callbacks may add tweens
 * during a loop and so relocate the list, which is why the loops go by index up to a count taken
 * beforehand. Tweens that are over stay in the list until the end of `Advance`, so killing or
 * rewinding one from a callback shifts no index.
 */
#include "kit/scene/motion/tweens.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/scene/motion/tween_state.h"

namespace Ombrel::Kit {

Tweens::Tweens() : _frame(FrameLoop::Current().On(Phase::Tweens, [this] { Advance(); })) {}

Tweens::~Tweens() {
    // Clears the callbacks, which could otherwise keep their own tweens alive, without setting
    // `Ending`.
    for (const auto& tween : _playing) tween->Forget();
}

void Tweens::Add(std::shared_ptr<TweenState> tween) { _playing.push_back(std::move(tween)); }

void Tweens::KillAllOf(const Referable& target) {
    for (std::size_t index = 0, count = _playing.size(); index < count; ++index) {
        TweenState& tween = *_playing[index];
        if (std::ranges::any_of(tween.Targets, [&](const Ref<Referable>& its) { return its == &target; })) tween.Kill();
    }
}

void Tweens::RewindOthersLike(const TweenState& begun) {
    for (std::size_t index = 0, count = _playing.size(); index < count; ++index) {
        TweenState& tween = *_playing[index];
        // `begun` may itself be in the list. The target lists must match as a whole, including
        // objects added by `BoundTo`.
        if (&tween != &begun && tween.Name == begun.Name && tween.Targets == begun.Targets) tween.Rewind();
    }
}

void Tweens::Advance() {
    // Those that a callback starts wait for the next frame, so a chain of instant tweens cannot run away.
    const FrameLoop& loop = FrameLoop::Current();
    for (std::size_t index = 0, count = _playing.size(); index < count; ++index) {
        // This reference survives growth of the list, because the list holds pointers to the
        // states.
        TweenState& tween = *_playing[index];
        tween.Advance(tween.UsesRealTime ? loop.RealDeltaTime() : loop.DeltaTime());
    }
    std::erase_if(_playing, [](const auto& tween) { return tween->IsOver(); });
}

}  // namespace Ombrel::Kit
