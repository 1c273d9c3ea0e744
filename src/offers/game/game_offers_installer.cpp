#include "offers/game/game_offers_installer.h"

#include "kit/base/container.h"
#include "offers/engine/specials/specials_installer.h"

namespace Ombrel::Tuppet {

void InstallGameOffers(Container& container) { InstallSpecials(container); }

}  // namespace Ombrel::Tuppet
