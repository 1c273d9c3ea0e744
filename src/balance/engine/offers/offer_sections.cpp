/*
 * Defines the sections under which the offer models find their data. The quoted keys have to match
 * the balance's own, whatever the C++ names are. The constants can be used from other source files
 * because the headers declare them `extern`.
 */
#include "balance/engine/offers/action_offer_public_scheme.h"
#include "balance/engine/offers/action_public_scheme.h"
#include "balance/engine/offers/cyclic_actions_group_public_scheme.h"
#include "balance/engine/offers/payment_segment_public_scheme.h"
#include "balance/engine/offers/prize_roulette_public_scheme.h"
#include "balance/engine/offers/unlimited_offer_public_scheme.h"

namespace Ombrel::Engine {

// `constinit` has these initialised before any dynamic initialiser runs, so start-up code
// elsewhere can use them.
constinit const Section<ActionOffersPublicScheme> ActionOffersSection{"actionOffers"};
constinit const Section<ActionsPublicScheme> ActionsSection{"actions"};
constinit const Section<CyclicActionsGroupsPublicScheme> CyclicActionsGroupsSection{"cyclicActionsGroups"};
constinit const Section<PaymentSegmentsPublicScheme> PaymentSegmentsSection{"paymentSegments"};
constinit const Section<PrizeRoulettesPublicScheme> PrizeRoulettesSection{"prizeRoulette"};
constinit const Section<UnlimitedOffersPublicScheme> UnlimitedOffersSection{"unlimited_offers"};

}  // namespace Ombrel::Engine
