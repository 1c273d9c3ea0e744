#include "events/game/game_events_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallGameEvents(Container& container) {}

}  // namespace Ombrel::Tuppet
