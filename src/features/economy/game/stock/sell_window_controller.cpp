#include "features/economy/game/stock/sell_window_controller.h"

#include "economy/game/stock/stock_manager.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(SellWindowController)

void SellWindowController::OnSellBttnClick() {
    const ItemPair goods{CustomParams().MaterialId, Amount()};
    FireClose();
    _shop->Sell(goods, _sellBttn->Object().WorldPosition());
}

// The window opens towards the middle of the screen, where there is room for it.
void SellWindowController::RePosition() {
    const Vec2 target = CustomParams().WindowPosition;
    const bool isHigh = target.Y > Object().Get<CanvasRect>()->WorldBounds().Centre().Y;
    _upCorner->SetActive(isHigh);
    _downCorner->SetActive(!isHigh);

    // In local units, as the animation may have scaled the content.
    _content->SetWorldPosition(target);
    _content->SetLocalPosition(_content->LocalPosition() - (isHigh ? _upCorner : _downCorner)->LocalPosition());
}

}  // namespace Ombrel::Tuppet
