/*
 * Registers PaddockWarnings in the given container, the single binding that InstallProduction
 * makes.
 */
#include "features/production/game/production_installer.h"

#include "features/production/game/feeding/base_paddock_window_controller.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallProduction(Container& container) { container.Bind<PaddockWarnings>(); }

}  // namespace Ombrel::Tuppet
