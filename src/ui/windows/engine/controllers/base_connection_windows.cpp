/*
 * Closes the no-connection window and then sends the failed requests out again.
 */
#include "ui/windows/engine/controllers/base_connection_windows.h"

namespace Ombrel::Engine {

void BaseNoConnectionWindowController::OnRetry() {
    CloseAnswered();
    // The callback is taken out before it runs, so a second press cannot retry twice.
    if (const auto retry = std::exchange(CustomParams().OnRetry, nullptr)) retry();
}

}  // namespace Ombrel::Engine
