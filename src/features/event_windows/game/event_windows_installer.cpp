/*
 * Binds AwardWindowTransferProvider in the container under its interface, so code that asks for
 * the interface gets this class.
 */
#include "features/event_windows/game/event_windows_installer.h"

#include "features/event_windows/game/award_window_transfer_provider.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallEventWindows(Container& container) {
    container.Bind<AwardWindowTransferProvider>().As<IAwardWindowTransferProvider>();
}

}  // namespace Ombrel::Tuppet
