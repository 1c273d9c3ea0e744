// The parts of the mine's window.
#pragma once

#include "buildings/game/mine/mine_unit_behaviour.h"
#include "core/engine/utility/number_helpers.h"
#include "economy/engine/rewards/default_reward_action_component.h"
#include "kit/animation/state_animator.h"
#include "ui/components/engine/cells/icon_count_field.h"
#include "ui/components/engine/dragging/i_info_controller.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
}

namespace Ombrel::Tuppet {

class IItemProvider;
class IStockCapacityService;

/// A tool in the strip, with the count that the warehouse holds.
class MineDraggableItem : public MaterialItemBehaviour {
public:
    std::string CountsToString(int /*need*/, int available) const override {
        return "x" + ConvertToCashForm(available);
    }
};
RECORD_DERIVED(MineDraggableItem, MaterialItemBehaviour)

/// The panel above a pressed tool: its first main ore, with the boosters that are on, and how many more are drawn.
class MineInfoController : public Component, public IInfoController {
public:
    void Initialize(MineUnitBehaviour& mine) { _mine = &mine; }
    void SetupView(const std::string& orderId) override;

private:
    Ref<BindLocale> _title;
    Ref<IconCountField> _mainProduct, _randomProduct;

    Ref<MineUnitBehaviour> _mine;
    MineUnitBoosterLayer _boosterLayer;
    Inject<IItemProvider> _items;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(MineInfoController);
};
RECORD(MineInfoController, _title, _mainProduct, _randomProduct)

/// The shaft with its two lamps. Its chart has the flags "Over", "Mining", "Green" and "Red".
class MineAnimationController : public Component {
public:
    /// Whether a tool is held over the shaft.
    void SetOver(bool isOver) { _animator->SetFlag("Over", isOver); }
    void ShowGreenLamp() { ShowLamp(false); }
    void ShowRedLamp() { ShowLamp(true); }

    // The window calls none of these three: they are for the cues and buttons of a view.
    void ShowMiningAnimation() { _animator->SetFlag("Mining", true); }
    void OnMiningStarted();
    void HideLamps();

private:
    void OnEnable() override { ShowLamp(_isRed); }
    void ShowLamp(bool isRed);

    Ref<StateAnimator> _animator;
    bool _isRed = false;

    RECORD_FRIEND(MineAnimationController);
};
RECORD(MineAnimationController, _animator)

/// An ore with how much of it can be found, or with the level at which it opens. The present window shows none.
class MineInfoItem : public Component {
public:
    void SetImage(SpriteRef sprite) { _image->SetSprite(std::move(sprite)); }
    void SetCount(int min, int max);
    void SetLevel(int level);

private:
    void ShowLocked(bool isLocked);

    Ref<Image> _image;
    Ref<Label> _count, _level;
    Ref<SceneObject> _levelLock;

    RECORD_FRIEND(MineInfoItem);
};
RECORD(MineInfoItem, _image, _count, _level, _levelLock)

/// A cart in which the ore waits for a tap. The present window collects by itself, and has none.
class MineSlotController : public Component {
public:
    /// The slot has to outlive the view's use.
    void Setup(const MineSlotScheme& slot, std::function<void()> onCollect);
    void RefreshView();
    /// The ore dips into the cart, and is then collected as by a tap.
    void PlayAnimation();

private:
    void OnCartClick();

    Ref<Button> _cartButton, _rewardButton;
    /// The container holds the icons, and lies below the parent.
    Ref<SceneObject> _rewardParent, _rewardContainer;
    Ref<DefaultRewardActionComponent> _iconTemplate;

    const MineSlotScheme* _slot = nullptr;
    std::function<void()> _onCollect;
    std::vector<Ref<DefaultRewardActionComponent>> _icons;
    Tween _dip;
    Inject<IStockCapacityService> _capacity;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(MineSlotController);
};
RECORD(MineSlotController, _cartButton, _rewardButton, _rewardParent, _rewardContainer, _iconTemplate)

}  // namespace Ombrel::Tuppet
