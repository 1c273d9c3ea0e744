/*
 * Registers the level-up renewal of offer rewards and the roulette's manager with the container,
 * the latter to be resolved as IOfferIcons.
 */
#include "offers/engine/offers_installer.h"

#include "kit/base/wiring/container.h"
#include "offers/engine/luck/prize_roulette_actions_manager.h"
#include "offers/engine/offer_rewards_renewal.h"

namespace Ombrel::Engine {

void InstallOffers(Container& container) {
    container.Bind<OfferRewardsRenewal>();
    container.Bind<PrizeRouletteActionsManager>().As<IOfferIcons>();
}

}  // namespace Ombrel::Engine
