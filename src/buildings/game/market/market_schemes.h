// The market's settings, and what it saves.
#pragma once

#include "balance/engine/units/base_settings_scheme.h"
#include "balance/game/orders/citizen_orders_public_model.h"
#include "state/engine/orders/opened_order_private_item.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Engine {
class Countdown;
}

namespace Ombrel::Tuppet {

struct MarketPublickScheme : BaseSettingsScheme {
    /// `Count` customers; one who is sent away is missed for `Hold` seconds.
    using ConfigByLevel = OrderConfigByLevel;

    std::string OrderType;
    std::vector<ConfigByLevel> ByLevelConfig;
    /// The presets that come first.
    std::vector<int> StartOrderIds;
    std::vector<std::string> Characters;
    std::vector<std::string> Cars;

    /// The highest row that the level has reached; one without customers when there is none.
    ConfigByLevel GetCurentLevelSettings(int level) const {
        const ConfigByLevel* found = nullptr;
        for (const ConfigByLevel& row : ByLevelConfig)
            if (row.Level <= level && (!found || row.Level >= found->Level)) found = &row;
        return found ? *found : ConfigByLevel();
    }
};
RECORD_DERIVED(MarketPublickScheme, BaseSettingsScheme, OrderType, ByLevelConfig, StartOrderIds, Characters, Cars)

/// One customer's place.
struct OpenedMarketOrder : OpenedOrderPrivateItem {
    enum class OrderState { New, Normal, Ready, Moving, Skipped };

    using OpenedOrderPrivateItem::OpenedOrderPrivateItem;

    /// Its customer was sent away, and the next has not come.
    bool IsHeld() const { return Hold != 0; }
    void LinkFinalReward(ItemPairs reward) { FinalReward = std::move(reward); }

    std::string ToText() const {
        return Format(
            "[Id: {0}, State: {1}, Character: {2}, Car: {3}, Path: {4}, CurrentStage: {5}, Hold: {6}, IsAdsOrder: {7}]",
            Id, EnumText(State), Character, Car, Join(Path, ","), CurrentStage, Hold, IsAdsOrder);
    }

    OrderState State = OrderState::New;
    /// Also names the portrait and the figure.
    std::string Character;
    /// On the trail: the customer's cart, the points that it passes, and the one that it heads for.
    std::string Car;
    std::vector<std::string> Path;
    int CurrentStage = 0;

    // Not stored.
    ItemPairs FinalReward;
    std::shared_ptr<Countdown> Timer;
};
ENUM_NAMES(OpenedMarketOrder::OrderState, New, Normal, Ready, Moving, Skipped)
RECORD_DERIVED(OpenedMarketOrder, OpenedOrderPrivateItem, Character, Car, Path, CurrentStage, State)

struct MarketUnitScheme {
    /// False when it was open already.
    bool OpenLocationCloud(const std::string& pointId) {
        if (std::ranges::count(OpenedLocationClouds, pointId) > 0) return false;
        OpenedLocationClouds.push_back(pointId);
        return true;
    }

    /// In the order in which the window shows them.
    SharedList<OpenedMarketOrder> OpenedOrders;
    /// All orders that were ever taken, the presets first.
    int StartOrdersTakenCount = 0;
    /// The points of the trail that no cloud covers any more, each once.
    std::vector<std::string> OpenedLocationClouds;
};
RECORD(MarketUnitScheme, OpenedOrders, StartOrdersTakenCount, OpenedLocationClouds)

}  // namespace Ombrel::Tuppet
