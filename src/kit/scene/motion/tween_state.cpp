/*
 * Shows a tween at any given time. `Advance` adds up frame time and `GoTo` passes it to `Seek`,
 * which works out loop and progress; `Show` then applies the eased share and seeks the steps in
 * the same way, down through nested sequences. Completing seeks past the end, and rewinding seeks
 * to before the beginning. The played tween goes along as `root`, so that a callback which kills
 * it also stops the steps. `_isOver` is set before `Ending`, so the result is given once.
 */
#include "kit/scene/motion/tween_state.h"

#include "kit/base/numbers.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/motion/tweens.h"

namespace Ombrel::Kit {
namespace {

/// A tween and a delay of the same length must end in the same frame, though both add up floats.
constexpr double TimeTolerance = 1e-6;

// Stays infinite when starts and delays are subtracted, so it lies past the end of nested steps
// too.
constexpr double PastTheEnd = std::numeric_limits<double>::infinity();

}  // namespace

void TweenState::AddStep(std::shared_ptr<TweenState> step, bool isBeside) {
    // An endless step has no total, and the duration of one at a speed is unknown until it begins.
    if (step->WasPlayed || step->Speed > 0 || step->Loops == Tween::Endless)
        throw std::logic_error("A step of a sequence has a fixed duration and is not played by itself");
    // With 1 s, 2 s beside it and then another step, the starts are 0, 0 and 2: a following step
    // waits for the longest one so far.
    const double start = isBeside && !_steps.empty() ? _steps.back().Start : Seconds;
    Seconds = std::max(Seconds, static_cast<float>(start + step->Delay + step->TotalSeconds()));
    Targets.insert(Targets.end(), step->Targets.begin(), step->Targets.end());
    _steps.push_back({start, std::move(step)});
}

void TweenState::Advance(float seconds) {
    // Comes before the pause, so that a paused tween also ends when its target is gone.
    if (!HasTargets()) return Kill();
    if (IsPaused) return;
    _elapsed += seconds;
    GoTo(_elapsed - Delay);
}

void TweenState::Complete() {
    // The callbacks on the way to the end may ask for it again.
    if (std::exchange(_isCompleting, true)) return;
    // In its third loop `_loop` is 2, so `Loops` becomes 3 and the present loop is the last.
    if (Loops == Tween::Endless) Loops = _loop + 1;
    GoTo(PastTheEnd);
}

void TweenState::GoTo(double time) {
    // A callback may drop the last other owner of this state while it is still in use here.
    const auto staysAlive = shared_from_this();
    if (_isOver) return;
    // A failure in a step or callback ends the tween as not completed.
    const bool wentWell = HasTargets() && Guarded("A tween failed", [&] { Seek(time, *this); });
    if (_isOver || (wentWell && !_isAtEnd)) return;

    // Over first, so that a callback can kill or replace this tween without harm.
    _isOver = true;
    // Asks again, because a callback during `Seek` may have destroyed a target.
    const bool isComplete = wentWell && HasTargets();
    if (isComplete) Completed.FireGuarded();
    Forget();
    Ending.Set(isComplete);
}

void TweenState::Rewind() {
    // Sets start values only where something has begun; untouched steps stay untouched.
    if (CanGoOn()) Seek(NotBegun, *this);
    Kill();
}

void TweenState::Kill() {
    const auto staysAlive = shared_from_this();
    if (std::exchange(_isOver, true)) return;
    Forget();
    Ending.Set(false);
}

void TweenState::Forget() {
    for (Event<>* event : {&Started, &Stepped, &Looped, &Completed}) event->Clear();
    for (const Member& member : _steps) member.Step->Forget();
}

bool TweenState::HasTargets() const {
    return std::ranges::all_of(Targets, [](const Ref<Referable>& target) { return static_cast<bool>(target); });
}

void TweenState::Begin() {
    _hasBegun = true;
    // Must precede `Prepare`, which reads the start value: the other tween has to put back its own
    // first.
    if (!Name.empty()) Inject<Tweens>()->RewindOthersLike(*this);
    float distance = 0;
    if (Prepare) _apply = Prepare(distance);
    // A way of 300 at a speed of 100 takes 3 s.
    if (Speed > 0) Seconds = distance / Speed;
    Started.Fire();
}

void TweenState::Seek(double time, const TweenState& root) {
    if (time < -TimeTolerance) {
        if (_time != NotBegun) Show(0, 0, root);
        SeekSteps(NotBegun, root);
        std::tie(_time, _loop, _isAtEnd) = std::tuple(NotBegun, 0, false);
        return;
    }
    // Happens once. A step that runs again in a later loop keeps its first start values and does
    // not fire `Started` again.
    if (!_hasBegun) Begin();

    const bool isAtEnd = Loops != Tween::Endless && time >= TotalSeconds() - TimeTolerance;
    // A finished step does not write again, so it cannot overwrite a later step on the same value.
    if (isAtEnd && _isAtEnd) return;
    _time = isAtEnd ? TotalSeconds() : std::max(time, 0.0);
    const double loops = Seconds > 0 ? _time / Seconds : 0;
    // With 2 s and 3 loops, a time of 5 is loop 2 at progress 0.5. The end at 6 would be loop 3 at
    // 0, so it is counted as loop 2 at 1.
    const int loop = isAtEnd ? Loops - 1 : TruncateToInt(loops);

    // Finishes the old loop first, so that its last steps reach their end even if the frame jumped
    // over it. `Looped` fires once, however many loops were skipped. Going back and forth, the
    // steps stay where they are, since the next loop starts from there.
    if (loop > _loop) {
        Show(_loop, 1, root);
        if (root.CanGoOn()) Looped.Fire();
        if (Repetition == Looping::Restart) SeekSteps(NotBegun, root);
    }
    _loop = loop;
    _isAtEnd = isAtEnd;
    Show(loop, isAtEnd ? 1 : static_cast<float>(loops - loop), root);
    if (root.CanGoOn()) Stepped.Fire();
    // For the root, `GoTo` fires this after marking the tween as over.
    if (isAtEnd && this != &root && root.CanGoOn()) Completed.Fire();
}

void TweenState::Show(int loop, float progress, const TweenState& root) {
    _progress = progress;
    // The stored progress still counts forwards: in the second loop 0.25 is shown as 0.75.
    if (Repetition == Looping::BackAndForth && loop % 2 == 1) progress = 1 - progress;
    const float share = Easing ? Easing(progress) : progress;
    if (_apply && root.CanGoOn()) _apply(share);

    // `Seconds` is a rounded sum, which can fall short of the last step's end.
    SeekSteps(share >= 1 ? PastTheEnd : std::max(share, 0.f) * Seconds, root);
}

void TweenState::SeekSteps(double time, const TweenState& root) {
    // Going back, later steps are undone first, so that the earlier ones leave their values last.
    const bool isBackwards = time < std::exchange(_stepsTime, time);
    for (std::size_t count = 0; count < _steps.size() && root.CanGoOn(); ++count) {
        const Member& member = _steps[isBackwards ? _steps.size() - 1 - count : count];
        // A step that starts at 2 with a delay of 0.5 is at its own 0.5 when the sequence is at 3.
        member.Step->Seek(time - member.Start - member.Step->Delay, root);
    }
}

}  // namespace Ombrel::Kit
