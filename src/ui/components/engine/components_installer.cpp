#include "ui/components/engine/components_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Engine {

void InstallComponents(Container& container) {}

}  // namespace Ombrel::Engine
