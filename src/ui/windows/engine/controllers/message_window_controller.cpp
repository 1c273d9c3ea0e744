#include "ui/windows/engine/controllers/message_window_controller.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(MessageWindowController)

void MessageWindowController::BeforeOpenHook() {
    const Params& message = CustomParams();
    _titleText->SetTextKey(message.TitleKey);
    _messageText->SetTextKey(message.MessageKey, message.MessageParams);
    _handsImage->Object().SetActive(message.IsFriendsMechanic);

    _greenButtonText->SetTextKey(message.GreenButtonTextKey);
    _redButtonText->SetTextKey(message.RedButtonTextKey);
    Offer(*_greenButton, message.OnGreenButtonClick != nullptr, message.OnGreenButtonClick);
    Offer(*_redButton, message.OnRedButtonClick != nullptr, message.OnRedButtonClick);
    Offer(*_closeButton, message.IsCloseButtonVisible, message.OnCloseButtonClick);
    if (message.IsCloseButtonVisible) _missClickEffect = _missClickEffect | WindowMissClickEffect::CloseWindow;
}

void MessageWindowController::Offer(Button& button, bool isShown, std::function<void()> action) {
    button.Object().SetActive(isShown);
    button.SetOnlyListener([this, action = std::move(action)] {
        FireClose();
        if (action) action();
    });
}

}  // namespace Ombrel::Engine
