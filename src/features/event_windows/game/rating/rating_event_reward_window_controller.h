#pragma once

#include "events/game/rating/rating_window_params.h"
#include "kit/canvas/controls/button.h"
#include "ui/components/game/cells/material_item_behaviour.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

/// The player's place in a competition that is over, and what it has won. It only shows the reward: see
/// `RatingEventWorker`.
class RatingEventRewardWindowController : public TypedWindowController<RatingEventRewardWindowParams> {
private:
    void OnParams() override;
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    std::vector<Ref<Label>> placeTexts;
    Ref<SceneObject> goldCup, silverCup, bronzeCup;
    Ref<SceneObject> memberLabel;  // for the places after those
    Ref<SceneObject> rewardContainer;
    Ref<MaterialItemBehaviour> rewardItem;  // switched off
    Ref<Button> takeButton;

    std::vector<Ref<SceneObject>> _rewards;

    RECORD_FRIEND(RatingEventRewardWindowController);
};
RECORD_DERIVED(RatingEventRewardWindowController, BaseWindowController, placeTexts, goldCup, silverCup, bronzeCup,
               memberLabel, rewardContainer, rewardItem, takeButton)

}  // namespace Ombrel::Tuppet
