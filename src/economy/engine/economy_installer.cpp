#include "economy/engine/economy_installer.h"

#include "economy/engine/resource_manager.h"
#include "kit/base/container.h"

namespace Ombrel::Engine {

void InstallEconomy(Container& container) {
    container.Bind<ResourceManager>();
}

}  // namespace Ombrel::Engine
