/*
 * Shows the place, a cup for places 1 to 3 or the member label beyond them, and one copied cell
 * for each reward entry. The cells are kept in a list from opening to closing, so the next opening
 * starts without the old ones.
 */
#include "features/event_windows/game/rating/rating_event_reward_window_controller.h"

#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {

COMPONENT(RatingEventRewardWindowController)

void RatingEventRewardWindowController::OnParams() {
    for (const Ref<BigSpriteLoader>& picture : BigSpriteLoaders())
        picture->SetSpriteKey(CustomParams().BigSpriteBgPictureKey, false);
}

void RatingEventRewardWindowController::BeforeOpenHook() {
    const int place = CustomParams().Place;
    for (const Ref<Label>& label : placeTexts) label->SetText(std::to_string(place));
    goldCup->SetActive(place == 1);
    silverCup->SetActive(place == 2);
    bronzeCup->SetActive(place == 3);
    memberLabel->SetActive(place > 3);

    for (const auto& [id, count] : CustomParams().Reward) {
        auto& cell = *CopyOf(rewardItem->Object(), *rewardContainer, true).Get<MaterialItemBehaviour>();
        cell.SetupMaterial(id);
        cell.SetupCount(count);
        _rewards.emplace_back(cell.Object());
    }
    takeButton->SetOnlyListener([this] { FireClose(); });
}

void RatingEventRewardWindowController::AfterCloseHook() {
    // The list is emptied before the views are destroyed, and a view that is already gone is
    // skipped.
    for (const auto& view : std::exchange(_rewards, {}))
        if (view) view->Destroy();
}

}  // namespace Ombrel::Tuppet
