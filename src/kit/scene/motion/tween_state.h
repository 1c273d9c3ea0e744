#pragma once

#include "kit/base/wiring/event.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {

/// What a `Tween` is a handle of. It can show any moment of its time, which makes completing, looping and playing a
/// sequence backwards the same thing.
class TweenState : public std::enable_shared_from_this<TweenState> {
public:
    std::vector<Ref<Referable>> Targets;
    std::string Name;  // of its kind, if it replaces others of that kind
    std::function<Tween::Step(float& distance)> Prepare;
    std::function<float(float)> Easing;
    float Seconds = 0;
    float Delay = 0;
    float Speed = 0;
    int Loops = 1;
    Looping Repetition = Looping::Restart;
    bool UsesRealTime = false;
    bool IsPaused = false;
    bool WasPlayed = false;

    Event<> Started;
    Event<> Stepped;
    Event<> Looped;
    Event<> Completed;
    Completion<bool> Ending;

    /// `isBeside` starts it with the step added last.
    void AddStep(std::shared_ptr<TweenState> step, bool isBeside);

    bool IsOver() const { return _isOver; }
    float Progress() const { return _progress; }

    void Advance(float seconds);
    void Complete();
    void Rewind();
    void Kill();

    /// Lets go of all callbacks, which may hold handles of this very tween.
    void Forget();

private:
    struct Member {
        double Start;
        std::shared_ptr<TweenState> Step;
    };

    static constexpr double NotBegun = -1;

    bool HasTargets() const;
    bool CanGoOn() const { return !_isOver && HasTargets(); }
    double TotalSeconds() const { return static_cast<double>(Seconds) * Loops; }
    void Begin();
    void GoTo(double time);
    void Seek(double time, const TweenState& root);
    void Show(int loop, float progress, const TweenState& root);
    void SeekSteps(double time, const TweenState& root);

    std::vector<Member> _steps;
    Tween::Step _apply;
    /// With the delay; only of the tween that was played, not of its steps.
    double _elapsed = 0;
    /// Without the delay.
    double _time = NotBegun;
    double _stepsTime = NotBegun;
    float _progress = 0;
    int _loop = 0;
    bool _hasBegun = false;
    bool _isAtEnd = false;
    bool _isCompleting = false;
    bool _isOver = false;
};

}  // namespace Ombrel::Kit
