/*
 * Fills in the loading screen while the rest of the game is still arriving. `BeforeOpen` hides
 * what isn't known yet, waits for the localisation, then starts two routines that wait for their
 * own data and don't hold up the opening. Closing the screen fires LocationScreenCompleteSignal.
 */
#include "app/loading_screen_controller.h"

#include "assets/engine/localisation/lockits_manager.h"
#include "balance/game/messages/loading_tips_public_model.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/lists.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/device_info.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "net/engine/auth/auth_service.h"

namespace Ombrel::Tuppet {

COMPONENT(LoadingScreenController)

Task<> LoadingScreenController::BeforeOpen() {
    Routines().Clear();
    _userIDContainer->Object().SetActive(false);
    _tipsCanvasGroup->SetAlpha(0);
    _version->SetText(_device->AppVersion);
    co_await Until([this] { return _lockitsManager->IsInitialised(); });

    // At a first start the tips only come with the balance, when nearly all is loaded: the bar can't wait for them.
    Routines().Start(ShowUserId());
    Routines().Start(RotateTips());
}

void LoadingScreenController::AfterClose() { _signals->FireGuarded<LocationScreenCompleteSignal>(); }

Task<> LoadingScreenController::ShowUserId() {
    co_await Until([this] { return _authService->IsAuthorized(); });
    _userIdLable->SetTextKey("UserId");
    _userId->SetText(std::to_string(_authService->UserId()));
    // Transparent before it is active, so that it fades in rather than flashing up at full
    // strength.
    _userIDContainer->SetAlpha(0);
    _userIDContainer->Object().SetActive(true);
    FadeTo(*_userIDContainer, 1, _fadeTipsDuration).Play();
}

Task<> LoadingScreenController::RotateTips() {
    // Also keeps the list from being empty, which the remainder by its size below relies on.
    co_await Until([this] { return !_loadingTipsPublicModel->Content().empty(); });
    const std::vector<LoadingTipsData> tips = ShuffleList(*_random, _loadingTipsPublicModel->Content().Values());
    // The shuffled order repeats without end. With the default times a tip takes 0.3 + 5 + 0.3 =
    // 5.6 seconds.
    for (std::size_t index = 0;; index = (index + 1) % tips.size()) {
        _tips->SetTextKey(tips[index].Text);
        co_await FadeTipTo(1);
        co_await Delay(_tipsChangeInterval);
        co_await FadeTipTo(0);
    }
}

Task<> LoadingScreenController::FadeTipTo(float alpha) {
    co_await FadeTo(*_tipsCanvasGroup, alpha, _fadeTipsDuration).Eased(_fadeTipsEaseType).Play();
}

}  // namespace Ombrel::Tuppet
