#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/engine/signals/values/base_window_params.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class PopUpWindowBehaviour;

/// What the general message box shows. Its texts are keys of the language table.
struct MessageWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "MessageWindow";

    MessageWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

    std::string TitleKey;
    std::string MessageKey;
    /// Fill the message's placeholders.
    std::vector<std::string> MessageParams;
    std::string GreenButtonTextKey;
    std::string RedButtonTextKey;

    /// An answer button is shown only when it has an action. Without any, a message that can be closed has an "OK".
    std::function<void()> OnGreenButtonClick;
    std::function<void()> OnRedButtonClick;
    std::function<void()> OnCloseButtonClick;

    /// Also lets a click beside the window close it.
    bool IsCloseButtonVisible = false;
    /// Shows the picture of messages about friends.
    bool IsFriendsMechanic = false;
    /// A picture of its own, in the place of that one.
    SpriteRef Picture;
};
RECORD_DERIVED(MessageWindowParams, BaseWindowParams, TitleKey, MessageKey, MessageParams, GreenButtonTextKey,
               RedButtonTextKey, IsCloseButtonVisible, IsFriendsMechanic)

/// "Are you sure?", before what cannot be undone. Nothing happens unless the player says yes. It goes with the window
/// that has asked it.
struct Question {
    std::string TitleKey;
    std::string MessageKey;
    std::vector<std::string> MessageParams = {};
    SpriteRef Picture = {};
    std::string YesKey = "confirm";
    std::string NoKey = "cancel";
    std::function<void()> OnYes = {};
};

void Ask(SignalBus& signals, Question question);

}  // namespace Ombrel::Engine
