/*
 * Fills the container with the saving scheduler, the provider of the player's state and the models
 * themselves. `BindModel` binds a model under its own class and also as an `IRuntimeModel`, which
 * is how `RuntimeModelProvider` finds it to fill it from the pull and to collect its changes. A
 * further `As` on the returned binder adds the interfaces under which other code asks for the
 * model. No model gets its data here; that comes later, through the provider.
 */
#include "state/engine/state_installer.h"

#include "state/engine/events/challenge_events_model.h"
#include "state/engine/friends/friend_private_save_model.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/friends/friends_treasure_private_model.h"
#include "state/engine/friends/tops_model.h"
#include "state/engine/local/saving_scheduler.h"
#include "state/engine/offers/action_offers_private_model.h"
#include "state/engine/offers/actions_private_model.h"
#include "state/engine/offers/cyclic_actions_groups_private_model.h"
#include "state/engine/offers/payments_private_model.h"
#include "state/engine/offers/prize_roulette_private_model.h"
#include "state/engine/offers/purchase_private_model.h"
#include "state/engine/offers/unlimited_offers_private_model.h"
#include "state/engine/orders/order_manager_model.h"
#include "state/engine/progress/achievements_model.h"
#include "state/engine/progress/boosters_model.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/progress/stats_private_model.h"
#include "state/engine/progress/triggers_model.h"
#include "state/engine/progress/tutorials_model.h"
#include "state/engine/runtime_model_provider.h"
#include "state/engine/stock/stock_model.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/grid_model.h"
#include "state/engine/town/units_model.h"

namespace Ombrel::Engine {

void InstallDataModel(Container& container) {
    container.Bind<SavingScheduler>();
    container.Bind<RuntimeModelProvider>();
    // Bound with plain `Bind`, so under its class alone: this line does not offer it to the
    // provider as an `IRuntimeModel`, as the `BindModel` lines below do for theirs.
    container.Bind<FriendsPrivateModel>();

    // Two views of the stock: features book through `IStockModel`, while the services for fill and
    // upgrade read the raw lists and set the level through `IStockModelForService`.
    BindModel<StockModel>(container).As<IStockModel, IStockModelForService>();
    BindModel<StockUnitsModel>(container);
    BindModel<GridModel>(container);
    BindModel<UnitsModel>(container);
    BindModel<OrderManagerModel>(container);
    BindModel<QuestsModel>(container);
    BindModel<ActionsPrivateModel>(container);
    BindModel<ActionOffersPrivateModel>(container);
    BindModel<PurchasePrivateModel>(container);
    BindModel<PaymentsPrivateModel>(container);
    BindModel<CyclicActionsGroupsPrivateModel>(container);
    BindModel<UnlimitedOffersPrivateModel>(container);
    BindModel<PrizeRoulettePrivateModel>(container);
    BindModel<FriendsTreasurePrivateModel>(container);
    BindModel<TriggersModel>(container);
    BindModel<AchievementsModel>(container);
    BindModel<StatsPrivateModel>(container);
    BindModel<ChallengeEventsModel>(container).As<IEventModel>();
    BindModel<TopsModel>(container);
    BindModel<BoostersModel>(container);
    BindModel<TutorialsModel>(container);
    BindModel<FriendPrivateSaveModel>(container);
}

}  // namespace Ombrel::Engine
