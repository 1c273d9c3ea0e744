#pragma once

#include "balance/engine/events/events_public_model.h"
#include "core/engine/time/time_manager.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "kit/base/wiring/container.h"
#include "state/engine/offers/purchase_private_model.h"

namespace Ombrel::Tuppet {

/// Starts the season pass of the calendar for a player of any level, who has bought its gold track.
inline void StartBoughtPass(Container& container) {
    auto& passes = container.Get<TrailPassesPublicModel>();
    const auto forAll = std::make_shared<TrailPassesPublicScheme>(passes.Content());
    for (auto& [id, pass] : *forAll) pass.Level = 0;
    passes.Update(forAll);

    auto& observer = container.Get<TrailPassEventObserver>();
    const DateTime now = container.Get<TimeManager>().CurrentDateTime();
    for (const auto& [id, entry] : container.Get<EventsPublicModel>().Content()) {
        if (entry.EventEntity()->Collection != observer.ObserverType() || !entry.IsInCurrentInterval(now)) continue;
        observer.Activate(id, entry);
        container.Get<PurchasePrivateModel>().SetTrailPassPurchased(id);
    }
}

}  // namespace Ombrel::Tuppet
