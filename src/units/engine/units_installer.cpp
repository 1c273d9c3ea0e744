#include "units/engine/units_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Engine {

void InstallUnits(Container& container) {}

}  // namespace Ombrel::Engine
