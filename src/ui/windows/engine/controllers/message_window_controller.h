#pragma once

#include "kit/canvas/label.h"
#include "ui/windows/engine/message_window_params.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

/// The general message box. Each of its buttons first closes it, then does what the request asks for.
class MessageWindowController : public TypedWindowController<MessageWindowParams> {
protected:
    void BeforeOpenHook() override;

private:
    Ref<Label> _titleText;
    Ref<Label> _messageText;
    Ref<Label> _greenButtonText;
    Ref<Label> _redButtonText;
    Ref<Button> _closeButton;
    Ref<Button> _greenButton;
    Ref<Button> _redButton;
    Ref<Image> _handsImage;
    SpriteRef _friendsPicture;  // what the template has put there

    RECORD_FRIEND(MessageWindowController);
};
RECORD_DERIVED(MessageWindowController, BaseWindowController, _titleText, _messageText, _greenButtonText,
               _redButtonText, _closeButton, _greenButton, _redButton, _handsImage)

}  // namespace Ombrel::Engine
