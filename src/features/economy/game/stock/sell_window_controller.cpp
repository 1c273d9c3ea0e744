#include "features/economy/game/stock/sell_window_controller.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

COMPONENT(SellWindowController)

void SellWindowController::OnSellBttnClick() {
    const std::string id = CustomParams().MaterialId;
    const int count = Amount();
    RewardSignal payment = RewardSignal(Price(), WindowName).AddPosition(_sellBttn->Object().WorldPosition());

    FireClose();
    if (count < 1 || !_stock->HasItem(id, count)) return;
    _stock->TakeItem(id, count, WindowName);
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::ItemSell)
                              .Add(EventParams::Amount, count)
                              .Add(EventParams::ID, id)
                              .Add(EventParams::AchievementAmount, count));
    _signals->Fire(payment);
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
