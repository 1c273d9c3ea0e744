/*
 * Registers three economy services under their own classes, with no interface, so whoever needs
 * one asks for the class itself.
 */
#include "economy/game/economy_installer.h"

#include "economy/engine/resource_manager.h"
#include "economy/game/starting_stock.h"
#include "economy/game/stock_capacity_service.h"
#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallEconomy(Container& container) {
    container.Bind<ResourceManager>();
    container.Bind<StockCapacityService>();
    container.Bind<StartingStock>();
}

}  // namespace Ombrel::Tuppet
