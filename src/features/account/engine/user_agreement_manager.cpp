/*
 * Lets the start-up pass at once if the agreement's settings key exists, and otherwise opens the
 * window and suspends until a closing signal sets a flag.
 */
#include "features/account/engine/user_agreement_manager.h"

#include "balance/engine/public_model_provider.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/settings_store.h"
#include "state/engine/runtime_model_provider.h"
#include "ui/windows/engine/controllers/prompt_windows.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

BootDependencies UserAgreementManager::Dependencies() const {
    return DependsOn<RuntimeModelProvider, PublicModelProvider, IWindowsReady>();
}

Task<> UserAgreementManager::InitializeAsync() {
    if (_settings->Has(BaseUserAgreementWindowController::PP_Key)) co_return;

    bool isClosed = false;
    // Subscribed before the window is asked for, so that no closing is missed. The local keeps the
    // subscription until the coroutine ends, as long as the flag it writes to.
    const Subscription closing = _signals->On<WindowClosedSignal>([&isClosed] { isClosed = true; });
    const auto params = std::make_shared<BaseWindowParams>();
    params->OnOpened = [this] { _signals->Fire(AnalyticsCustomEventSignal("age_gate_shown").Add("age_gate", "TRUE")); };
    _signals->Fire(OpenWindowSignal{"UserAgreementWindow", params});
    co_await Until([&isClosed] { return isClosed; });
}

}  // namespace Ombrel::Engine
