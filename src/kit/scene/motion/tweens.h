#pragma once

#include <memory>
#include <vector>

#include "kit/base/wiring/event.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {

class TweenState;

/// Moves all playing tweens on, once a frame, in the order in which they were started.
class Tweens {
public:
    Tweens();
    ~Tweens();

    void Add(std::shared_ptr<TweenState> tween);

    /// Also the sequences that have a step on this target.
    void KillAllOf(const Referable& target);

    /// Those of the same name and target, but no steps of sequences.
    void RewindOthersLike(const TweenState& begun);

private:
    void Advance();

    std::vector<std::shared_ptr<TweenState>> _playing;
    Subscription _frame;
};

}  // namespace Ombrel::Kit
