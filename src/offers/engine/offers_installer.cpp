#include "offers/engine/offers_installer.h"

#include "kit/base/wiring/container.h"
#include "offers/engine/luck/prize_roulette_actions_manager.h"

namespace Ombrel::Engine {

void InstallOffers(Container& container) { container.Bind<PrizeRouletteActionsManager>().As<IOfferIcons>(); }

}  // namespace Ombrel::Engine
