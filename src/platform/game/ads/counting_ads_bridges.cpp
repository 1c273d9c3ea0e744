/*
 * Counts adverts against the limits of their mechanics. A pause is stored as the time at which it
 * began, with 0 for none: `DebitAd` starts it and `CheckCap` ends it.
 */
#include "platform/game/ads/counting_ads_bridges.h"

#include "core/engine/time/seconds_left.h"

namespace Ombrel::Tuppet {

OrderAdsBridge::OrderAdsBridge(std::string mechanicKey) : BaseAdsBridge(std::move(mechanicKey)) { CheckCap(); }

bool OrderAdsBridge::CheckCap() {
    if (Save().CycleCooldown > 0 && SecondsLeft(Now(), Save().CycleCooldown, Config().DelayCycles + 1) == 0) {
        Change() = {.Cycle = Save().Cycle};
        return true;
    }
    if (Save().ShootCooldown > 0 && SecondsLeft(Now(), Save().ShootCooldown, Config().DelayCap) == 0)
        Change().ShootCooldown = 0;

    const AdsManagerPrivateItem counters = Save();
    if (counters.CycleCooldown != 0 || counters.ShootCooldown != 0) return false;
    return counters.Shoot < Config().Cap && counters.Cycle < Config().Cycles;
}

void OrderAdsBridge::DebitAd() {
    AdsManagerPrivateItem& counters = Change();
    // With a `Cap` of 3, the first and second adverts each start the short pause; the third sets
    // `Shoot` back to 0, adds a cycle and starts the long one.
    if (++counters.Shoot < Config().Cap) {
        counters.ShootCooldown = Now();
        return;
    }
    counters.Shoot = 0;
    ++counters.Cycle;
    counters.CycleCooldown = Now();
}

void OwnerCycledAdsBridge::GoNextCycle() {
    AdsManagerPrivateItem& counters = Change();
    counters.Shoot = 0;
    ++counters.Cycle;
}

int CommerceAdsBridge::GetAdSlotsCount(int slots) const {
    if (Config().CapBox == 0) return 0;
    // With a `CapBox` of 4 and a `CapBoxMax` of 2, 3 slots give 0, 9 give 2, and 20 still give 2.
    return std::min(std::max(slots / Config().CapBox, 0), Config().CapBoxMax);
}

}  // namespace Ombrel::Tuppet
