#include "ui/windows/engine/controllers/message_window_controller.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(MessageWindowController)

void MessageWindowController::BeforeOpenHook() {
    const Params& message = CustomParams();
    _titleText->SetTextKey(message.TitleKey);
    _messageText->SetTextKey(message.MessageKey, message.MessageParams);
    if (!_friendsPicture) _friendsPicture = _handsImage->GetSprite();
    _handsImage->SetSprite(message.Picture ? message.Picture : _friendsPicture);
    _handsImage->Object().SetActive(message.Picture || message.IsFriendsMechanic);

    _greenButtonText->SetTextKey(message.GreenButtonTextKey);
    _redButtonText->SetTextKey(message.RedButtonTextKey);
    OfferAnswer(*_greenButton, message.OnGreenButtonClick != nullptr, message.OnGreenButtonClick);
    OfferAnswer(*_redButton, message.OnRedButtonClick != nullptr, message.OnRedButtonClick);
    OfferAnswer(*_closeButton, message.IsCloseButtonVisible, message.OnCloseButtonClick);
    if (message.IsCloseButtonVisible) _missClickEffect = _missClickEffect | WindowMissClickEffect::CloseWindow;
}

}  // namespace Ombrel::Engine
