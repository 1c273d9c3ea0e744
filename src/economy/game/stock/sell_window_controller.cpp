/*
 * Lets the player choose how many of one item to sell, and sells them. Every change of the amount
 * goes through `ChangeOrder`, which keeps it in range and redraws the count, the price and the
 * buttons. Holding plus or minus runs a tween that calls it again and again. The sale takes the
 * goods first and sends the payment only if that worked.
 */
#include "economy/game/stock/sell_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/items_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/numbers.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

COMPONENT(SellWindowController, OnSellBttnClick)

SellWindowParams::SellWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

void SellWindowController::Initialize() {
    // The target is asked for at each press, as the stock is not known until the window opens.
    CountWhileHeld(*_plusBttn, [this] { return _maxOrderCount; });
    CountWhileHeld(*_minusBttn, [] { return 1; });
}

void SellWindowController::BeforeOpenHook() {
    _titleTxt->SetTextKey(Item().Title);
    // Only the currency is used here; the amount is not set for this opening yet.
    _costMaterialIcon->SetSprite(_atlases->GetSprite(Price().first, "items"));
    _maxOrderCount = _stock->TotalCount(Item().Id());
    // The larger half: 7 in stock start at 4. `_maxOrderCount` must be set by now, as
    // `ChangeOrder` limits the amount by it.
    ChangeOrder(_maxOrderCount - _maxOrderCount / 2);
    RePosition();
}

void SellWindowController::OnSellBttnClick() {
    const std::string id = Item().Id();
    const int count = _currOrderCount;
    // Built before the window closes, while the chosen amount, the item and the icon's place can
    // still be read.
    RewardSignal payment = RewardSignal(Price(), WindowName).AddPosition(_costMaterialIcon->Object().WorldPosition());

    FireClose();
    // If the stock does not give up the goods, there is neither an event nor a payment.
    if (!_stock->TakeItem(id, count, WindowName)) return;
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::ItemSell)
                              .Add(EventParams::Amount, count)
                              .Add(EventParams::ID, id)
                              .Add(EventParams::AchievementAmount, count));
    _signals->Fire(payment);
}

const ItemPublicScheme& SellWindowController::Item() { return _items->Content().At(CustomParams().MaterialId); }

ItemPair SellWindowController::Price() {
    const auto& [currency, unitPrice] = Item().Config.SellPrice;
    // Rounded up once for the whole amount and not for each unit: 3 at 1.5 cost 5, not 6.
    return {currency, CeilToInt(unitPrice * static_cast<float>(_currOrderCount))};
}

// The window opens towards the middle of the screen, where there is room for it.
void SellWindowController::RePosition() {
    const Vec2 target = CustomParams().WindowPosition;
    const bool isHigh = target.Y > Object().Get<CanvasRect>()->WorldBounds().Centre().Y;
    _upCorner->SetActive(isHigh);
    _downCorner->SetActive(!isHigh);

    // In local units, as the animation may have scaled the content.
    _content->SetWorldPosition(target);
    // With its origin on the target, the content is moved back by the corner's own offset, so that
    // the tip of the corner lands on the target.
    _content->SetLocalPosition(_content->LocalPosition() - (isHigh ? _upCorner : _downCorner)->LocalPosition());
}

void SellWindowController::CountWhileHeld(Button& button, std::function<int()> target) {
    Keep(button.StateChanged.On([this, target = std::move(target)](ControlState state) {
        // Any change of state stops the run, so letting go of the button ends it and a new press
        // never runs beside an old one.
        _tweenCounter.Kill();
        if (state == ControlState::Pressed) ChangeCount(target());
    }));
}

void SellWindowController::ChangeCount(int target) {
    constexpr int Slowest = 5, Fastest = 8;  // units a second

    // One step at once, so that the shortest tap counts.
    ChangeOrder(std::clamp(target, _currOrderCount - 1, _currOrderCount + 1));
    const int start = _currOrderCount;
    const float way = static_cast<float>(target - start);
    // The pace is the starting amount, held between 5 and 8 units a second on average. From 3
    // towards 23, the first step gives 4, and the other 19 take 19 / 5 = 3.8 seconds, slow at
    // first and faster towards the end.
    const float seconds = std::abs(way) / static_cast<float>(std::clamp(start, Slowest, Fastest));
    // Counted from `start` and not from the current amount, so that fractions lost in one step do
    // not add up.
    const auto step = [=, this](float share) { ChangeOrder(start + static_cast<int>(way * share)); };
    _tweenCounter = Tween::Over(*this, seconds, step).Eased(Ease::InCubic).Play();
}

void SellWindowController::ChangeOrder(int wished) {
    // The lower limit is applied last, so the amount is 1 even with an empty stock.
    _currOrderCount = std::max(std::min(wished, _maxOrderCount), 1);
    _materialCountTxt->SetText(std::to_string(_currOrderCount));
    // The price is read from `_currOrderCount`, which therefore has to be set first.
    _costMaterialCountTxt->SetText(ConvertToCashForm(Price().second));
    _plusBttn->Object().SetActive(_currOrderCount != _maxOrderCount);
    _minusBttn->Object().SetActive(_currOrderCount > 1);
}

}  // namespace Ombrel::Tuppet
