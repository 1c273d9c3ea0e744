/*
 * Gives access to a shared `TweenState`: the describing methods write into it and return a handle
 * of the same tween, so calls can be chained. `Play` passes the state to `Tweens`, which moves it
 * on each frame and keeps it alive without the handle. Describing or playing an empty handle
 * throws, whereas pausing, killing, completing and rewinding it do nothing.
 */
#include "kit/scene/motion/tween.h"

#include "kit/base/wiring/inject.h"
#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/tween_state.h"
#include "kit/scene/motion/tweens.h"

namespace Ombrel::Kit {

Tween Tween::Over(Ref<Referable> target, float seconds, Step step) {
    // The distance stays 0 here, so `AtSpeed` would leave such a tween without duration.
    return Prepared(std::move(target), seconds, [step = std::move(step)](float&) { return step; });
}

Tween Tween::Prepared(Ref<Referable> target, float seconds, std::function<Step(float& distance)> prepare) {
    const Tween tween = Wait(seconds);
    tween.State().Prepare = std::move(prepare);
    // The default ease is set before the caller gets the handle, so a later `Eased` replaces it.
    return tween.BoundTo(std::move(target)).Eased(DefaultEase);
}

Tween Tween::Sequence() { return Tween(std::make_shared<TweenState>()); }

Tween Tween::Wait(float seconds) {
    const Tween tween = Sequence();
    // Written so that not only negative numbers but also NaN become 0.
    tween.State().Seconds = seconds > 0 ? seconds : 0;
    return tween;
}

Tween Tween::Call(Ref<Referable> owner, std::function<void()> call) {
    // A wait of no length whose completion is the call. If the owner is gone by then, the call is
    // left out.
    return Wait(0).BoundTo(std::move(owner)).OnComplete(std::move(call));
}

Tween Tween::Then(Tween step) const {
    // The step is shared, not copied, but its duration, delay and targets are taken over now.
    // Changing those afterwards would not move the steps that follow.
    State().AddStep(step.State().shared_from_this(), false);
    return *this;
}

Tween Tween::With(Tween step) const {
    State().AddStep(step.State().shared_from_this(), true);
    return *this;
}

Tween Tween::Eased(Ease ease) const {
    State().Easing = [ease](float time) { return Evaluate(ease, time); };
    return *this;
}

Tween Tween::Eased(const Curve& curve) const {
    // Holds its own copy of the curve. With a last key at 2, half the time reads the curve at 1.
    State().Easing = [curve](float time) { return curve.Evaluate(time * curve.EndTime()); };
    return *this;
}

Tween Tween::After(float delaySeconds) const {
    State().Delay = delaySeconds > 0 ? delaySeconds : 0;
    return *this;
}

Tween Tween::Loops(int count, Looping looping) const {
    State().Loops = count < 0 ? Endless : std::max(count, 1);
    State().Repetition = looping;
    return *this;
}

Tween Tween::AtSpeed(float unitsPerSecond) const {
    State().Speed = unitsPerSecond;
    return *this;
}

Tween Tween::InRealTime() const {
    State().UsesRealTime = true;
    return *this;
}

Tween Tween::Replacing(std::string_view name) const {
    State().Name = name;
    return *this;
}

Tween Tween::BoundTo(Ref<Referable> owner) const {
    // Adds to the targets instead of replacing them; the loss of any one ends the tween.
    State().Targets.push_back(std::move(owner));
    return *this;
}

Tween Tween::OnStart(std::function<void()> call) const {
    // An empty function would throw when called, so it is not registered.
    if (call) State().Started.On(std::move(call)).Detach();
    return *this;
}

Tween Tween::OnStep(std::function<void()> call) const {
    if (call) State().Stepped.On(std::move(call)).Detach();
    return *this;
}

Tween Tween::OnLoop(std::function<void()> call) const {
    if (call) State().Looped.On(std::move(call)).Detach();
    return *this;
}

Tween Tween::OnComplete(std::function<void()> call) const {
    if (call) State().Completed.On(std::move(call)).Detach();
    return *this;
}

Tween Tween::Play() const {
    // The flag is in the shared state, so playing a copy of the handle counts as a second time.
    if (std::exchange(State().WasPlayed, true)) throw std::logic_error("A tween is played once");
    Inject<Tweens>()->Add(_state);
    return *this;
}

bool Tween::IsPlaying() const { return _state && _state->WasPlayed && !_state->IsOver(); }
// Unlike `IsPlaying`, this and `Progress` throw on an empty handle.
float Tween::Seconds() const { return State().Seconds; }
float Tween::Progress() const { return State().Progress(); }

void Tween::SetPaused(bool isPaused) const {
    if (_state) _state->IsPaused = isPaused;
}

void Tween::Kill() const {
    if (_state) _state->Kill();
}

void Tween::Complete() const {
    if (_state) _state->Complete();
}

void Tween::Rewind() const {
    if (_state) _state->Rewind();
}

TweenState& Tween::State() const {
    if (!_state) throw std::logic_error("This handle holds no tween");
    return *_state;
}

Completion<bool> Tween::Ending() const {
    if (!_state) {
        // An empty handle counts as already ended without reaching its end, so awaiting it does
        // not hang.
        Completion<bool> nothing;
        nothing.Set(false);
        return nothing;
    }
    // Nothing moves a tween on before `Play`, so waiting for it could last for ever.
    if (!State().WasPlayed) throw std::logic_error("A tween that is never played never ends");
    return _state->Ending;
}

}  // namespace Ombrel::Kit
