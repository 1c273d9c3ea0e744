#include "flow/engine/flow_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Engine {

void InstallFlow(Container& container) {}

}  // namespace Ombrel::Engine
