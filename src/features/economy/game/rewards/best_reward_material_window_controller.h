/*
 * Declares a window whose show is tuned by recorded times, scales and eases. Opening builds the
 * objects of all entries, then starts two independent tasks: one animates the lesser entries, the
 * other enables the collider that closes the window. Whole-number times are converted by `Seconds`
 * before use, and the fractional ones are passed on as they are.
 */
#pragma once

#include "economy/engine/rewards/base_reward_windows.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Tuppet {

/// One great reward in the middle, and the others around it. A tap anywhere takes all, and so does any other closing.
class BestRewardMaterialWindowController : public BaseBestRewardMaterialWindowController {
private:
    void Initialize() override;
    void BeforeOpenHook() override;
    void AfterCloseHook() override;
    // Index 0 is the best entry. An index without an entry throws.
    Vec2 PositionOfEntry(int index) const override;

    // Also makes the lesser entries, hidden for now. Needs at least one entry.
    void ShowBestItem();
    // Has to start after `ShowBestItem`, whose list it walks through.
    Task<> ShowOtherItemsAsync();
    Task<> OfferClosingAsync();

    // The size at which the best entry comes to rest; the others rest at 1.
    float _bumpUpScale = 1;
    // Used for the growth of the best entry as well as of the others.
    float _bumpUpForNextItemTime = 0.5f;
    // This ease shoots a little past the target and settles back.
    Ease BumpForNextItemEaseType = Ease::OutBack;
    int _waitBeforePlayRewardTxt = 0;  // milliseconds, as all that begin so
    float _timeAnimationRewardTxt = 0;
    int _pauseBeforeSecondBump = 1000;  // milliseconds
    // The second bump rises faster than it falls: by default 0.05 s up and 0.2 s down, with 0.1 s
    // between.
    float _secondBeginBumpTime = 0.05f;
    Ease SecondBeginBumpEaseType = Ease::OutQuad;
    float _secondEndBumpTime = 0.2f;
    Ease SecondEndBumpEaseType = Ease::OutQuad;
    int _waitBeforePlaytapToContinueTxt = 0;
    float _timeAnimationtapToContinueTxt = 0;

    Ref<SceneObject> _bestRewardCenterPoint;
    Ref<SceneObject> _bestRewardParent;
    Ref<MaterialItemBehaviour> _bestMaterialItemToInstance;
    Ref<SceneObject> _rewardsParent;
    Ref<MaterialItemBehaviour> _materialItemToInstance;
    Ref<OpacityGroup> _rewardTxt;
    Ref<OpacityGroup> _tapToContinueTxt;
    // Switched off at each opening until `OfferClosingAsync` enables it.
    Ref<Button> _closeWindowCollider;

    std::vector<Ref<SceneObject>> _rewardItemList;  // by entry

    RECORD_FRIEND(BestRewardMaterialWindowController);
};
RECORD_DERIVED(BestRewardMaterialWindowController, BaseWindowController, _bumpUpScale, _bumpUpForNextItemTime,
               BumpForNextItemEaseType, _waitBeforePlayRewardTxt, _timeAnimationRewardTxt, _pauseBeforeSecondBump,
               _secondBeginBumpTime, SecondBeginBumpEaseType, _secondEndBumpTime, SecondEndBumpEaseType,
               _waitBeforePlaytapToContinueTxt, _timeAnimationtapToContinueTxt, _bestRewardCenterPoint,
               _bestRewardParent, _bestMaterialItemToInstance, _rewardsParent, _materialItemToInstance, _rewardTxt,
               _tapToContinueTxt, _closeWindowCollider)

}  // namespace Ombrel::Tuppet
