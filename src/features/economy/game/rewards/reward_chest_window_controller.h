#pragma once

#include "economy/engine/rewards/base_reward_windows.h"
#include "features/economy/game/rewards/celebration_parts.h"
#include "features/economy/game/rewards/reward_chest_window_box.h"
#include "platform/game/ads/counting_ads_bridges.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Tuppet {

/// Trimmings for the chests of one mechanic.
struct MechanicDecor {
    std::string MechanicTag;
    std::vector<Ref<SceneObject>> DecorObjects;
};
RECORD_KEYS(MechanicDecor, (MechanicTag, "mechanicTag"), (DecorObjects, "decorObjects"))

/// A cell of the list that takes the row's place for a long reward.
class RewardItem : public Item {
public:
    struct Params {
        ItemPair Entry;
        bool IsUnit = false;
    };

    void UpdateComponents() override;

private:
    Ref<MaterialItemBehaviour> _material;

    RECORD_FRIEND(RewardItem);
};
RECORD(RewardItem, _material)

/// A chest opens and its entries leave it one by one. Then they can be collected, or doubled by an advert.
class RewardChestWindowController : public BaseRewardChestWindowController {
public:
    void Initialize() override;
    void OnBackKey() override;

    void OnClickCollectBttn();
    void OnClickDoubleBttn();
    void OnSkipAnim();

protected:
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void OnCollected() override;
    void AfterCloseHook() override;
    Vec2 PositionOfEntry(int index) const override { return _rewardItemList.at(index)->WorldPosition(); }

private:
    void ShowDecor();
    void MakeEntries();
    void OnShowReward(int index);
    void MoveIntoList(SceneObject& view, int index);
    Vec2 PlaceInRow(int index) const;
    void OnBoxHideComplete();
    void GiveSecondTime(const Params& reward, const std::vector<Vec2>& positions);

    std::vector<MechanicDecor> mechanicDecors;
    Ref<BaseWindowAnimationComponent> contentUpAnimationComponent;
    Ref<BaseWindowAnimationComponent> contentDownAnimationComponent;
    Ref<RewardChestWindowBox> boxAnimator;
    Ref<BindLocale> _title;
    Ref<SceneObject> _blur;
    Ref<SceneObject> _finale;  // comes with the buttons
    Ref<MaterialItemBehaviour> _sourceRewardItem;
    Ref<SceneObject> _rewardsParent;
    Ref<SceneObject> _rewardsSpawnPoint;
    Ref<SceneObject> _doubleBttn;
    Ref<SceneObject> _skipBttn;
    Ref<RowPager> rewardsScroll;
    Ref<OpacityGroup> rewardsMask;  // hides the list's cells while the entries are on their way to them

    std::vector<Ref<SceneObject>> _rewardItemList;
    std::vector<Tween> _moves;
    std::optional<RewardChestAdsBridge> _adsBridge;
    float _itemWidth = 0;
    bool _enableScrollReward = false;
    bool _isShown = false;
    bool _isAdRunning = false;

    RECORD_FRIEND(RewardChestWindowController);
};
RECORD_DERIVED(RewardChestWindowController, BaseWindowController, mechanicDecors, contentUpAnimationComponent,
               contentDownAnimationComponent, boxAnimator, _title, _blur, _finale, _sourceRewardItem, _rewardsParent,
               _rewardsSpawnPoint, _doubleBttn, _skipBttn, rewardsScroll, rewardsMask)

}  // namespace Ombrel::Tuppet
