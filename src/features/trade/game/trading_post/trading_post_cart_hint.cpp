#include "features/trade/game/trading_post/trading_post_cart_hint.h"

#include "balance/game/formulas/formulas_provider.h"
#include "buildings/game/trading_post/trading_post_unit_behaviour.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "economy/engine/stock/stock_services.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "map/engine/camera/cameras_manager.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

COMPONENT(TradingPostCartHint)

void TradingPostCartHint::OnCreate() {
    Keep(_speedUpButton->Clicked.On([this] { OnSpeedUp(); }));
    Keep(_ticketBttn->Clicked.On([this] { OnTicket(); }));
}

void TradingPostCartHint::Initialize(HintCloudsPool& pool, const HintParam& param, int targetId) {
    BaseHintView::Initialize(pool, param, targetId);
    _data = param.As<TradingPostHintParams>();
    FollowCart();

    const ItemPairs goods = _data.Order->Cargo();
    for (std::size_t i = 0; i < _rewardImages.size(); ++i) {
        _rewardImages[i]->Object().Parent()->SetActive(i < goods.size());
        if (i < goods.size()) _rewardImages[i]->SetSprite(_descriptions.IconOf(goods[i].first, "items"));
    }
    _ticketBttn->Object().SetActive(_stock->TotalCount(TradingPostUnitBehaviour::TicketId) > 0);

    if (!_data.Order->Timer) return;
    _tick = _data.Order->Timer->SubscribeToTick([this](int secondsLeft) {
        _speedUpPriceText->SetText(std::to_string(PriceOf(secondsLeft)));
        _timeText->SetText(TimeConvertUtil::SecondsToString(secondsLeft));
    });
}

void TradingPostCartHint::OnDisable() {
    _tick.Reset();
    BaseHintView::OnDisable();
}

void TradingPostCartHint::FollowCart() {
    const Camera* camera = _cameras->CurrentCamera();
    if (!camera || !_data.CartTransform) return;
    const Vec2 rise{0, _hintVerticalOffset * Object().ToWorld().Scale().Y};
    Object().SetWorldPosition(camera->WorldToScreen(_data.CartTransform->WorldPosition()) + rise);
}

int TradingPostCartHint::PriceOf(int secondsLeft) const {
    return secondsLeft < 1 ? 1 : _formulas->GetSpeedUpCost(secondsLeft).value();
}

// The trip may have ended since the hint opened, also by the first of two taps. It then has no countdown.
void TradingPostCartHint::OnSpeedUp() {
    if (!_data.Order->Timer) return;
    const int price = PriceOf(_data.Order->Timer->TimeLeft());
    if (_stockService->HasHard(price, true)) EndTripFor(_stockService->GetHardId(), price);
}

void TradingPostCartHint::OnTicket() {
    if (_data.Order->Timer && _stock->HasItem(TradingPostUnitBehaviour::TicketId))
        EndTripFor(TradingPostUnitBehaviour::TicketId, 1);
}

void TradingPostCartHint::EndTripFor(const std::string& itemId, int price) {
    _stock->TakeItem(itemId, price, TradingPostUnitBehaviour::Key);
    _data.OnClick(_data.Order->CartNumber);
}

}  // namespace Ombrel::Tuppet
