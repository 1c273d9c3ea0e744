/*
 * Drives a tip bubble that is either an icon or a text, and an endless bobbing motion. In the tip
 * one flag decides which of the two objects is active: new data clears it, a tap sets it, and each
 * path then switches the view to match. The countdown that disables an unfolded tip is cleared
 * before another begins.
 */
#include "buildings/game/clouds/game_cloud_components.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/views/animation_routine.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Tuppet {

COMPONENT(AchieventCloudUnitComponent)
COMPONENT(TutorialCloudUnitComponent)
COMPONENT(CloudUnitAdComponent)
COMPONENT(SmartTipCloudUnitComponent)
COMPONENT(CloudUnitComponentShaker)

// ---- The tip

void SmartTipCloudUnitComponent::SetData(std::string_view iconName, std::string_view textKey) {
    _image->SetSprite(_spriteAtlasManager->GetSprite(iconName, "ui_icons"));
    _text->Localize(textKey);
    _isExpanded = false;
    // The time of the tip before must not end this one.
    Routines().Clear();
    SwitchView();
}

void SmartTipCloudUnitComponent::Enable() {
    BaseCloudUnitComponent::Enable();
    SwitchView();
    RestartAutoHide();
}

void SmartTipCloudUnitComponent::Show(bool isForced) {
    BaseCloudUnitComponent::Show(isForced);
    SwitchView();
}

void SmartTipCloudUnitComponent::OnTapped() {
    // Only the first tap gets through. Later ones neither restart the time nor switch the view
    // until `SetData` folds the tip again.
    if (std::exchange(_isExpanded, true)) return;
    Reopen([this] {
        SwitchView();
        RestartAutoHide();
        BringIntoView();
    });
}

void SmartTipCloudUnitComponent::SwitchView() {
    _image->Object().SetActive(!_isExpanded);
    _text->Object().SetActive(_isExpanded);
}

void SmartTipCloudUnitComponent::RestartAutoHide() {
    constexpr float SecondsToRead = 5;
    Routines().Clear();
    if (_isExpanded) Routines().Start(AnimationRoutine::WaitForRealtime(SecondsToRead, [this] { Disable(); }));
}

// ---- The shaker

void CloudUnitComponentShaker::OnEnable() {
    // With the defaults 20 and 1 it takes half a second down to -10, one second up to 10 and half
    // a second back to 0. A round of two seconds so ends where the next begins, without a jump.
    _shaking = Tween::Sequence()
                   .Then(MoveYTo(*_target, -_amplitude / 2, _duration / 2).Eased(Ease::OutSine))
                   .Then(MoveYTo(*_target, _amplitude / 2, _duration).Eased(Ease::InOutSine))
                   .Then(MoveYTo(*_target, 0, _duration / 2).Eased(Ease::InSine))
                   .Loops(Tween::Endless)
                   .After(_random->Range(0.f, 0.3f))
                   .Play();
}

void CloudUnitComponentShaker::OnDisable() {
    _shaking.Kill();
    if (_target) _target->SetLocalPosition({0, 0});
}

}  // namespace Ombrel::Tuppet
