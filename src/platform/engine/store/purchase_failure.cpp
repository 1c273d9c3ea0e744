/*
 * Turns a payment's error code into a message window, opened by a signal on the given bus; a
 * cancelled payment opens none.
 */
#include "platform/engine/store/purchase_failure.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/text/translations.h"
#include "kit/device/pictures/atlases.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Engine {

void ShowPurchaseFailure(SignalBus& signals, PurchaseErrorCode code) {
    if (code == PurchaseErrorCode::UserCancelled) return;
    const auto message = std::make_shared<MessageWindowParams>();
    message->TitleKey = "payment_notification:fail_header";
    message->MessageKey = "payment_notification:fail_message";
    // The reason is translated here because it goes into the message as a parameter. Its key is
    // `store_answer:` followed by the code's text, so a new code calls for a new translation.
    message->MessageParams = {Inject<Translations>()->Translate(Format("store_answer:{0}", EnumText(code)))};
    message->IsCloseButtonVisible = true;
    message->WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
    message->Picture = Inject<Atlases>()->Get("ui_icons/cash");
    signals.Fire(OpenWindowSignal{MessageWindowParams::WindowName, message});
}

}  // namespace Ombrel::Engine
