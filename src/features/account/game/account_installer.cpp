#include "features/account/game/account_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallAccount(Container& container) {}

}  // namespace Ombrel::Tuppet
