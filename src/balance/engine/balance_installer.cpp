/*
 * Registers the balance parser, the provider and the engine's common balance models in one
 * container. Each model goes through `BindPublicModel`, which binds it under its own class and
 * also as an `IPublicModel`. Callers can thus ask for one table by type, while the provider can
 * treat them all alike.
 */
#include "balance/engine/balance_installer.h"

#include "assets/engine/cache/binary_parser.h"
#include "balance/engine/bind_public_model.h"
#include "balance/engine/events/events_public_model.h"
#include "balance/engine/events/rating_events_public_model.h"
#include "balance/engine/events/trail_passes_public_model.h"
#include "balance/engine/features/boosters_public_model.h"
#include "balance/engine/features/gifts_public_model.h"
#include "balance/engine/features/tops_public_model.h"
#include "balance/engine/messages/notification_types_public_model.h"
#include "balance/engine/messages/notifications_public_model.h"
#include "balance/engine/offers/action_offers_public_model.h"
#include "balance/engine/offers/actions_public_model.h"
#include "balance/engine/offers/cyclic_actions_groups_public_model.h"
#include "balance/engine/offers/payment_segments_public_model.h"
#include "balance/engine/offers/prize_roulette_public_model.h"
#include "balance/engine/offers/unlimited_offers_public_model.h"
#include "balance/engine/progress/achievements_public_model.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "balance/engine/progress/tutorials_public_model.h"
#include "balance/engine/public_model_provider.h"

namespace Ombrel::Engine {

// The list does not cover every model of the engine: `ContentConfigModel` and
// `FriendTreasurePublicModel` are not bound here.
void InstallPublicModels(Container& container) {
    // Disposed last, so that it also waits for what others write as they end.
    container.Bind<BinaryParser>().Order(-1000);
    container.Bind<PublicModelProvider>();
    // The binder that each of these calls returns is dropped, so no model sets an order, and the
    // parser's -1000 keeps it apart from them. A new model belongs in this list through the same
    // helper: a plain `Bind` would leave out the `IPublicModel` side.
    BindPublicModel<TriggersPublicModel>(container);
    BindPublicModel<RatingEventsPublicModel>(container);
    BindPublicModel<AchievementsPublicModel>(container);
    // This is the calendar, which says when an event runs. The rating events and trail passes hold
    // the events themselves, under event ids and not calendar ids.
    BindPublicModel<EventsPublicModel>(container);
    BindPublicModel<TrailPassesPublicModel>(container);
    BindPublicModel<BoostersPublicModel>(container);
    BindPublicModel<TutorialsPublicModel>(container);
    BindPublicModel<GiftsPublicModel>(container);
    BindPublicModel<NotificationsPublicModel>(container);
    BindPublicModel<NotificationTypesPublicModel>(container);
    BindPublicModel<TopsPublicModel>(container);
    BindPublicModel<ActionsPublicModel>(container);
    BindPublicModel<ActionOffersPublicModel>(container);
    BindPublicModel<CyclicActionsGroupsPublicModel>(container);
    BindPublicModel<PaymentSegmentsPublicModel>(container);
    BindPublicModel<UnlimitedOffersPublicModel>(container);
    BindPublicModel<PrizeRoulettePublicModel>(container);
}

}  // namespace Ombrel::Engine
