/*
 * Stages the rewards over time: the best entry grows first, the others follow in a quick ripple
 * and then bump together, and closing by a tap becomes possible after 1.5 s. `ShowBestItem` puts
 * one object per entry into `_rewardItemList`, in the order of the entries. The animations,
 * `PositionOfEntry` and the clean-up at closing all go by that list.
 */
#include "features/economy/game/rewards/best_reward_material_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "features/economy/game/rewards/celebration_parts.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(BestRewardMaterialWindowController)

void BestRewardMaterialWindowController::Initialize() {
    // Subscribed once for all openings; an opening just switches the collider off and on again.
    Keep(_closeWindowCollider->Clicked.On([this] { FireClose(); }));
}

void BestRewardMaterialWindowController::BeforeOpenHook() {
    _closeWindowCollider->Object().SetActive(false);
    // Without entries the list stays empty and the loops over it do nothing, while the texts and
    // the closing still come.
    if (CustomParams().EntryCount() > 0) ShowBestItem();
    FadeIn(*_rewardTxt, Seconds(_waitBeforePlayRewardTxt), _timeAnimationRewardTxt);
    FadeIn(*_tapToContinueTxt, Seconds(_waitBeforePlaytapToContinueTxt), _timeAnimationtapToContinueTxt);
    OpeningTasks().Start(ShowOtherItemsAsync());
    OpeningTasks().Start(OfferClosingAsync());
    _soundAdapter->PlaySound(SFX::UI().Chest.RewardSound);
}

void BestRewardMaterialWindowController::ShowBestItem() {
    const Params& reward = CustomParams();
    SceneObject& best =
        MakeRewardEntry(*_bestMaterialItemToInstance, *_bestRewardParent, reward.Entry(0), reward.IsUnit(0)).Object();
    _rewardItemList.emplace_back(best);
    best.SetWorldPosition(_bestRewardCenterPoint->WorldPosition());
    best.SetLocalScale({0, 0});
    ScaleTo(best, {_bumpUpScale, _bumpUpScale}, _bumpUpForNextItemTime)
        .Eased(BumpForNextItemEaseType)
        .After(0.5f)
        .Play();
    // The others are made now but at scale zero, so each already has its place and position before
    // it grows.
    for (int index = 1; index < reward.EntryCount(); ++index) {
        SceneObject& item =
            MakeRewardEntry(*_materialItemToInstance, *_rewardsParent, reward.Entry(index), reward.IsUnit(index))
                .Object();
        item.SetLocalScale({0, 0});
        _rewardItemList.emplace_back(item);
    }
}

Task<> BestRewardMaterialWindowController::ShowOtherItemsAsync() {
    constexpr float SecondsBetweenItems = 0.025f;
    co_await Delay(1);
    // Starts at 1, since the best entry has its own tween. The items begin about 0.025 s apart: at
    // 1 s, 1.025 s, 1.05 s and so on.
    for (std::size_t index = 1; index < _rewardItemList.size(); ++index) {
        ScaleTo(*_rewardItemList[index], {1, 1}, _bumpUpForNextItemTime).Eased(BumpForNextItemEaseType).Play();
        co_await Delay(SecondsBetweenItems);
    }
    // This pause runs from shortly after the last item began to grow, not from when it finished.
    // Keep it longer than `_bumpUpForNextItemTime`, or two tweens would scale the same item at
    // once.
    co_await Delay(Seconds(_pauseBeforeSecondBump));
    for (std::size_t index = 1; index < _rewardItemList.size(); ++index) {
        SceneObject& item = *_rewardItemList[index];
        // Nothing waits between these sequences, so the items bump at the same time.
        Tween::Sequence()
            .Then(ScaleTo(item, {1.2f, 1.2f}, _secondBeginBumpTime).Eased(SecondBeginBumpEaseType))
            .Then(ScaleTo(item, {1, 1}, _secondEndBumpTime).Eased(SecondEndBumpEaseType).After(0.1f))
            .Play();
    }
}

Task<> BestRewardMaterialWindowController::OfferClosingAsync() {
    co_await Delay(1.5f);
    _closeWindowCollider->Object().SetActive(true);
}

Vec2 BestRewardMaterialWindowController::PositionOfEntry(int index) const {
    return _rewardItemList.at(index)->WorldPosition();
}

void BestRewardMaterialWindowController::AfterCloseHook() {
    // The list is emptied before the objects are destroyed, so it never holds a destroyed one.
    for (const auto& item : std::exchange(_rewardItemList, {})) item->Destroy();
}

}  // namespace Ombrel::Tuppet
