/*
 * Fills the container with the balance side of the game, in two steps. The first binds the
 * document reader and the public models, which hold the tables; the second binds the classes that
 * compute from them. The two belong together, because FormulasProvider has the constants model and
 * the speed-up cost model injected by their concrete types. Some models come from the shared
 * engine folder and others from this game's own, but they are bound in the same way.
 */
#include "balance/game/game_balance_installer.h"

#include "balance/engine/bind_public_model.h"
#include "balance/engine/features/content_config_model.h"
#include "balance/engine/features/friend_treasure_public_model.h"
#include "balance/engine/messages/complex_analysis_public_model.h"
#include "balance/engine/messages/dialogs_model.h"
#include "balance/engine/messages/onboarding_public_model.h"
#include "balance/engine/offers/offer_rewards.h"
#include "balance/engine/progress/constants_public_model.h"
#include "balance/engine/progress/quests_public_model.h"
#include "balance/game/balance_document_reader.h"
#include "balance/game/events/big_building_event_public_model.h"
#include "balance/game/events/challenge_public_model.h"
#include "balance/game/events/news_events_public_model.h"
#include "balance/game/events/quest_event_public_model.h"
#include "balance/game/events/renovation_public_model.h"
#include "balance/game/events/renovation_step_group_public_model.h"
#include "balance/game/events/renovation_step_public_model.h"
#include "balance/game/events/trail_points_public_model.h"
#include "balance/game/features/ads_bell_public_model.h"
#include "balance/game/features/ads_configs_model.h"
#include "balance/game/features/avatars_public_model.h"
#include "balance/game/features/daily_bonus_public_model.h"
#include "balance/game/features/join_to_group_public_model.h"
#include "balance/game/features/museum_service_public_model.h"
#include "balance/game/features/mystery_chest_public_model.h"
#include "balance/game/features/rate_public_model.h"
#include "balance/game/formulas/formulas_provider.h"
#include "balance/game/formulas/speed_up_cost_public_model.h"
#include "balance/game/items/collections_public_model.h"
#include "balance/game/items/items_public_model.h"
#include "balance/game/messages/characters_public_model.h"
#include "balance/game/messages/loading_tips_public_model.h"
#include "balance/game/messages/smart_tips_public_model.h"
#include "balance/game/messages/toasts_public_model.h"
#include "balance/game/offers/bank_purchases_public_model.h"
#include "balance/game/offers/bonus_purchases_public_model.h"
#include "balance/game/offers/iap_catalog_model.h"
#include "balance/game/offers/item_pack_public_model.h"
#include "balance/game/offers/money_box_model.h"
#include "balance/game/offers/purchases_public_model.h"
#include "balance/game/orders/citizen_orders_public_model.h"
#include "balance/game/orders/orders_public_model.h"
#include "balance/game/orders/presetted_order_public_model.h"
#include "balance/game/progress/daily_tasks_public_model.h"
#include "balance/game/progress/daily_tasks_rewards_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "balance/game/rewards/reward_template_public_model.h"
#include "balance/game/town/crops_public_model.h"
#include "balance/game/town/farm_public_model.h"
#include "balance/game/town/feed_public_model.h"
#include "balance/game/town/lamp_balance_public_model.h"
#include "balance/game/town/locations_public_model.h"
#include "balance/game/town/points_of_interesting_public_model.h"
#include "balance/game/town/stock_upgrade_public_model.h"
#include "balance/game/units/unit_count_by_citizen_public_model.h"
#include "balance/game/units/units_public_model.h"

