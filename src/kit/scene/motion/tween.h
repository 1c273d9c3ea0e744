#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "kit/base/color.h"
#include "kit/base/geometry.h"
#include "kit/base/tasks/completion.h"
#include "kit/base/wiring/ref.h"
#include "kit/scene/motion/ease.h"

namespace Ombrel::Kit {

class Curve;
class TweenState;

enum class Looping { Restart, BackAndForth };

/// A value that changes over time, or a sequence of such. Describe it, then play it:
///
///     co_await Tween::Sequence()
///         .Then(MoveTo(icon, {0, 80}, 0.3f).Eased(Ease::OutBack))
///         .With(FadeTo(*_group, 1, 0.2f))
///         .Then(Tween::Wait(1))
///         .Play();
///
/// This is a handle: copies mean the same tween, dropping it stops nothing, and an empty one ignores `Kill`. A tween
/// ends silently when its target is gone, and runs on while that is only switched off. Start values are read when a
/// step begins. Of two tweens on one value, the later started wins. See object_tweens.h for the usual ones.
class Tween {
public:
    static constexpr int Endless = -1;

    /// Given the eased share of the way, from 0 to 1.
    using Step = std::function<void(float)>;

    Tween() = default;

    static Tween Over(Ref<Referable> target, float seconds, Step step);

    /// From what `read` gives when the tween begins. `T` is `float`, `Vec2` or `Color`.
    template <class T>
    static Tween To(Ref<Referable> target, std::function<T()> read, std::function<void(T)> write, T end,
                    float seconds) {
        return Prepared(std::move(target), seconds, [=](float& distance) -> Step {
            const T start = read();
            if constexpr (std::same_as<T, float>) distance = std::abs(end - start);
            if constexpr (std::same_as<T, Vec2>) distance = (end - start).Length();
            return [=](float share) { write(share == 1 ? end : Lerp(start, end, share)); };
        });
    }

    /// `prepare` is called when the tween begins: it gives the step, and tells how long the way is if it knows.
    static Tween Prepared(Ref<Referable> target, float seconds, std::function<Step(float& distance)> prepare);

    /// Linear unless eased, and ends when the target of any of its steps is gone.
    static Tween Sequence();
    static Tween Wait(float seconds);
    static Tween Call(Ref<Referable> owner, std::function<void()> call);

    // ---- Describing it, before `Play`

    /// Adds a step to a sequence: after all others, or beside the one added last. Describe the step fully first.
    Tween Then(Tween step) const;
    Tween With(Tween step) const;

    Tween Eased(Ease ease) const;
    /// The curve is stretched over the duration, whatever the time of its last key is.
    Tween Eased(const Curve& curve) const;
    Tween After(float delaySeconds) const;
    /// Two loops back and forth are there and back once. 0 counts as 1.
    Tween Loops(int count, Looping looping = Looping::Restart) const;
    /// The duration follows from the length of the way. Not for the steps of a sequence.
    Tween AtSpeed(float unitsPerSecond) const;
    Tween InRealTime() const;
    /// When it begins, one of the same name that still plays on the same target is rewound.
    Tween Replacing(std::string_view name) const;
    /// It also ends with this object: for callbacks that use something other than the target.
    Tween BoundTo(Ref<Referable> owner) const;

    Tween OnStart(std::function<void()> call) const;
    Tween OnStep(std::function<void()> call) const;
    Tween OnLoop(std::function<void()> call) const;
    Tween OnComplete(std::function<void()> call) const;

    /// The first step comes in the next frame, also for a duration of 0.
    Tween Play() const;

    // ---- While it plays

    bool IsPlaying() const;
    /// Of one loop; for a tween at a speed, known once it has begun.
    float Seconds() const;
    /// The share of the present loop's time that has gone.
    float Progress() const;

    void SetPaused(bool isPaused) const;
    /// Stops it where it is; `OnComplete` is not called.
    void Kill() const;
    /// Jumps to the end and calls `OnComplete`. An endless tween finishes its present loop.
    void Complete() const;
    /// Kills it and sets the start values again.
    void Rewind() const;

    /// Goes on when the tween ends in any way, and tells whether it got to its end.
    auto operator co_await() const { return Ending().operator co_await(); }

private:
    explicit Tween(std::shared_ptr<TweenState> state) : _state(std::move(state)) {}

    TweenState& State() const;
    Completion<bool> Ending() const;

    std::shared_ptr<TweenState> _state;
};

}  // namespace Ombrel::Kit
