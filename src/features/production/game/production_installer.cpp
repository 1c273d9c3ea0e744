#include "features/production/game/production_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallProduction(Container& container) {}

}  // namespace Ombrel::Tuppet
