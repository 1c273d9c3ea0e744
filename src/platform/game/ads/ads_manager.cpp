#include "platform/game/ads/ads_manager.h"

#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "net/engine/sync/sync_manager.h"
#include "state/game/ads_manager_private_model.h"

namespace Ombrel::Tuppet {

BootDependencies AdsManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> AdsManager::InitializeAsync() {
    // Not at `OnMidnightSignal`: cycles that end at midnight do so before it, and have begun the new day's by then.
    _subscriptions += _signals->On<EverySecondSignal>([this] { CheckMidnight(); });
    _subscriptions += _signals->On<OnServerTimeUpdatedSignal>([this] { CheckMidnight(); });

    // A later first check would refuse today's adverts until then, and forget those that were watched before it.
    CheckMidnight();
    return {};
}

void AdsManager::CheckMidnight() { _model->CheckMidnight(_time->NextMidnight()); }

}  // namespace Ombrel::Tuppet
