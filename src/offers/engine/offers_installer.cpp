#include "offers/engine/offers_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Engine {

void InstallOffers(Container& container) {}

}  // namespace Ombrel::Engine
