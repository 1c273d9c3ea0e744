#include "map/engine/map_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Engine {

void InstallMap(Container& container) {}

}  // namespace Ombrel::Engine
