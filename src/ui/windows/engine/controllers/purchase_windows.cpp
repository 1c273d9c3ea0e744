/*
 * Fills three payment windows from their parameters just before they open. The object window runs
 * its purchase itself: a click has to pass CanBuy, then the window closes, the subclass removes
 * the required items and the caller's OnBuy follows. The other two remove nothing here and pass
 * the caller's callbacks to their buttons through OfferAnswer.
 */
#include "ui/windows/engine/controllers/purchase_windows.h"

#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

namespace {

void ShowIfAny(Image& image, const SpriteRef& sprite) {
    image.SetSprite(sprite);
    // Switched both ways, so a later call with a sprite brings a hidden picture back.
    image.Object().SetActive(sprite != nullptr);
}

}  // namespace

COMPONENT(BuySlotWindowController)
COMPONENT(ConfirmPurchaseMessageWindow)

void BuyObjectWindowController::BeforeOpenHook() {
    KeepWhileOpen(_buyButton->Clicked.On([this] { OnBuyClick(); }));
    KeepWhileOpen(_closeButton->Clicked.On([this] { FireClose(); }));
    SetView();
}

void BuyObjectWindowController::OnBuyClick() {
    // A refused click leaves the window open and removes nothing.
    if (!CanBuy()) return;
    FireClose();
    OnBuyImplement();
}

void BuyObjectWindowController::OnBuyImplement() {
    // The removal comes first, so OnBuy runs after the subclass has taken its items.
    RemoveRequiredItems();
    if (CustomParams().OnBuy) CustomParams().OnBuy();
}

void BuyObjectWindowController::SetView() {
    _priceText->SetText(ConvertToCashForm(CustomParams().Price));
    _buyButton->SetPrice({CustomParams().ObjectToBuy, CustomParams().Price});
}

void BuySlotWindowController::BeforeOpenHook() {
    OfferAnswer(*_buyButton, true, CustomParams().OnBuy);
    _priceText->SetText(ConvertToCashForm(CustomParams().Price));
    _buyButton->SetPrice({"slot", CustomParams().Price});
}

void ConfirmPurchaseMessageWindow::BeforeOpenHook() {
    const Params& message = CustomParams();
    OfferAnswer(*_closeButton, message.IsCloseButtonVisible, message.OnCloseButtonClick);
    // Or-ed in, so effects that were already set stay.
    if (message.IsCloseButtonVisible) _missClickEffect = _missClickEffect | WindowMissClickEffect::CloseWindow;

    OfferAnswer(*_greenButton, message.OnGreenButtonClick != nullptr, message.OnGreenButtonClick);
    _greenButtonText->SetTextKey(message.GreenButtonTextKey);
    _greenButtonCounter->SetText(std::to_string(message.GreenButtonCounter));

    ShowIfAny(*_messageImage, message.MainSprite);
    ShowIfAny(*_buttonIcon, message.ButtonSprite);
    _titleText->SetTextKey(message.TitleKey);
    _messageText->SetTextKey(message.MessageKey, message.MessageParams);
}

}  // namespace Ombrel::Engine
