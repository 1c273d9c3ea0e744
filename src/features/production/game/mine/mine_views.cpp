#include "features/production/game/mine/mine_views.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "economy/game/items/item_provider.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(MineDraggableItem)
COMPONENT(MineInfoController)
COMPONENT(MineAnimationController)

void MineInfoController::SetupView(const std::string& orderId) {
    const MiningOrder* order = _mine ? _mine->FindOrder(orderId) : nullptr;
    if (!order) return;
    const auto& [ore, count] = order->MainItems.at(0);
    _title->Localize(_items->GetTitle(order->Required.at(0).first));
    _mainProduct->Initialize(_atlases->GetSprite(ore, "items"), _boosterLayer.GetRewardCountForNow(count));
    _randomProduct->Initialize(_atlases->GetSprite("random_ore", "items"), order->randomItems);
}

void MineAnimationController::ShowLamp(bool isRed) {
    _isRed = isRed;
    _animator->SetFlag("Green", !isRed);
    _animator->SetFlag("Red", isRed);
}

}  // namespace Ombrel::Tuppet
