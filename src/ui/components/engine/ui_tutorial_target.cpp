/*
 * Finds the object that a tutorial step names by key and supplies what pressing or highlighting it
 * does. The search also visits inactive objects, so a step can get a target that is not on screen
 * yet. A separate component keeps a blocker object that is switched on and off to hold back
 * touches.
 */
#include "ui/components/engine/ui_tutorial_target.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

/// Every shared button is a target by itself, but another one on its object was put there to say more.
bool IsOutranked(const IUITutorialTarget& target) {
    // A button "Play" with a `UITutorialTarget` on the same object gives two targets with the key
    // "Play"; the button then yields. With different keys both stay.
    const auto outranks = [&](const IUITutorialTarget* other) {
        return other != &target && other->Key() == target.Key();
    };
    return dynamic_cast<const Button*>(&target) &&
           std::ranges::any_of(target.TargetObject().GetAll<IUITutorialTarget>(), outranks);
}

}  // namespace

COMPONENT(UITutorialTarget)
COMPONENT(UITransparentTutorialTarget)
COMPONENT(TutorialWindowBlockComponent)

IUITutorialTarget* FindTutorialTarget(SceneObject& root, std::span<const std::string> keys) {
    IUITutorialTarget* firstInactive = nullptr;
    for (IUITutorialTarget* target : root.FindAllInChildren<IUITutorialTarget>(Search::InactiveToo)) {
        if (std::ranges::find(keys, target->Key()) == keys.end() || IsOutranked(*target)) continue;
        if (target->TargetObject().IsActiveInScene()) return target;
        // Only remembered, since an active match may still follow.
        if (!firstInactive) firstInactive = target;
    }
    return firstInactive;
}

IUITutorialTarget::Action UITutorialTarget::OnClick() { return ClickOn(Button); }

IUITutorialTarget::Action IUITutorialTarget::ClickOn(Ref<Button> button) {
    if (!button) return {};
    return [button] {
        // Checked again because the button may be gone by the time the action runs.
        if (button) button->Click();
    };
}

void UITransparentTutorialTarget::Highlight(bool enable) {
    constexpr float Seconds = 0.5f;
    FadeTo<TintedWidget>(*_transparentImage, enable ? 1 : 0, Seconds).Play();
}

SceneObject& TutorialWindowBlockComponent::Blocker() {
    if (_blocker) return _blocker->Object();

    SceneObject& blocker = Object().AddChild("Blocker", false);
    // Behind its siblings, so that they get their touches first.
    blocker.MoveToBack();
    _blocker = blocker.Add<CanvasRect>();
    _blocker->FillParent();
    // Fully transparent: it is there for touches, not to be seen.
    blocker.Add<Image>().SetColor({0, 0, 0, 0});
    return blocker;
}

}  // namespace Ombrel::Engine
