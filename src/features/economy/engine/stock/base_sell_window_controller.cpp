/*
 * Keeps the chosen amount, its price and the two buttons in step while the player decides how much
 * to sell. Each change of the amount goes through ChangeOrder, which holds it within the stock and
 * redraws what depends on it. A held button runs a tween that calls ChangeOrder again and again,
 * and any change of the button's state stops it.
 */
#include "features/economy/engine/stock/base_sell_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/i_base_item_provider.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/numbers.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Engine {

SellWindowParams::SellWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

void BaseSellWindowController::Initialize() {
    // The limit is read at the press, because it is set anew at each opening, after this runs.
    CountWhileHeld(*_plusBttn, [this] { return _maxOrderCount; });
    CountWhileHeld(*_minusBttn, [] { return 1; });
    Keep(_sellBttn->Clicked.On([this] { OnSellBttnClick(); }));
}

void BaseSellWindowController::BeforeOpenHook() {
    const std::string& id = CustomParams().MaterialId;
    RePosition();
    _titleTxt->SetTextKey(_items->GetTitle(id));
    _materialIcon->SetSprite(_atlases->GetSprite(id, "items"));
    _costMaterialIcon->SetSprite(_atlases->GetSprite(Price().first, "items"));
    // As the warehouse shows it.
    _maxOrderCount = _stock->Count(id);
    // Half, rounded up: a stock of 5 starts at 3, and a stock of 1 at 1.
    ChangeOrder(_maxOrderCount - _maxOrderCount / 2);
}

ItemPair BaseSellWindowController::Price() {
    const auto& [currency, unitPrice] = _items->GetSellPrice(CustomParams().MaterialId);
    // Rounded up once for the whole amount: 5 pieces at 0.3 cost 2, not 5.
    return {currency, CeilToInt(unitPrice * static_cast<float>(_currOrderCount))};
}

void BaseSellWindowController::CountWhileHeld(Button& button, std::function<int()> target) {
    Keep(button.StateChanged.On([this, target = std::move(target)](ControlState state) {
        _tweenCounter.Kill();
        if (state == ControlState::Pressed) ChangeCount(target());
    }));
}

void BaseSellWindowController::ChangeCount(int target) {
    constexpr float InFirstSecond = 8;

    // One step at once, so that the shortest tap counts.
    ChangeOrder(std::clamp(target, _currOrderCount - 1, _currOrderCount + 1));
    const int start = _currOrderCount;
    // The easing covers way * (t / seconds)², which with the duration below is 8t² for any
    // distance: 8 pieces after one second, 32 after two.
    const float way = static_cast<float>(target - start);
    // Ever faster, and the first steps come as soon however far it is.
    const float seconds = std::sqrt(std::abs(way) / InFirstSecond);
    const auto step = [=, this](float share) { ChangeOrder(start + static_cast<int>(way * share)); };
    _tweenCounter = Tween::Over(*this, seconds, step).Eased(Ease::InQuad).Play();
}

void BaseSellWindowController::ChangeOrder(int wished) {
    // The stock has the last word, so an empty one gives 0 and not 1. Both buttons are then
    // hidden.
    _currOrderCount = std::min(std::max(wished, 1), _maxOrderCount);
    UpdateOrderCountTxt(_currOrderCount);
    _costMaterialCountTxt->SetText(ConvertToCashForm(Price().second));
    _plusBttn->Object().SetActive(_currOrderCount != _maxOrderCount);
    _minusBttn->Object().SetActive(_currOrderCount > 1);
}

}  // namespace Ombrel::Engine
