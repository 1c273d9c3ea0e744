#pragma once

#include "state/engine/base_runtime_model.h"

namespace Ombrel::Tuppet {

/// The counters of one placement; the advertising rules give them their limits and pauses.
struct AdsManagerPrivateItem {
    /// Adverts shown in this cycle, and cycles completed.
    int Shoot = 0;
    int Cycle = 0;
    /// When the pause after an advert, and after a whole cycle, began; 0 for none.
    int ShootCooldown = 0;
    int CycleCooldown = 0;
};
RECORD(AdsManagerPrivateItem, Shoot, Cycle, ShootCooldown, CycleCooldown)

struct AdsManagerPrivateScheme {
    int NextReset = 0;
    OrderedMap<std::string, AdsManagerPrivateItem> AdsItems;
};
RECORD(AdsManagerPrivateScheme, NextReset, AdsItems)

/// How many rewarded adverts the player has seen today.
class AdsManagerPrivateModel : public BaseRuntimeModel<AdsManagerPrivateScheme> {
public:
    std::string_view DataName() const override { return "adsData"; }

    /// The counters, to be changed in place, and marked already. Ask again for each change; do not keep them.
    AdsManagerPrivateItem& GetItem(std::string_view mechanicKey);

    /// For reading: it marks nothing.
    AdsManagerPrivateItem Peek(std::string_view mechanicKey) const { return Data().AdsItems.GetOr(mechanicKey); }

    /// Resets the counters when a new day has begun since the last reset.
    void CheckMidnight(int nextMidnight);
    void Reset();
};

}  // namespace Ombrel::Tuppet
