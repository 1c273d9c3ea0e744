// The mine's window: a tool is dragged onto the shaft, and the ore flies out into a cart.
#pragma once

#include "buildings/game/mine/mine_unit_behaviour.h"
#include "economy/engine/rewards/default_reward_action_component.h"
#include "features/production/game/crafts/workshop_views.h"
#include "features/production/game/mine/mine_views.h"
#include "kit/scene/motion/curve.h"
#include "ui/components/engine/dragging/draggable_scroll_view.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/crafts/craft_window_params.h"

namespace Ombrel::Engine {
class IStockModel;
class ITill;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class StockCapacityService;

/// The tool is taken and the order saved in the frame of the drop. The ore is collected when it has landed, when the
/// next tool is dropped or the window closes before that, or at the next opening when the game has ended in between.
class MineWindowController : public TypedWindowController<MineWindowParams>, public ICraftUnitWindow {
public:
    Vec2 GetCraftColliderPosition(std::string_view) const override { return draggableScrollView->DropPosition(); }
    HoverComponent* GetCraftHoverComponent(std::string_view orderId) const override;

private:
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void BeforeCloseHook() override;
    void AfterCloseHook() override;

    MineUnitBehaviour* Mine() { return CustomParams().MineUnitBehaviour.Get(); }
    void CreateItem(const MiningOrder& order);
    void RefreshItems();
    void OnDragFinish(const MiningOrder& order, bool isInside);
    void StartMining(const MiningOrder& order);
    void PlayToolSound(std::string_view toolId);

    Task<> DigAsync(MineSlotScheme slot);
    void EndDigging();
    void ShowDigEffect(std::string_view orderId);
    /// `across` is where it lands, from 0 at the left of the target to 1 at its right.
    void ThrowOut(const ItemPair& ore, float across);
    void CollectReward();

    Ref<DraggableScrollView> draggableScrollView;
    Ref<MineInfoController> _infoPanel;
    Ref<MineAnimationController> _mineAnimation;
    Ref<CraftWorker> _worker;
    /// By the number of the order. They stay switched off, and their copies go below `_effectsParent`.
    std::vector<Ref<SceneObject>> _digEffects;
    Ref<SceneObject> _effectsParent, _flyTextPoint;
    Ref<DefaultRewardActionComponent> _rewardTemplate;
    /// The spawn point and the target are siblings of the parent, which stands on their origin.
    Ref<SceneObject> _rewardParent, _rewardSpawnPoint;
    Ref<CanvasRect> _rewardTarget;
    Curve _flyCurve;
    float _flyAmplitude = 0;

    std::vector<std::pair<Ref<MineDraggableItem>, ItemPair>> _tools;
    Ref<Voice> _windowSound;
    TaskScope _digging;
    Inject<IStockModel> _stock;
    Inject<ITill> _till;
    Inject<StockCapacityService> _capacity;
    Inject<Random> _random;

    RECORD_FRIEND(MineWindowController);
};
RECORD_DERIVED(MineWindowController, BaseWindowController, draggableScrollView, _infoPanel, _mineAnimation, _worker,
               _digEffects, _effectsParent, _flyTextPoint, _rewardTemplate, _rewardParent, _rewardSpawnPoint,
               _rewardTarget, _flyCurve, _flyAmplitude)

}  // namespace Ombrel::Tuppet
