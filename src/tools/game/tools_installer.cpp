/*
 * Leaves the container it is given just as it was.
 */
#include "tools/game/tools_installer.h"

#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallTools(Container& container) {}

}  // namespace Ombrel::Tuppet
