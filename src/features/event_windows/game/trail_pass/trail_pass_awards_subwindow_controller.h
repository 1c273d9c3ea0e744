#pragma once

#include "features/event_windows/game/trail_pass/trail_pass_cat_animation_controller.h"
#include "features/event_windows/game/trail_pass/trail_pass_reward_item.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/motion/tween.h"
#include "state/engine/events/running_event.h"
#include "ui/components/engine/subwindows/subwindow.h"

namespace Ombrel::Engine {
class IGameManager;
}

namespace Ombrel::Tuppet {

class IAwardWindowTransferProvider;

/// One level of the track: its gold reward above its free one.
class TrailPassRewardItemContainer : public Component {
public:
    /// `id` is the run's calendar id.
    void Set(RunningEvent run, int index, const TrailPassRewardItem::CollectCallback& collectGold,
             const TrailPassRewardItem::CollectCallback& collectFree);

    /// The sign swings, and both rewards hop.
    void HorseshoeAnimation();

private:
    Ref<TrailPassRewardItem> _goldReward;
    Ref<TrailPassRewardItem> _freeReward;
    Ref<Label> _levelText;  // may be missing, as may the next three
    Ref<SceneObject> _levelObject;
    Ref<SceneObject> _nextMark;  // shows the level that the player is on the way to
    Ref<Skeleton> _horseshoeSkeleton;
    Inject<TrailPassEventObserver> _observer;

    RECORD_FRIEND(TrailPassRewardItemContainer);
};
RECORD_KEYS(TrailPassRewardItemContainer, (_goldReward, "goldReward"), (_freeReward, "freeReward"),
            (_levelText, "levelText"), (_levelObject, "levelObject"), (_nextMark, "nextMark"),
            (_horseshoeSkeleton, "horseshoeSkeleton"))

/// The rewards page of the trail pass's window: a long track with a column for each level and a large last reward. The
/// cat waits at the player's level, and walks on when the player has climbed.
class TrailPassAwardsSubwindowController : public Subwindow {
public:
    void SetActive(bool value) override;

    // Both end with the scroll. `speed` counts steps of ten units in a fiftieth of a second.

    /// To the first reward that waits to be taken.
    Task<> MoveScrollToReward(float speed, bool instantly);
    Task<> MoveScrollToEnd(float speed, bool instantly);

    void RenderItems();

private:
    void SetUp() override;
    void Open();
    void Close();

    /// With column `index` on the left.
    Task<> ScrollToIndex(int index, float speed, bool instantly);
    /// The last level has no column, but the large cell behind them.
    int ColumnCount() const { return static_cast<int>(_items.size()); }
    float ColumnX(int index) const { return static_cast<float>(index) * _columnWidth; }
    std::optional<int> FirstWaitingReward() const;
    void CheckPointers();

    void UpdateCat();
    void PlaceCat(int index);
    void StartCatMoving(int lastIndex, int currentIndex);

    void OnCollect(int index, bool isGold);
    void OnGoldenTicketClick();

    Ref<ScrollView> _scroll;
    Ref<CanvasRect> _container;
    Ref<TrailPassRewardItemContainer> _rewardTemplate;
    Ref<SceneObject> _rewardContainer;
    Ref<TrailPassRewardItem> _lastReward;
    Ref<SceneObject> _backgroundObject;
    Ref<SceneObject> _backgroundContainer;
    Ref<Button> _leftGiftPointer;
    Ref<Button> _rightGiftPointer;
    Ref<Button> _goldenTicketButton;
    Ref<SceneObject> _goldenTicketPoint;
    Ref<TrailPassCatAnimationController> _catAnimationController;
    Ref<SceneObject> _catContainer;

    std::vector<Ref<TrailPassRewardItemContainer>> _items;
    std::vector<Ref<SceneObject>> _backgroundImages;
    float _columnWidth = 1;
    std::optional<int> _catLevel;  // where it is, or is walking to
    bool _isCatWalking = false;
    Tween _catWalk;
    Subscriptions _whileShown;
    Inject<TrailPassesPublicModel> _passes;
    Inject<TrailPassEventObserver> _observer;
    Inject<IAwardWindowTransferProvider> _awards;
    Inject<IGameManager> _game;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(TrailPassAwardsSubwindowController);
};
RECORD_DERIVED(TrailPassAwardsSubwindowController, Subwindow, (_scroll, "scroll"), (_container, "container"),
               (_rewardTemplate, "rewardTemplate"), (_rewardContainer, "rewardContainer"), (_lastReward, "lastReward"),
               (_backgroundObject, "backgroundObject"), (_backgroundContainer, "backgroundContainer"),
               (_leftGiftPointer, "leftGiftPointer"), (_rightGiftPointer, "rightGiftPointer"),
               (_goldenTicketButton, "goldenTicketButton"), (_goldenTicketPoint, "goldenTicketPoint"),
               (_catAnimationController, "catAnimationController"), (_catContainer, "catContainer"))

}  // namespace Ombrel::Tuppet
