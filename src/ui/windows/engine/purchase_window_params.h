// What the windows that ask for a payment show. Each closes first and calls back then.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Engine {

class PopUpWindowBehaviour;

struct BuyObjectWindowParams : BaseWindowParams {
    BuyObjectWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

    /// After the price has been taken.
    std::function<void()> OnBuy;
    int Price = 0;

    // The rest is for the subclasses of the window.
    /// Has to take the price.
    std::function<void(const std::string&)> OnItemBought;
    std::string LeftButtonTextLocale;
    std::string CurrencyName;
    std::string ObjectToBuy;
    std::string ObjectToBuyAtlasKey = "items";
    std::string TitleLocale;
    std::string DescriptionLocale;
    /// The items that the thing gives access to.
    std::vector<std::string> Goods;
};
RECORD_DERIVED(BuyObjectWindowParams, BaseWindowParams, Price, LeftButtonTextLocale, CurrencyName, ObjectToBuy,
               ObjectToBuyAtlasKey, TitleLocale, DescriptionLocale, Goods)

struct BuySlotWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "BuySlotWindow";

    explicit BuySlotWindowParams(int price = 0, std::function<void()> onBuy = {})
        : OnBuy(std::move(onBuy)), Price(price) {
        WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    }

    /// Has to take the price.
    std::function<void()> OnBuy;
    int Price;
};
RECORD_DERIVED(BuySlotWindowParams, BaseWindowParams, Price)

/// Its texts are keys of the language table.
struct ConfirmPurchaseWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "ConfirmPurchaseWindow";

    ConfirmPurchaseWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

    std::string TitleKey;
    std::string MessageKey;
    /// Fill the message's placeholders.
    std::vector<std::string> MessageParams;
    SpriteRef MainSprite;
    /// On the green button; may be null.
    SpriteRef ButtonSprite;
    std::string GreenButtonTextKey = "buy";
    int GreenButtonCounter = 0;

    /// The green button is shown only when it has an action.
    std::function<void()> OnGreenButtonClick;
    std::function<void()> OnCloseButtonClick;
    /// Also lets a click beside the window close it.
    bool IsCloseButtonVisible = false;
};
RECORD_DERIVED(ConfirmPurchaseWindowParams, BaseWindowParams, TitleKey, MessageKey, MessageParams, GreenButtonTextKey,
               GreenButtonCounter, IsCloseButtonVisible)

}  // namespace Ombrel::Engine
