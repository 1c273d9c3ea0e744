#pragma once

#include "kit/canvas/opacity_group.h"
#include "ui/windows/engine/screens/base_loading_screen_controller.h"

namespace Ombrel::Kit {
struct DeviceInfo;
class Random;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class AuthService;
class LockitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class LoadingTipsPublicModel;

/// Adds the version to the loading screen and, as soon as they are known, the player's id and one tip after another.
class LoadingScreenController : public BaseLoadingScreenController {
protected:
    Task<> BeforeOpen() override;
    void AfterClose() override;

private:
    Task<> ShowUserId();
    Task<> RotateTips();
    Task<> FadeTipTo(float alpha);

    Ref<Label> _tips;
    Ref<OpacityGroup> _tipsCanvasGroup;
    Ref<OpacityGroup> _userIDContainer;
    Ref<Label> _userIdLable;
    Ref<Label> _userId;
    Ref<Label> _version;
    float _fadeTipsDuration = 0.3f;
    Ease _fadeTipsEaseType = Ease::Linear;
    float _tipsChangeInterval = 5;

    Inject<AuthService> _authService;
    Inject<LockitsManager> _lockitsManager;
    Inject<LoadingTipsPublicModel> _loadingTipsPublicModel;
    Inject<DeviceInfo> _device;
    Inject<Random> _random;

    RECORD_FRIEND(LoadingScreenController);
};
RECORD_DERIVED(LoadingScreenController, BaseLoadingScreenController, _tips, _tipsCanvasGroup, _userIDContainer,
               _userIdLable, _userId, _version, _fadeTipsDuration, _fadeTipsEaseType, _tipsChangeInterval)

}  // namespace Ombrel::Tuppet
