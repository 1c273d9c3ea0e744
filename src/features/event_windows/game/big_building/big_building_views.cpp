/*
 * Draws three pieces of an event's windows, an order card, a stage chest and a shop offer, and
 * passes their taps to callbacks given by the owner. The order card stores its Params in Setup,
 * and from then on stock signals, the hold timer and its buttons all work from that stored order.
 * It shows one of two views: a countdown with a price while the order is held, or the goods and
 * the reward once it is free. The offer card instead reads its Params from its list data at each
 * update and each tap.
 */
#include "features/event_windows/game/big_building/big_building_views.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/formulas/i_formulas_provider.h"
#include "buildings/game/i_find_unit_service.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "core/game/timer_create_hold.h"
#include "economy/engine/buying/base_buy_item_windows.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/switches/toggleable_component.h"

namespace Ombrel::Tuppet {

COMPONENT(BigBuildingEventWindowCard)
COMPONENT(ChestProgressItem)
COMPONENT(EventShopCard)

// ---- The order

void BigBuildingEventWindowCard::OnCreate() {
    _giveButton->SetOnlyListener([this] { OnGiveClick(); });
    _skipButton->SetOnlyListener([this] { _params.OnSkipClick(_params.Order); });
    Keep(_signals->On<StockChangedSignal>([this] { ShowWhetherItIsReady(); }));
}

void BigBuildingEventWindowCard::Setup(Params params) {
    // It has shown another order before.
    Button::OfferAll(Object());
    // RefreshView reads the order from _params, so the new one has to be stored first.
    _params = std::move(params);
    RefreshView();
}

void BigBuildingEventWindowCard::RefreshView() {
    const CitizenOrderPrivateItem& order = *_params.Order;
    const bool isFree = !IsInHoldingState(order, _time->CurrentTime());
    _normalView->SetActive(isFree);
    _holdVew->SetActive(!isFree);
    // A held order needs only the countdown; goods and reward are filled in when a later refresh
    // finds it free, which is what the last callback is for.
    if (!isFree) {
        return _timer.Start(
            order.CreateAt, order.Hold, [this](int left) { OnTimerTick(left); }, nullptr, [this] { RefreshView(); });
    }

    // A speed-up can free the order while the countdown still runs, so the free path stops it
    // here.
    _timer.Stop();
    // With three cells and two goods, cells 0 and 1 are filled, while cell 2 is switched off and
    // skipped before Required() is read past its end.
    for (std::size_t index = 0; index < _required.size(); ++index) {
        _required[index]->Object().SetActive(index < order.Required().size());
        if (index >= order.Required().size()) continue;
        const auto& [id, count] = order.Required()[index];
        _required[index]->SetupMaterial(id);
        _required[index]->SetupCount(count, _stock->TotalCount(id), true);
    }
    // Stands before the return below, so that an order without a reward still gets the right
    // button state.
    ShowWhetherItIsReady();
    if (order.Reward().empty()) return;
    _rewardIcon->SetSprite(_atlases->GetSprite(order.Reward().front().first, "items"));
    _rewardCount->SetText("x" + ConvertToCashForm(order.Reward().front().second));
}

void BigBuildingEventWindowCard::ShowWhetherItIsReady() {
    // The stock listener is set at creation, so a signal can come before the first Setup, when
    // there is no order yet.
    if (!_params.Order) return;
    _giveButton->Object().Get<ToggleableComponent>()->SetState(_stock->HasItems(_params.Order->Required()));
}

void BigBuildingEventWindowCard::OnTimerTick(int secondsLeft) {
    _countdown->SetText(_timeConvert->SecondsToStringLocalized(secondsLeft, true));
    const int price = _formulas->GetSpeedUpCost(secondsLeft);
    // The refresh follows the callback at once, so an order freed by it changes its view without
    // waiting for another tick.
    const auto speedUp = [this] {
        _params.OnSpeedUpClick(_params.Order);
        RefreshView();
    };
    _speedUpButton->ShowPrice("speed_up:skip_wait", {CurrencyName::Hard, price}, {speedUp, _params.IsRunning});
}

void BigBuildingEventWindowCard::OnGiveClick() {
    // The till receives this deed along with its condition, for the card may be gone or show
    // another order by the time it is done. If the tap was on order 7 and the card now shows 9,
    // the condition says no, as it does once the event is over.
    const Deed give{[this] { _params.OnGiveClick(_params.Order, _rewardIcon->Object().WorldPosition()); },
                    [self = Ref(this), id = Id()] { return self && self->Id() == id && self->_params.IsRunning(); }};
    const auto search = [self = Ref(this)](const std::string& itemId) {
        if (self) self->OnSearchButtonClick(itemId);
    };
    if (_till->CanPay(_params.Order->Required(), give, {.OnSearch = search})) give.Do();
}

void BigBuildingEventWindowCard::OnSearchButtonClick(const std::string& itemId) {
    _signals->Fire(CloseWindowSignal{BuyItemDialogParams::WindowName});
    _params.OnSearch();
    _signals->Fire(RegisterCommandSignal{_findUnit->GetFindUnitForCraft(itemId)});
}

// ---- The chest

void ChestProgressItem::Setup(int index, bool isGreen, std::function<void(int)> onPress, int type) {
    _index = index;
    _onPress = std::move(onPress);
    SetIsGreen(isGreen);
    // AnyType leaves the looks alone. With four looks, type 2 switches on look 2 and switches off
    // 0, 1 and 3.
    if (type == AnyType) return;
    for (int look = 0; look < static_cast<int>(_gameObjectChangeActive.size()); ++look)
        _gameObjectChangeActive[look]->SetActive(look == type);
}

void ChestProgressItem::SetIsGreen(bool isGreen) {
    _greenObj->SetActive(isGreen);
    _redObj->SetActive(!isGreen);
}

// ---- The offer

void EventShopCard::OnCreate() {
    _hitArea->SetOnlyListener([this] { OnTap(); });
}

void EventShopCard::UpdateComponents() {
    // These names bind by position, so they must keep the order of the fields in Params.
    const auto& [offer, onClick, isPurchased, isLocked] = UserData<Params>();
    _productIcon->SetSprite(_atlases->GetSprite(offer.Id + "_preview", "units"));
    _titleLocale->Localize(_shop->GetShopData(offer.Id).Title);
    _currencyIcon->SetSprite(_atlases->GetSprite(offer.Currency, "items"));
    _currencyField->SetText(ConvertToCashForm(offer.Price));
    _priceWatch->Watch(offer.Currency, offer.Price);
    SetLook(!isPurchased && !isLocked, isPurchased);
}

// A purchase outranks a lock: with both flags set, the check shows and the lock does not.
void EventShopCard::SetLook(bool isNormal, bool isPurchased) {
    _hiddableContent->SetAlpha(isNormal ? 1 : 0.55f);
    _currencyDisplay->SetActive(isNormal);
    _checkIcon->SetActive(isPurchased);
    _lockIcon->SetActive(!isNormal && !isPurchased);
}

void EventShopCard::OnTap() {
    const Params& params = UserData<Params>();
    // SetLook leaves the hit area on, so a bought or locked offer has to be turned away here.
    if (!params.IsLocked && !params.IsPurchased) params.OnClick(params.Offer, _productIcon->Object().WorldPosition());
}

}  // namespace Ombrel::Tuppet
