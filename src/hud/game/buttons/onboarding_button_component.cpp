/*
 * Binds a button to a help window for one topic key and governs when it can be seen and pressed.
 * InitSetup stores the settings and hands fresh window parameters to the base class. While
 * enabled, FollowLessons runs at once and again on each game state change, setting the opacity
 * group and, if wanted, listening for rewards. A reward with experience or citizens makes
 * HideButton fade the button out for a while.
 */
#include "hud/game/buttons/onboarding_button_component.h"

#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/game/currency_name.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/help/help_window_params.h"

namespace Ombrel::Tuppet {
namespace {

bool ShowsACounter(const ItemPair& item) {
    return item.first == CurrencyName::Experience || item.first == CurrencyName::Citizens;
}

}  // namespace

COMPONENT(OnboardingButtonComponent)

void OnboardingButtonComponent::InitSetup(std::string key, std::string customWindowName,
                                          std::optional<bool> hideOtherWindow) {
    _onboardingKey = std::move(key);
    _customWindowTemplateName = std::move(customWindowName);
    // Without a value the present flag stays, so SetOnboardingKey changes the topic and keeps the
    // window settings.
    _hideOtherWindow = hideOtherWindow.value_or(_hideOtherWindow);

    const auto params = std::make_shared<HelpWindowParams>(_onboardingKey);
    params->WindowBehaviourType =
        _hideOtherWindow ? TypeOf<HideOtherWindowBehaviour>() : TypeOf<PopUpWindowBehaviour>();
    Initialize(_customWindowTemplateName.empty() ? HelpWindowParams::HelpWindow : _customWindowTemplateName, params);
}

void OnboardingButtonComponent::SetOnboardingKey(std::string key) {
    InitSetup(std::move(key));
    Log::Message("SetOnboardingKey {0}", _onboardingKey);
}

void OnboardingButtonComponent::OnEnable() {
    FollowLessons();
    KeepWhileRunning(_signals->On<GameStateChangedSignal>([this] { FollowLessons(); }));
}

void OnboardingButtonComponent::OnDisable() {
    _hideTween.Kill();
    _rewards.Reset();
}

void OnboardingButtonComponent::FollowLessons() {
    // Both go first: a fade still running would otherwise make the button visible and pressable
    // again in the middle of the tutorial.
    _hideTween.Kill();
    _rewards.Reset();
    const bool isOffered = !_gameManager.TryGet() || !_gameManager->IsTutorialState();
    OpacityGroup& group = Object().GetOrAdd<OpacityGroup>();
    group.SetAlpha(isOffered ? 1 : 0);
    group.SetTakesPointers(isOffered);
    if (!isOffered || !_hidesIfGetXP) return;

    _rewards = _signals->On<RewardSignal>([this](const RewardSignal& reward) {
        if (std::ranges::any_of(reward.Reward, ShowsACounter)) HideButton();
    });
}

void OnboardingButtonComponent::HideButton() {
    OpacityGroup& group = *Object().Get<OpacityGroup>();
    // Taps stop at once, before the fade, and return after 0.2 + 2.2 = 2.4 seconds. A further
    // reward meanwhile starts the sequence anew.
    group.SetTakesPointers(false);
    _hideTween.Kill();
    _hideTween = Tween::Sequence()
                     .Then(FadeTo(group, 0, 0.2f).Eased(Ease::OutCubic))
                     .Then(Tween::Wait(2.2f))
                     .Then(Tween::Call(group, [&group] { group.SetTakesPointers(true); }))
                     .Then(FadeTo(group, 1, 0.2f).Eased(Ease::OutCubic))
                     .Play();
}

}  // namespace Ombrel::Tuppet
