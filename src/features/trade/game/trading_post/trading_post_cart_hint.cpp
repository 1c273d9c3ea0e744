/*
 * Runs the hint above a travelling cart. Initialize takes over the order and the cart, fills in
 * the goods and subscribes to the countdown, whose ticks refresh the time and the price. Each late
 * update puts the hint back over the cart, and both buttons end in SpeedUp, which leaves the work
 * to the trading post.
 */
#include "features/trade/game/trading_post/trading_post_cart_hint.h"

#include "buildings/game/trading_post/trading_post_unit_behaviour.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "core/game/currency_name.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "map/engine/camera/cameras_manager.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

COMPONENT(TradingPostCartHint)

void TradingPostCartHint::OnCreate() {
    // Subscribed once, for all the carts the hint is opened on; SpeedUp reads `_data` when the
    // press comes.
    Keep(_ticketBttn->Clicked.On([this] { SpeedUp(true); }));
}

void TradingPostCartHint::Initialize(HintCloudsPool& pool, const HintParam& param, int targetId) {
    BaseHintView::Initialize(pool, param, targetId);
    _data = param.As<TradingPostHintParams>();
    // Placed at once, so that the hint does not first appear where it was last.
    FollowCart();

    const ItemPairs goods = _data.Order->Cargo();
    for (std::size_t i = 0; i < _rewardImages.size(); ++i) {
        _rewardImages[i]->Object().Parent()->SetActive(i < goods.size());
        if (i < goods.size()) _rewardImages[i]->SetSprite(_descriptions.IconOf(goods[i].first, "items"));
    }
    _ticketBttn->Object().SetActive(_stock->TotalCount(TradingPostUnitBehaviour::TicketId) > 0);

    if (!_data.Order->Timer) return;
    // The price is asked for again at each tick, along with the time left.
    _tick = _data.Order->Timer->SubscribeToTick([this](int secondsLeft) {
        if (_data.Owner)
            _speedUpButton->ShowPrice("trading_post:speed_up",
                                      {CurrencyName::Hard, _data.Owner->SpeedUpPrice(_data.Order->CartNumber)},
                                      [this] { SpeedUp(false); });
        _timeText->SetText(TimeConvertUtil::SecondsToString(secondsLeft));
    });
}

void TradingPostCartHint::OnDisable() {
    // Ends the ticks of this order, which would otherwise go on writing into a hidden hint.
    _tick.Reset();
    BaseHintView::OnDisable();
}

void TradingPostCartHint::FollowCart() {
    const Camera* camera = _cameras->CurrentCamera();
    if (!camera || !_data.CartTransform) return;
    // Turns canvas units into screen units: an offset of 40 at a scale of 0.5 lifts the hint by
    // 20.
    const Vec2 rise{0, _hintVerticalOffset * Object().ToWorld().Scale().Y};
    Object().SetWorldPosition(camera->WorldToScreen(_data.CartTransform->WorldPosition()) + rise);
}

// The trip may have ended since the hint opened, and the cart be on its next one.
void TradingPostCartHint::SpeedUp(bool usesTicket) {
    if (_data.Owner && _data.Order->Timer) _data.Owner->SpeedUpCart(_data.Order->CartNumber, usesTicket);
}

}  // namespace Ombrel::Tuppet
