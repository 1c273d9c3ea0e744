/*
 * Names events by text and inherits the names in `BaseGameEvents`, so code that uses this type
 * reaches both. There are only constants here: whoever fires an event and whoever waits for it
 * have to use the same string. A new constant needs a text that no other has, here or in the base,
 * or the two events could not be told apart.
 */
#pragma once

#include "core/engine/game_events/base_game_events.h"

namespace Ombrel::Tuppet {

/// The game events that only this game has.
struct HalvynGameEvents : BaseGameEvents {
    // `auto` makes these `const char*`, so == between two of them compares addresses; turn one
    // side into a string view to compare the text.
    static constexpr auto PortShipSend = "port_ship_send";
    static constexpr auto PortBoxFill = "port_box_fill";
    static constexpr auto DeliveryOrderSell = "delivery_order_sell";
    static constexpr auto DeliveryBoxFill = "delivery_box_fill";
    static constexpr auto MarketOrderSell = "market_order_sell";
    // The text is not the constant's name in small letters: it has no "create".
    static constexpr auto CreateNewMarketOrder = "new_market_order";
    static constexpr auto WagonComplete = "wagon_complete";
    static constexpr auto player_avatar_changed = "player_avatar_changed";
    static constexpr auto cityname_changed = "cityname_changed";
    static constexpr auto StockUpgraded = "stock_upgraded";
    static constexpr auto CitizenOrderLifetimeOut = "citizenorder_lifetime_out";
    static constexpr auto DeliveryAllRewardGet = "delivery_allreward_get";
    static constexpr auto delivery_help_request = "delivery_help_request";
    static constexpr auto port_help_request = "port_help_request";
    static constexpr auto UnitBuildTimeComplete = "unit_buildtime_complete";
    static constexpr auto DeliveryTruckArrive = "delivery_truck_arrive";
    static constexpr auto DeliveryHelpArrive = "delivery_help_arrive";
    static constexpr auto OpenHalvynWindow = "open_halvyn_window";
    static constexpr auto TradingPostCartArrive = "tradingpost_cart_arrive";
    static constexpr auto TradingPostRewardCollect = "tradingpost_reward_collect";
    static constexpr auto RenovationItemAvailableBuy = "renovation_item_available_buy";
    static constexpr auto DailyTaskCompleted = "daily_task_completed";
    static constexpr auto OpenPrizeRoulette = "open_prize_roulette";
};

}  // namespace Ombrel::Tuppet
