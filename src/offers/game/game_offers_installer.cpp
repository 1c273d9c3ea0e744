#include "offers/game/game_offers_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallGameOffers(Container& container) {}

}  // namespace Ombrel::Tuppet
