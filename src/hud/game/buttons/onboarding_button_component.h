#pragma once

#include "hud/engine/base_general_button_controller.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {
class IGameManager;
}

namespace Ombrel::Tuppet {

/// Opens the help on one topic. During the tutorial it can be neither seen nor pressed.
class OnboardingButtonComponent : public BaseGeneralButtonController {
public:
    /// An empty window name stands for the usual help window.
    void InitSetup(std::string key, std::string customWindowName, std::optional<bool> hideOtherWindow = {});
    void InitSetup(std::string key) { InitSetup(std::move(key), _customWindowTemplateName); }
    void SetOnboardingKey(std::string key);

private:
    void OnCreate() override { InitSetup(_onboardingKey); }
    void OnEnable() override;
    void OnDisable() override;
    void FollowLessons();
    void HideButton();

    std::string _onboardingKey;
    std::string _customWindowTemplateName;
    bool _hideOtherWindow = false;
    bool _hidesIfGetXP = false;  // for a button that lies where the counters of experience and citizens appear

    Tween _hideTween;
    Subscription _rewards;
    Inject<IGameManager> _gameManager;

    RECORD_FRIEND(OnboardingButtonComponent);
};
RECORD_DERIVED(OnboardingButtonComponent, BaseGeneralButtonController, (_onboardingKey, "onboardingKey"),
               (_customWindowTemplateName, "customWindowTemplateName"), (_hideOtherWindow, "hideOtherWindow"),
               (_hidesIfGetXP, "hidesIfGetXP"))

}  // namespace Ombrel::Tuppet
