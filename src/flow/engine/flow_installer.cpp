#include "flow/engine/flow_installer.h"

#include "flow/engine/alerts/alerts_manager.h"
#include "kit/base/container.h"

namespace Ombrel::Engine {

void InstallFlow(Container& container) { container.Bind<AlertsManager>(); }

}  // namespace Ombrel::Engine
