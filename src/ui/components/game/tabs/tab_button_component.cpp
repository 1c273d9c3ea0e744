/*
 * Turns presses and clicks on a tab into a sink, a spring back and a choice. _stateAnimation
 * records how far the movement has got, and _isClicked remembers a click that arrives before the
 * sink is finished. Both the completion of PlayDown and a click during the rise can lead to
 * Choose, which reports the tab's key.
 */
#include "ui/components/game/tabs/tab_button_component.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

RECORD_DERIVED(TabButtonComponent, BaseUiTabElement, container, deactivateScale, beginScale, endScale, beginTime,
               endTime, _activeBackground, _timeEnableAlpha, _activeObjects, _inactiveObjects)
COMPONENT(TabButtonComponent)

void TabButtonComponent::OnCreate() {
    Keep(button->StateChanged.On([this](ControlState state) { OnButtonState(state); }));
    Keep(button->Clicked.On([this] { OnButtonClick(); }));
}

IUITutorialTarget::Action TabButtonComponent::OnClick() { return ClickOn(button); }

void TabButtonComponent::EnableActive(bool isActive) {
    _isActive = isActive;
    // The old fade is stopped first, as a quick change of tabs would leave two fades pulling at
    // one opacity.
    _fade.Kill();
    _fade = FadeTo(*_activeBackground, isActive ? 1 : 0, _timeEnableAlpha).Play();
    for (const Ref<SceneObject>& object : _activeObjects) object->SetActive(isActive);
    for (const Ref<SceneObject>& object : _inactiveObjects) object->SetActive(!isActive);
    PlayUp(isActive);
}

// A finger that slides off lets the tab rise again; after a real click, that follows in the same frame.
void TabButtonComponent::OnButtonState(ControlState state) {
    // Once a click is waiting, releasing the button must not cancel the sink that will end in
    // Choose.
    if (_isActive || _isClicked) return;
    if (state == ControlState::Pressed) return PlayDown();
    if (_stateAnimation == StateAnimation::StopDown) PlayUp(false);
}

void TabButtonComponent::OnButtonClick() {
    if (_isActive) return;
    // The release has already started the rise, so the tab is chosen at once instead of sinking
    // again.
    if (_stateAnimation == StateAnimation::PlayingUp) return Choose();
    _isClicked = true;
    // A quick tap lets the running sink finish; a click without a press starts one.
    if (_stateAnimation != StateAnimation::PlayingDown) PlayDown();
}

void TabButtonComponent::PlayDown() {
    _bump.Kill();
    _stateAnimation = StateAnimation::PlayingDown;
    // With the default scales the tab sinks to 0.95 - 0.06 = 0.89.
    _bump = ScaleTo(*container, beginScale - deactivateScale, beginTime)
                .BoundTo(this)
                .OnComplete([this] {
                    _stateAnimation = StateAnimation::StopDown;
                    if (_isClicked) return Choose();
                    // The finger left during the sink, when OnButtonState does not react, so the
                    // rise has to start here.
                    if (button->State() != ControlState::Pressed) PlayUp(false);
                })
                .Play();
}

void TabButtonComponent::PlayUp(bool isChosen) {
    _bump.Kill();
    // Drops a waiting click, so that the next press is not ignored.
    _isClicked = false;
    _stateAnimation = StateAnimation::PlayingUp;
    // By default a chosen tab rests at 1, another at 0.94.
    _bump = ScaleTo(*container, isChosen ? endScale : endScale - deactivateScale, endTime)
                .Eased(Ease::OutBack)
                .BoundTo(this)
                .OnComplete([this] { _stateAnimation = StateAnimation::StopUp; })
                .Play();
}

void TabButtonComponent::Choose() {
    PlayUp(true);
    BaseUiTabElement::OnClick.Fire(BaseUiTabElement::Key());
}

}  // namespace Ombrel::Tuppet
