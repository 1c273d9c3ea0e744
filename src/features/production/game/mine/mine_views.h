// The parts of the mine's window.
#pragma once

#include "buildings/game/mining/mine_unit_behaviour.h"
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

/// A tool in the strip, with the count that the warehouse holds.
class MineDraggableItem : public MaterialItemBehaviour {
public:
    std::string CountsToString(int /*need*/, int available) const override { return Format("x{0}", available); }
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

/// The shaft with its two lamps. Its chart has the flags "Over", "Green" and "Red".
class MineAnimationController : public Component {
public:
    /// Whether a tool is held over the shaft.
    void SetOver(bool isOver) { _animator->SetFlag("Over", isOver); }
    void ShowGreenLamp() { ShowLamp(false); }
    void ShowRedLamp() { ShowLamp(true); }

private:
    void OnEnable() override { ShowLamp(_isRed); }
    void ShowLamp(bool isRed);

    Ref<StateAnimator> _animator;
    bool _isRed = false;

    RECORD_FRIEND(MineAnimationController);
};
RECORD(MineAnimationController, _animator)

}  // namespace Ombrel::Tuppet
