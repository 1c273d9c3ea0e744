// A step's place in the room.
#pragma once

#include "features/event_windows/game/renovation/step_character.h"
#include "features/event_windows/game/renovation/step_item_additional_animation.h"
#include "features/event_windows/game/renovation/step_skin.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Tuppet {

/// How a step draws the eye while the player tries its looks. This one does nothing.
class StepPreviewAnimation : public Component {
public:
    virtual void ShowPreview() {}
    virtual void ResetPreview() {}
};

/// Bumps the whole step.
class StepPreviewBumpAnimation : public StepPreviewAnimation {
public:
    void ShowPreview() override;
    void ResetPreview() override;

private:
    Vec2 startScale{0.9f, 0.9f};
    Tween _bump;

    RECORD_FRIEND(StepPreviewBumpAnimation);
};
RECORD(StepPreviewBumpAnimation, startScale)

/// Shows a step as it was found, or in one of its looks, and plays the renovation that leads from one to the other. A
/// look is an index into the step's `Skins` of the balance, or `NotDone`.
class StepItem : public Component {
public:
    static constexpr int NotDone = -1;

    /// Gives the seconds to wait before going on. `firstTime` clears away what was there before.
    float Select(int index, bool animated, bool firstTime);
    void Show(bool firstTime);
    /// With `showIntroAnimation`, not before the end of the frame.
    void Hide(bool showIntroAnimation);

    void ShowPreview(int index);
    void HidePreview();

    bool HasSkins() const { return _skins.size() > 1; }
    /// On the screen: where its button stands, and effects begin.
    Vec2 TargetPosition() const { return targetPoint->WorldPosition(); }
    StepCharacter* Character() const { return character.Get(); }
    StepItemAdditionalAnimation* AdditionalAnimation() const { return additionalAnimation.Get(); }

private:
    using Type = StepSkin::AnimationType;

    void SelectAtOnce(int index);
    float SecondsToRenovate(int index, bool firstTime) const;
    Task<> RenovateAsync(int index, bool showOldOut, bool firstTime);
    Task<> HideAsync(bool showIntroAnimation);
    void SwitchOthers(bool isDone, bool firstTime);
    void ShowLook(int index);
    bool HasIntro() const;

    Ref<SceneObject> targetPoint;
    Ref<StepPreviewAnimation> previewAnimation;
    Ref<StepSkin> _oldSkin;  // the rest may be missing
    std::vector<Ref<StepSkin>> _skins;
    Ref<StepCharacter> character;
    Ref<StepItemAdditionalAnimation> additionalAnimation;
    Ref<StepItem> itemToSwitchOn, itemToSwitchOff;  // as soon as this step is done

    RECORD_FRIEND(StepItem);
};
RECORD(StepItem, targetPoint, previewAnimation, _oldSkin, _skins, character, additionalAnimation, itemToSwitchOn,
       itemToSwitchOff)

}  // namespace Ombrel::Tuppet
