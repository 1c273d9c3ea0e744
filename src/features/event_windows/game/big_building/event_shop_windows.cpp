/*
 * Fills the event shop before it opens and turns a tap on an offer into a request to buy that
 * unit. Both balances follow the stock while the window is open, and a card's tap comes back
 * through its callback to OnTapOffer. Nothing is taken from the stock here: the till is only
 * asked, and the buy signal carries the id onward.
 */
#include "features/event_windows/game/big_building/event_shop_windows.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "features/event_windows/game/big_building/big_building_views.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Tuppet {

COMPONENT(BaseShopWindowController)
COMPONENT(BigbuildingEventShopWindowController)

void BaseShopWindowController::BeforeOpenHook() {
    _eventTitle->Localize("Decor");
    ShowMoney();
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] { ShowMoney(); }));

    std::vector<EventShopCard::Params> cards;
    // Both flags of the card keep their default of false, so each offer here can be tapped.
    for (const BaseShopItem& offer : CustomParams().ShopItems)
        cards.push_back({offer, [this](const auto& chosen, Vec2 position) { OnTapOffer(chosen, position); }});
    _offers->SetData(cards);
}

void BaseShopWindowController::ShowMoney() {
    _softCount->SetText(ConvertToCashForm(_goods->TotalCount(CurrencyName::Soft)));
    _hardCount->SetText(ConvertToCashForm(_goods->TotalCount(CurrencyName::Hard)));
}

void BaseShopWindowController::OnTapOffer(const BaseShopItem& offer, Vec2 /*picturePosition*/) {
    if (State() != WindowStatesEnum::Opened) return;
    if (CurrencyName::IsCurrencySoftOrHard(offer.Currency)) {
        if (!_till->CanPay({{offer.Currency, offer.Price}})) return;
        _soundAdapter->PlaySound(SFX::UI().Stock.GetSpentMaterialSound(offer.Currency));
    }
    // The map has to be free for the unit to be placed.
    const std::string unitId = offer.Id;
    // The id was copied first because the offer refers to the card's own data, which need not
    // outlast its window.
    _signals->Fire<CloseAllWindowsSignal>();
    _signals->Fire(BuyUnitSignal{unitId, 0});
}

}  // namespace Ombrel::Tuppet
