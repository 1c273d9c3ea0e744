#pragma once

#include "kit/animation/skeleton.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class Voice;
}

namespace Ombrel::Engine {
class ISoundAdapter;
}

namespace Ombrel::Tuppet {

/// One look of a step: how it was found, or one of those that it can get. Its figure has a clip for each of the four
/// states; one that it lacks takes no time.
class StepSkin : public Component {
public:
    enum class AnimationType { Intro, Old, Transition, New };

    /// Before the clip begins.
    Event<AnimationType> OnSetAnimation;
    /// With whether the step comes up for the first time.
    Event<bool> OnShow;

    void SetAnimation(AnimationType type);
    /// After the present clip.
    void AddAnimation(AnimationType type);
    float GetAnimationDuration(AnimationType type) const;

    /// The seconds from the start of the renovation until the next part of it may begin.
    float TransitionSeconds() const { return GetAnimationDuration(AnimationType::Transition) - transitionTimeDelta; }

    void Show(bool firstTime);
    void Hide();

    void PlaySfx() { PlayLookSound(sfxKey, sfxLoop); }
    void PlayOldSfx() { PlayLookSound(oldSfxKey, oldSfxLoop); }

    /// Plays its renovation after this one's.
    StepSkin* LinkedNextSkin() const { return linkedNextSkin.Get(); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    const std::string& GetAnimationName(AnimationType type) const;
    TakeOptions OptionsOf(AnimationType type) const;
    void PlayLookSound(std::string_view key, bool isLoop);
    void StopLoop();

    Ref<Skeleton> _animation;
    std::string introAnimationName;
    std::string idleOldAnimationName = "idle_old";
    std::string transitionAnimationName = "to_in";
    std::string idleNewAnimationName = "idle_new";
    float transitionTimeDelta = 0.2f;
    bool animationLoop = false;
    Ref<StepSkin> linkedSkin;  // mirrors all that this one does
    Ref<StepSkin> linkedNextSkin;
    std::string sfxKey, introSfxKey, oldSfxKey;
    bool sfxLoop = false, introSfxLoop = false, oldSfxLoop = false;

    Ref<Voice> _loopAudio;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(StepSkin);
};
RECORD(StepSkin, _animation, introAnimationName, idleOldAnimationName, transitionAnimationName, idleNewAnimationName,
       transitionTimeDelta, animationLoop, linkedSkin, linkedNextSkin, sfxKey, introSfxKey, oldSfxKey, sfxLoop,
       introSfxLoop, oldSfxLoop)

}  // namespace Ombrel::Tuppet
