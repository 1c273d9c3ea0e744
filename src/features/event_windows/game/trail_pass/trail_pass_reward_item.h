#pragma once

#include "events/game/trail_pass/trail_pass_rewards.h"
#include "flow/game/alerts/alerts_group_indicator.h"
#include "kit/animation/skeleton.h"
#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "state/engine/events/running_event.h"
#include "ui/components/engine/big_sprite_loader.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Kit {
class Atlases;
}

namespace Ombrel::Engine {
class IBaseItemProvider;
class RewardLedger;
class TrailPassesPublicModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class TrailPassEventObserver;

/// The pictures and hints of the pass's rewards.
class TrailPassRewardPictures {
public:
    /// The reward's own picture for the pass, or else that of the item or building.
    SpriteRef Of(const std::string& id) const;
    /// Of a reward with several items.
    SpriteRef ChestOf(std::string_view rewardTemplate) const { return _descriptions.ChestOf(rewardTemplate); }
    /// With title and description of an item or a building.
    TrailPassRewardHintParam HintOf(const std::string& id, Vec2 position) const;
    /// The last reward is a chest, so the hint tells of that.
    static TrailPassRewardHintParam HintOfTreasure(Vec2 position);
    /// "x3", or what a booster changes.
    static std::string CountText(const ItemPair& item);

private:
    ItemDescriptions _descriptions;
    Inject<IBaseItemProvider> _items;
    Inject<SpriteAtlasManager> _atlases;
    Inject<Atlases> _sprites;
};

/// One reward of the track: locked, to be collected, or taken. Collecting it tells the track.
/// To the tutorial, a reward that can be collected is "ReadyReward", and any other its index.
class TrailPassRewardItem : public Component, public IUITutorialTarget {
public:
    using CollectCallback = std::function<void(int index)>;

    /// Draws the cell anew. `id` is the run's calendar id.
    void Setup(RunningEvent run, int index, CollectCallback collect);
    void BumpIcon();
    void ShowTip();

    std::string Key() const override;
    CanvasRect& TargetRect() const override { return *_collectButton->Object().Get<CanvasRect>(); }
    bool IsSquare() const override { return false; }
    bool UpdatePosition() const override { return true; }
    Action OnClick() override { return ClickOn(_collectButton); }

private:
    enum class State { Locked, Available, Taken };

    void OnCreate() override;
    void ShowContent(const TrailPassReward& reward, int id, bool isTaken);
    void ShowState(State state, bool isLocked);
    void OpenLock();
    void Collect();
    std::string AlertTag() const;

    bool _gold = false;
    bool _isLastReward = false;
    Ref<Image> _minIcon;
    Ref<Image> _maxIcon;
    Ref<Label> _minCount;
    Ref<Label> _maxCount;
    Ref<SceneObject> _minPanel;
    Ref<SceneObject> _maxPanel;
    Ref<BigSpriteLoader> _bigSpriteIcon;      // only the last reward has it
    Ref<SceneObject> _specialItemBackground;  // behind buildings; may be missing
    Ref<SceneObject> _glow;
    Ref<SceneObject> _collectedCheck;
    Ref<SceneObject> _description;  // may be missing
    Ref<OpacityGroup> _canvasGroup;
    Ref<Button> _collectButton;
    Ref<Button> _bodyButton;
    Ref<Skeleton> _lockSkeleton;  // may be missing
    Ref<SceneObject> _lockIcon;
    Ref<SceneObject> _hintPoint;
    Ref<AlertsGroupIndicator> _alertsGroup;  // may be missing

    int _calendarId = 0;
    int _rewardIndex = 0;
    std::optional<TrailPassReward> _reward;
    ItemPairs _shownItems;
    std::string _rewardItemId;
    bool _lockByGold = false;
    std::optional<State> _state;
    CollectCallback _collect;
    TrailPassRewardPictures _pictures;
    Inject<TrailPassEventObserver> _observer;
    Inject<TrailPassesPublicModel> _passes;
    Inject<TrailPassRewards> _rewards;
    Inject<RewardLedger> _ledger;
    Inject<IBaseItemProvider> _items;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(TrailPassRewardItem);
};
RECORD_KEYS(TrailPassRewardItem, (_gold, "gold"), (_isLastReward, "isLastReward"), (_minIcon, "minIcon"),
            (_maxIcon, "maxIcon"), (_minCount, "minCount"), (_maxCount, "maxCount"), (_minPanel, "minPanel"),
            (_maxPanel, "maxPanel"), (_bigSpriteIcon, "bigSpriteIcon"),
            (_specialItemBackground, "specialItemBackground"), (_glow, "glow"), (_collectedCheck, "collectedCheck"),
            (_description, "description"), (_canvasGroup, "canvasGroup"), (_collectButton, "collectButton"),
            (_bodyButton, "bodyButton"), (_lockSkeleton, "lockSkeleton"), (_lockIcon, "lockIcon"),
            (_hintPoint, "hintPoint"), (_alertsGroup, "alertsGroup"))

/// Shows the next reward ahead that is worth the way, and its level.
class TrailPassKeyRewardElement : public Component {
public:
    void Refresh();
    void ShowTip();

private:
    void OnCreate() override;
    void OnEnable() override { Refresh(); }

    Ref<SceneObject> _keyRewardContainer;
    Ref<Image> _keyRewardIcon;
    Ref<SceneObject> _treasure;  // in place of the icon when the last reward is next
    Ref<SceneObject> _goldPlate;
    Ref<Label> _rewardIndexText;
    Ref<Button> _podiumRewardButton;
    Ref<SceneObject> _podiumRewardPoint;

    std::string _rewardItemId;
    int _rewardIndex = 0;
    bool _isGold = false;
    bool _isLastReward = false;
    TrailPassRewardPictures _pictures;
    Inject<TrailPassEventObserver> _observer;
    Inject<TrailPassesPublicModel> _passes;
    Inject<TrailPassRewards> _rewards;
    Inject<RewardLedger> _ledger;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(TrailPassKeyRewardElement);
};
RECORD_KEYS(TrailPassKeyRewardElement, (_keyRewardContainer, "keyRewardContainer"), (_keyRewardIcon, "keyRewardIcon"),
            (_treasure, "treasure"), (_goldPlate, "goldPlate"), (_rewardIndexText, "rewardIndex"), _podiumRewardButton,
            _podiumRewardPoint)

}  // namespace Ombrel::Tuppet
