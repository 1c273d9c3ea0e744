/*
 * Binds the three classes of the season pass to the container; the observer and the purchase
 * service are reached through their interfaces too, the rewards only as themselves.
 */
#include "events/game/trail_pass/trail_pass_installer.h"

#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "events/game/trail_pass/trail_pass_purchase_service.h"
#include "events/game/trail_pass/trail_pass_rewards.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallTrailPass(Container& container) {
    container.Bind<TrailPassEventObserver>().As<IEventObserver, ITrailPassEventObserver>();
    container.Bind<TrailPassPurchaseService>().As<IPurchaseBooking>();
    container.Bind<TrailPassRewards>();
}

}  // namespace Ombrel::Tuppet
