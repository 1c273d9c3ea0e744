/*
 * Holds the clips, the shadow and the settings of one visiting figure, and takes the skeleton
 * object's own active state as the mark of its presence, with no separate flag.
 */
#pragma once

#include "kit/animation/skeleton.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Tuppet {

/// Somebody who comes to a step's place, plays idle clips there in turn, and leaves again.
class StepCharacter : public Component {
public:
    void Show();
    void Hide();
    // Stays true while the exit clip plays, since the object is switched off only after it.
    bool IsShown() const { return _animation->Object().IsActive(); }

    bool ShownBeforeStepComplete() const { return shownBeforeStepComplete; }
    bool CanBeRandomlySelected() const { return canBeRandomlySelected; }
    bool HideWhileDialog() const { return hideWhileDialog; }

protected:
    void OnCreate() override { Leave(); }
    // Drops the running coroutine and the fade too, so the figure does not come back by itself
    // when the component is enabled again; that takes another `Show`.
    void OnDisable() override { Leave(); }

private:
    Task<> ShowAsync();
    Task<> HideAsync();
    void Leave();
    void FadeShadow(float alpha);

    Ref<Skeleton> _animation;
    Ref<OpacityGroup> shadow;  // may be missing
    std::string showAnimationName;
    std::vector<std::string> idleAnimationNames;
    std::string hideAnimationName;
    bool shownBeforeStepComplete = false;
    bool canBeRandomlySelected = true;
    bool hideWhileDialog = false;

    TaskScope _playing;
    Tween _fade;

    RECORD_FRIEND(StepCharacter);
};
RECORD(StepCharacter, _animation, shadow, showAnimationName, idleAnimationNames, hideAnimationName,
       shownBeforeStepComplete, canBeRandomlySelected, hideWhileDialog)

}  // namespace Ombrel::Tuppet
