#include "events/engine/events_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Engine {

void InstallEvents(Container& container) {}

}  // namespace Ombrel::Engine
