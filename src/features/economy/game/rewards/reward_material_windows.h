/*
 * Declares two ways to present a reward, as a whole or entry by entry, both of which leave through
 * FireClose. The fields named in each RECORD_DERIVED are the settings and scene links of the
 * window. The members outside it are working state: views and tweens made during an opening, which
 * the hooks have to clear or replace before the next.
 */
#pragma once

#include "economy/engine/rewards/base_reward_windows.h"
#include "economy/engine/rewards/default_reward_action_component.h"
#include "features/economy/game/rewards/celebration_parts.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Engine {
struct DebugOptions;
}

namespace Ombrel::Tuppet {

/// The whole reward at once, under a title: currencies and units large, the other items small.
class RewardMaterialTitleWindowController : public BaseRewardMaterialTitleWindowController {
public:
    void OnClickCollectBttn() { FireClose(); }

protected:
    void BeforeOpenHook() override;
    void OnCollected() override;
    void AfterCloseHook() override;
    Vec2 PositionOfEntry(int index) const override;

private:
    Task<> ShowConfettiAsync(float delay);

    // Seconds from one pop to the next, and also from the last pop to the appearance of the
    // collect button.
    float _itemBumpInterval = 0.2f;
    // A limit for the scale, not for the number: eight large entries are all shown, at 6 / 8 =
    // 0.75 of their size.
    int _bigEntriesThatFit = 6;
    int _entriesThatFit = 9;
    float _timeAnimationShowBttns = 0.3f;
    Ref<MaterialItemBehaviour> _materialItemToInstance;
    Ref<MaterialItemBehaviour> _bigMaterialItemToInstance;
    Ref<SceneObject> _rewardParent;
    Ref<SceneObject> _bigRewardParent;
    Ref<SceneObject> _confetti;
    Ref<Label> _title;
    Ref<OpacityGroup> _collectBttn;

    // The key is the index in the reward and not the place on screen, because currencies and units
    // are placed ahead of the rest.
    std::map<int, Ref<SceneObject>> _rewards;  // by entry
    Tween _showButtonsAnimation;

    RECORD_FRIEND(RewardMaterialTitleWindowController);
};
RECORD_DERIVED(RewardMaterialTitleWindowController, BaseWindowController, _itemBumpInterval, _bigEntriesThatFit,
               _entriesThatFit, _timeAnimationShowBttns, _materialItemToInstance, _bigMaterialItemToInstance,
               _rewardParent, _bigRewardParent, _confetti, _title, _collectBttn)

/// One entry after another. The first comes flying from where it was won.
class RewardMaterialWindowController : public BaseRewardMaterialWindowController {
public:
    void OnClickCollectBttn();
    void OnClickSkipBttn();

    static std::string GetCountString(std::string_view id, int count);

protected:
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void OnCollected() override;
    Vec2 PositionOfEntry(int index) const override;

private:
    /// Each entry is taken by itself once it has been seen. A tap does so sooner.
    bool IsAutomatic();
    void ShowNextEntry();
    Task<> CollectWhenSeenAsync();
    // Returns the tween unplayed, as PopUp does, because ShowNextEntry may still append the
    // automatic wait before it starts it.
    Tween FlyIn(SceneObject& view);
    Tween PopUp(SceneObject& view) const;
    void RemoveEntry();

    float _offsetMoveUp = 1;  // in heights of the entry
    float _offsetMoveUpTime = 1;
    float _flyTime = 1;
    // The scale at the end of the flight. The bump then passes through _bumpDownScale and settles
    // at _bumpUpScale.
    float _finishFlyScale = 0.5f;
    float _bumpDownScale = 0.8f;
    float _bumpDownTime = 0.5f;
    float _bumpUpScale = 1;
    float _bumpUpTime = 0.5f;
    float _bumpUpForNextItemTime = 0.5f;
    FlightCurve _flightCurve;
    Ease BumpEaseType = Ease::OutBack;
    Ease BumpForNextItemEaseType = Ease::OutBack;
    int _waitBeforePlayRewardTxt = 0;  // milliseconds
    float _timeAnimationRewardTxt = 0;
    int _waitBeforePlayShowBttns = 0;  // milliseconds
    float _timeAnimationShowBttns = 0;
    Ref<OpacityGroup> _rewardCaption;
    Ref<SceneObject> _rewardCenterPoint;
    Ref<OpacityGroup> _collectBttn;
    Ref<SceneObject> _skipBttn;
    Ref<MaterialItemBehaviour> _materialItemToInstance;
    Ref<SceneObject> _rewardParent;
    Ref<SceneObject> _arrivalEffect;  // switched on anew as each entry reaches the middle

    // One more than the index of the entry on screen, and equal to the entry count while the last
    // one is shown.
    int _nextContentIndex = 0;
    // The entry on screen. RemoveEntry destroys it and ShowNextEntry puts a new one here, so
    // nothing may read it between the two.
    Ref<MaterialItemBehaviour> _materialItem;
    Tween _animation;
    Tween _rewardTxtAnimation;
    Tween _showButtonsAnimation;
    Inject<DebugOptions> _debugOptions;

    RECORD_FRIEND(RewardMaterialWindowController);
};
RECORD_DERIVED(RewardMaterialWindowController, BaseWindowController, _offsetMoveUp, _offsetMoveUpTime, _flyTime,
               _finishFlyScale, _bumpDownScale, _bumpDownTime, _bumpUpScale, _bumpUpTime, _bumpUpForNextItemTime,
               _flightCurve, BumpEaseType, BumpForNextItemEaseType, _waitBeforePlayRewardTxt, _timeAnimationRewardTxt,
               _waitBeforePlayShowBttns, _timeAnimationShowBttns, _rewardCaption, _rewardCenterPoint, _collectBttn,
               _skipBttn, _materialItemToInstance, _rewardParent, _arrivalEffect)

}  // namespace Ombrel::Tuppet
