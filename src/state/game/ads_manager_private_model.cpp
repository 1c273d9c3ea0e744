#include "state/game/ads_manager_private_model.h"

namespace Ombrel::Tuppet {

AdsManagerPrivateItem& AdsManagerPrivateModel::GetItem(std::string_view mechanicKey) {
    SetKeyDirty(&Scheme::AdsItems);
    return Data().AdsItems[mechanicKey];
}

void AdsManagerPrivateModel::CheckMidnight(int nextMidnight) {
    // One that lies further ahead was saved on a day when the clock was wrong.
    if (Data().NextReset == nextMidnight) return;
    Set(&Scheme::NextReset, nextMidnight);
    Reset();
}

void AdsManagerPrivateModel::Reset() {
    for (auto& [mechanicKey, counters] : Data().AdsItems) counters = {};
    SetKeyDirty(&Scheme::AdsItems);
}

}  // namespace Ombrel::Tuppet
