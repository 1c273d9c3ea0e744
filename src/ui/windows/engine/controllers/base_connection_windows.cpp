#include "ui/windows/engine/controllers/base_connection_windows.h"

namespace Ombrel::Engine {

void BaseNoConnectionWindowController::OnRetry() {
    FireClose();
    ReleaseRequests();
}

// When a forced window closes this one, no signal tells the requests.
void BaseNoConnectionWindowController::AfterCloseHook() { ReleaseRequests(); }

void BaseNoConnectionWindowController::ReleaseRequests() {
    if (const auto retry = std::exchange(CustomParams().OnRetry, nullptr)) retry();
}

}  // namespace Ombrel::Engine
