// The windows that ask for a payment.
#pragma once

#include "kit/canvas/label.h"
#include "ui/windows/engine/purchase_window_params.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

/// The base of a window that sells one thing and takes the price itself.
class BuyObjectWindowController : public TypedWindowController<BuyObjectWindowParams> {
protected:
    virtual void OnBuyClick();
    virtual void OnBuyImplement();
    /// Shows the price.
    virtual void SetView();
    virtual bool CanBuy() = 0;
    virtual void RemoveRequiredItems() = 0;

    Ref<Button> _buyButton;
    Ref<Button> _closeButton;
    Ref<Label> _priceText;

private:
    void BeforeOpenHook() final;

    RECORD_FRIEND(BuyObjectWindowController);
};
RECORD_DERIVED(BuyObjectWindowController, BaseWindowController, _buyButton, _closeButton, _priceText)

class BuySlotWindowController : public TypedWindowController<BuySlotWindowParams> {
protected:
    void BeforeOpenHook() override;

private:
    Ref<Button> _buyButton;
    Ref<Label> _priceText;

    RECORD_FRIEND(BuySlotWindowController);
};
RECORD_DERIVED(BuySlotWindowController, BaseWindowController, (_buyButton, "buyButton"), (_priceText, "priceText"))

/// A message with a picture, and a price on its button.
class ConfirmPurchaseMessageWindow : public TypedWindowController<ConfirmPurchaseWindowParams> {
protected:
    void BeforeOpenHook() override;

private:
    Ref<Label> _titleText;
    Ref<Label> _messageText;
    Ref<Label> _greenButtonText;
    Ref<Label> _greenButtonCounter;
    Ref<Button> _closeButton;
    Ref<Button> _greenButton;
    Ref<Image> _messageImage;
    Ref<Image> _buttonIcon;

    RECORD_FRIEND(ConfirmPurchaseMessageWindow);
};
RECORD_DERIVED(ConfirmPurchaseMessageWindow, BaseWindowController, _titleText, _messageText, _greenButtonText,
               _greenButtonCounter, _closeButton, _greenButton, _messageImage, _buttonIcon)

}  // namespace Ombrel::Engine
