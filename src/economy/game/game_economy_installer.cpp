/*
 * Registers the game's economy with the container: rewards, levels, items, the warehouse, the
 * till, boosters, orders and citizens. Services bound with As are reached through those
 * interfaces, the others by class.
 */
#include "economy/game/game_economy_installer.h"

#include "economy/engine/orders/order_manager.h"
#include "economy/game/boosters/boosters.h"
#include "economy/game/buying/till.h"
#include "economy/game/citizens/citizens_manager.h"
#include "economy/game/items/item_provider.h"
#include "economy/game/levels/level_manager.h"
#include "economy/game/orders/orders_help_service.h"
#include "economy/game/orders/plain_order_creators.h"
#include "economy/game/orders/random_list_order_creators.h"
#include "economy/game/reward_templates/reward_template_provider.h"
#include "economy/game/stock/starting_stock.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "economy/game/stock/stock_manager.h"
#include "economy/game/stock/stock_service.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {
namespace {

void InstallOrders(Container& container) {
    container.Bind<OrderManager>().As<IOrderManager>();
    container.Bind<OrdersHelpService>().As<IOrdersHelpService>();
    container.Bind<PresettedOrderCreator>().As<IOrderPresetsService>();
    // Four creators share IOrderCreator, so a new kind of order joins them with one more line
    // here. The creator of preset orders answers to a different interface and is not one of the
    // four.
    container.Bind<BigBuildingEventOrderCreator>().As<IOrderCreator>();
    container.Bind<RandomListOrderCreator>().As<IOrderCreator>();
    container.Bind<DeliveryRandomListOrderCreator>().As<IOrderCreator>();
    container.Bind<EndlesOrderCreator>().As<IOrderCreator>();
}

}  // namespace

void InstallGameEconomy(Container& container) {
    container.Bind<RewardTemplateProvider>().As<IRewardTemplateProvider>();
    container.Bind<LevelManager>().As<ILevelManager>();
    // One binding for both interfaces, so that the wide and the narrow view lead to the same
    // class.
    container.Bind<ItemProvider>().As<IItemProvider, IBaseItemProvider>();
    container.Bind<StockCapacityService>().As<IStockCapacityService, IBaseStockCapacityService>();
    container.Bind<StockService>().As<IStockService>();
    container.Bind<StockManager>();
    container.Bind<Till>().As<ITill>();
    InstallBoosters(container);
    InstallOrders(container);
    container.Bind<StartingStock>();
    // Its place at the end does not set its start: it names SyncManager and LocationManager as its
    // own boot dependencies.
    container.Bind<CitizensManager>();
}

}  // namespace Ombrel::Tuppet
