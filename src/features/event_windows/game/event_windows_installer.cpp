#include "features/event_windows/game/event_windows_installer.h"

#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallEventWindows(Container& container) {}

}  // namespace Ombrel::Tuppet