namespace Ombrel::Tuppet {

// Each model goes through the same helper under its concrete type, which is how consumers such as
// FormulasProvider name it. A new model needs its header above and a line here. Tables that a
// model merges into its own entries get no line of their own.
void InstallGamePublicModels(Container& container) {
    // Bound to its interface, so that code which asks for a document reader need not know this
    // game's class.
    container.Bind<BalanceDocumentReader>().As<IBalanceDocumentReader>();
    BindPublicModel<LocationsPublicModel>(container);
    BindPublicModel<OnboardingPublicModel>(container);
    BindPublicModel<ToastsPublicModel>(container);
    // Binding does not check the card names of the bank's products. An unknown one shows up when
    // Type is called on that product.
    BindPublicModel<BankPurchasesPublicModel>(container);
    BindPublicModel<UnitsPublicModel>(container);
    // Covers two sections, the items and their balance rows. The model joins them by id, so the
    // rows are reached through each item's Config.
    BindPublicModel<ItemsPublicModel>(container);
    BindPublicModel<CropsPublicModel>(container);
    BindPublicModel<DialogsModel>(container);
    // FormulasProvider reads its factors from this model by name, and its calls throw if one of
    // them is missing.
    BindPublicModel<ConstantsPublicModel>(container);
    BindPublicModel<RatePublicModel>(container);
    BindPublicModel<FriendTreasurePublicModel>(container);
    BindPublicModel<FarmPublicModel>(container);
    BindPublicModel<QuestsPublicModel>(container);
    BindPublicModel<FeedPublicModel>(container);
    BindPublicModel<StockUpgradePublicModel>(container);
    // Takes the loading tips from the section's default place. A second section with the same key,
    // placed in the config, is declared but has no model here.
    BindPublicModel<LoadingTipsPublicModel>(container);
    // The one model here that is also offered through an interface, so that code can depend on the
    // purchase catalogue without this class.
    BindPublicModel<PurchasesPublicModel>(container).As<IPurchaseCatalog>();
    BindPublicModel<ItemPackPublicModel>(container);
    BindPublicModel<DailyBonusPublicModel>(container);
    BindPublicModel<OrdersPublicModel>(container);
    BindPublicModel<PresettedOrderPublicModel>(container);
    BindPublicModel<PointsOfInterestingPublicModel>(container);
    BindPublicModel<LevelsBalancePublicModel>(container);
    // The second table of FormulasProvider. While it is empty, speeding up costs 0 and an error is
    // logged.
    BindPublicModel<SpeedUpCostPublicModel>(container);
    BindPublicModel<RewardTemplatePublicModel>(container);
    BindPublicModel<CharactersPublicModel>(container);
    BindPublicModel<UnitCountByCitizenPublicModel>(container);
    BindPublicModel<AvatarsPublicModel>(container);
    BindPublicModel<AdsConfigsModel>(container);
    BindPublicModel<MoneyBoxModel>(container);
    BindPublicModel<ContentConfigModel>(container);
    BindPublicModel<LampBalancePublicModel>(container);
    // Like the items model, it joins two sections: the collections and the rows with their levels,
    // chances and rewards.
    BindPublicModel<CollectionsPublicModel>(container);
    BindPublicModel<TrailPointsPublicModel>(container);
    BindPublicModel<CitizenOrdersPublicModel>(container);
    BindPublicModel<NewsEventsPublicModel>(container);
    BindPublicModel<BonusPurchasesPublicModel>(container);
    BindPublicModel<IAPCatalogModel>(container);
    BindPublicModel<ComplexAnalysisPublicModel>(container);
    BindPublicModel<SmartTipsPublicModel>(container);
    BindPublicModel<RenovationPublicModel>(container);
    BindPublicModel<RenovationStepPublicModel>(container);
    BindPublicModel<RenovationStepGroupPublicModel>(container);
    BindPublicModel<ChallengePublicModel>(container);
    BindPublicModel<DailyTasksRewardsPublicModel>(container);
    BindPublicModel<DailyTasksPublicModel>(container);
    BindPublicModel<AdsBellPublicModel>(container);
    BindPublicModel<BigBuildingEventPublicModel>(container);
    BindPublicModel<QuestEventPublicModel>(container);
    BindPublicModel<MysteryChestPublicModel>(container);
    BindPublicModel<MuseumServicePublicModel>(container);
    BindPublicModel<JoinToGroupPublicModel>(container);
}

// Kept apart from the models, since these classes consume balance data and have no section of
// their own to read.
void InstallBalanceProviders(Container& container) {
    // Offered as IFormulasProvider, whose callers get the speed-up price with the tutorial rule
    // applied. The overload that can ignore the tutorial belongs to the concrete class. Its
    // Initialize has to run before the game's start signal for the tables to be taken; otherwise
    // it goes on reading through the models.
    container.Bind<FormulasProvider>().As<IFormulasProvider>();
    // Has no interface to be bound to here, so it is asked for by its own type.
    container.Bind<OfferRewards>();
}

}  // namespace Ombrel::Tuppet
