#include "events/game/game_events_installer.h"

#include "events/game/stages/stages_installer.h"
#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallGameEvents(Container& container) { InstallStagedEvents(container); }

}  // namespace Ombrel::Tuppet
