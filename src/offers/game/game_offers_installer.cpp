/*
 * Hands one container to the installers of the bank, the specials and the unlimited offers, so
 * that callers need a single call.
 */
#include "offers/game/game_offers_installer.h"

#include "kit/base/wiring/container.h"
#include "offers/engine/specials/specials_installer.h"
#include "offers/engine/unlimited/unlimited_installer.h"
#include "offers/game/bank/bank_installer.h"

namespace Ombrel::Tuppet {

void InstallGameOffers(Container& container) {
    InstallBank(container);
    InstallSpecials(container);
    InstallUnlimitedOffers(container);
}

}  // namespace Ombrel::Tuppet
