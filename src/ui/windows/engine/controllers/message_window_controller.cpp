/*
 * Fills the message box from its request before it opens, and works out which of its three buttons
 * to offer. A button is offered when it has something to do, except that the close button goes by
 * its own flag. A message with a close button and no other answer is a notice, whose green button
 * stands in for closing.
 */
#include "ui/windows/engine/controllers/message_window_controller.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(MessageWindowController)

void MessageWindowController::BeforeOpenHook() {
    const Params& message = CustomParams();
    _titleText->SetTextKey(message.TitleKey);
    _messageText->SetTextKey(message.MessageKey, message.MessageParams);
    // Kept on the first opening, before the next line overwrites it, so a later message without a
    // picture gets the template's one back.
    if (!_friendsPicture) _friendsPicture = _handsImage->GetSprite();
    _handsImage->SetSprite(message.Picture ? message.Picture : _friendsPicture);
    _handsImage->Object().SetActive(message.Picture || message.IsFriendsMechanic);

    // What asks nothing is read and put away.
    const bool isNotice = message.IsCloseButtonVisible && !message.OnGreenButtonClick && !message.OnRedButtonClick;
    // A notice reads "ok" whatever text the request gives.
    _greenButtonText->SetTextKey(isNotice ? "ok" : message.GreenButtonTextKey);
    _redButtonText->SetTextKey(message.RedButtonTextKey);
    // In a notice, green runs the close callback, so both buttons end the same way.
    const auto& onGreen = isNotice ? message.OnCloseButtonClick : message.OnGreenButtonClick;
    OfferAnswer(*_greenButton, isNotice || onGreen, onGreen);
    // "Yes" to a question decides something. "OK" only puts the message away.
    _greenButton->SetDeed(message.OnRedButtonClick != nullptr);
    OfferAnswer(*_redButton, message.OnRedButtonClick != nullptr, message.OnRedButtonClick);
    OfferAnswer(*_closeButton, message.IsCloseButtonVisible, message.OnCloseButtonClick);
    // Added to the effects already set, so a click beside the window closes it too.
    if (message.IsCloseButtonVisible) _missClickEffect = _missClickEffect | WindowMissClickEffect::CloseWindow;
}

}  // namespace Ombrel::Engine
