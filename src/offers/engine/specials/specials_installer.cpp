/*
 * Binds the services of the special offers; the observer and the cyclic manager inject each other,
 * so both bindings are needed.
 */
#include "offers/engine/specials/specials_installer.h"

#include "kit/base/wiring/container.h"
#include "offers/engine/specials/action_offers_booking.h"
#include "offers/engine/specials/actions_manager.h"
#include "offers/engine/specials/actions_observer.h"
#include "offers/engine/specials/cyclic_groups_actions_manager.h"

namespace Ombrel::Engine {

void InstallSpecials(Container& container) {
    container.Bind<ActionOffersBooking>().As<IPurchaseBooking>();
    container.Bind<CyclicGroupsActionsManager>();
    container.Bind<ActionsObserver>();
    // Through the interface the HUD gets its icons.
    container.Bind<ActionsManager>().As<IOfferIcons>();
}

}  // namespace Ombrel::Engine
