/*
 * Registers the services behind the game's buildings in the dependency container, from which
 * injected members are filled. Those bound with As are asked for by an interface, so their users
 * need not know the class; the rest are asked for by their own type. The store rules and the
 * reminders add their bindings to the same container through functions of their own.
 */
#include "buildings/game/buildings_installer.h"

#include "buildings/engine/fields/base_grower_behaviour.h"
#include "buildings/game/chest/mystery_chest_manager.h"
#include "buildings/game/construction/site_parts.h"
#include "buildings/game/finding/find_unit_service.h"
#include "buildings/game/game_unit_bahaviour_register.h"
#include "buildings/game/houses/citizen_order_manager.h"
#include "buildings/game/museum/generate_collection_item_service.h"
#include "buildings/game/museum/museum_collection_service.h"
#include "buildings/game/reminders/game_notifiers.h"
#include "buildings/game/shop/reward_catalog.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "buildings/game/smart_tips/smart_tips_manager.h"
#include "buildings/game/store/commerce_rules.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {
namespace {

void InstallReminders(Container& container) {
    // All five go under one interface, so what uses it need not name the single classes. A further
    // kind of reminder gets a further line here.
    container.Bind<DeliveryNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<PortNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<FieldNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<FriendsNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<RetentionNotificationNotifiers>().As<INotificationNotifiers>();
}

}  // namespace

void InstallBuildings(Container& container) {
    container.Bind<GameUnitBahaviourRegister>().As<IUnitBehaviourRegister>();
    container.Bind<ShopUnitService>().As<IBaseShopUnitService>();
    container.Bind<RewardCatalog>().As<IRewardCatalog>();
    container.Bind<FindUnitService>().As<IFindUnitService>();
    container.Bind<PresentedSiteViews>();
    container.Bind<GrowerWarnings>();
    InstallCommerceRules(container);
    InstallReminders(container);
    container.Bind<CitizenOrderManager>();
    // Bound by its own type because MysteryChestBehaviour injects the class itself, to report each
    // opening to it.
    container.Bind<MysteryChestManager>();
    container.Bind<SmartTipsManager>();
    container.Bind<MuseumCollectionService>();
    container.Bind<GenerateCollectionItemService>().As<IGenerateCollectionItemService>();
}

}  // namespace Ombrel::Tuppet
