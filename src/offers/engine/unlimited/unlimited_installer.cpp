/*
 * Binds the services of the gift chains, with icons and purchase bookings offered through the same
 * interfaces as those of the special offers.
 */
#include "offers/engine/unlimited/unlimited_installer.h"

#include "kit/base/wiring/container.h"
#include "offers/engine/unlimited/unlimited_offers_booking.h"
#include "offers/engine/unlimited/unlimited_offers_manager.h"

namespace Ombrel::Engine {

void InstallUnlimitedOffers(Container& container) {
    container.Bind<UnlimitedOffersObserver>();
    container.Bind<UnlimitedOffersManager>().As<IOfferIcons>();
    container.Bind<UnlimitedOffersBooking>().As<IPurchaseBooking>();
}

}  // namespace Ombrel::Engine
