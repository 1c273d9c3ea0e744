#pragma once

#include "kit/animation/skeleton.h"
#include "kit/animation/state_animator.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"

namespace Ombrel::Engine {
class ISoundAdapter;
}

namespace Ombrel::Tuppet {

/// A little show after a step, which the player goes through with taps: it appears, may ask for a tap to begin, plays
/// its clip, and asks for a tap to go on. Its animator has the flags "Show" and "Reset" and calls `OnShowComplete` at
/// the end of its appearance; a button over all of it calls `OnClose`.
class StepItemAdditionalAnimation : public Component {
public:
    void Reset();
    void Show();
    bool IsShown() const { return _isShown; }

    void OnShowComplete();
    void OnClose();

private:
    void OnCreate() override { Reset(); }
    void Play();
    Task<> FinishAfterAsync(float seconds);
    void PlaySound(const std::string& key);

    Ref<StateAnimator> _animator;
    Ref<Skeleton> _skeleton;  // may be missing, as may the next
    std::string _clip;
    Ref<BaseWindowAnimationComponent> _startMessage;
    Ref<BaseWindowAnimationComponent> _continueMessage;
    std::string _showSFX, _showCompleteSFX, _clipSFX;

    bool _isShown = false;
    bool _isStartMessageShown = false;
    bool _isAnimationComplete = false;
    TaskScope _playing;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(StepItemAdditionalAnimation);
};
RECORD(StepItemAdditionalAnimation, _animator, _skeleton, _clip, _startMessage, _continueMessage, _showSFX,
       _showCompleteSFX, _clipSFX)

}  // namespace Ombrel::Tuppet
