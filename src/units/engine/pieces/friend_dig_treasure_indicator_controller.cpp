/*
 * Fills a slider over animationTime once the bar is shown, then calls the finish callback; Release
 * stops the filling and drops the callback.
 */
#include "units/engine/pieces/friend_dig_treasure_indicator_controller.h"

#include "kit/canvas/controls/slider.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(FriendDigTreasureIndicatorController)

void FriendDigTreasureIndicatorController::OnShown() {
    const auto finish = [this] {
        // Emptied before the call, so the callback runs once, and a new one that is set during the
        // call is not wiped.
        if (const auto onFinish = std::exchange(_onFinish, nullptr)) onFinish();
    };
    _filling.Kill();
    _filling =
        Tween::Over(*this, animationTime, [this](float share) { progress->SetValue(share); }).OnComplete(finish).Play();
}

void FriendDigTreasureIndicatorController::SetTool(bool isFree) {
    freeToolIcon->SetActive(isFree);
    paidToolIcon->SetActive(!isFree);
}

void FriendDigTreasureIndicatorController::Release() {
    _filling.Kill();
    _onFinish = nullptr;
    progress->SetValue(0);
}

}  // namespace Ombrel::Engine
