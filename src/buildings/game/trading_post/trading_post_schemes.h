// The trading post's entry in the balance, and what it saves. A cart's index is its place in both lists of carts and
// in the list of orders; a destination's index is its place in both lists of states.
#pragma once

#include "balance/engine/units/base_settings_scheme.h"
#include "state/engine/orders/opened_order_private_item.h"

namespace Ombrel::Engine {
class Countdown;
}

namespace Ombrel::Tuppet {

using GoodsChances = std::vector<std::pair<std::string, float>>;
/// The least and the most of each good, by its place in a list of chances.
using GoodsAmounts = std::vector<std::pair<int, int>>;
using ItemCounts = OrderedMap<std::string, int>;

/// The boost item that goes with the next cart; the end when there is none.
inline auto FindApplied(const ItemCounts& boostItems) {
    return std::ranges::find_if(boostItems, [](const auto& entry) { return entry.second > 0; });
}

/// A boost type is the place of an item in `BoostItems`: 1 is iron, 2 silver, 3 golden, and all others are no boost.
struct TradingPostPublicScheme : BaseSettingsScheme {
    struct Orders {
        const GoodsChances& Of(int boostType) const;
        void AfterReading();

        std::string RawEmpty, RawIron, RawSilver, RawGolden;
        GoodsChances EmptyChance, IronChance, SilverChance, GoldenChance;
    };

    /// A destination.
    struct TradingPostState {
        std::string StateName;
        int UnlockLevel = 0;
        int UnlockPrice = 0;
        int SendPrice = 0;
        /// Seconds there and back, and until the cart counts as there.
        int TravelDuration = 0;
        int AnimationDuration = 0;
        TradingPostPublicScheme::Orders Orders;
    };

    struct TradingPostCart {
        int UnlockLevel = 0;
        int Price = 0;
    };

    struct TradingPostRewardAmounts {
        const GoodsAmounts& Of(int boostType) const;
        void AfterReading();

        /// The first is "empty", which stands for no boost.
        std::vector<std::string> BoostItems;
        std::string RawEmpty, RawIron, RawSilver, RawGolden;
        GoodsAmounts EmptyAmount, IronAmount, SilverAmount, GoldenAmount;
    };

    std::vector<TradingPostState> States;
    std::vector<TradingPostCart> Carts;
    TradingPostRewardAmounts RewardAmounts;
};
RECORD_KEYS(TradingPostPublicScheme::Orders, (RawEmpty, "emptyChance"), (RawIron, "ironChance"),
            (RawSilver, "silverChance"), (RawGolden, "goldenChance"))
RECORD(TradingPostPublicScheme::TradingPostState, StateName, UnlockLevel, UnlockPrice, SendPrice, TravelDuration,
       AnimationDuration, Orders)
RECORD(TradingPostPublicScheme::TradingPostCart, UnlockLevel, Price)
RECORD_KEYS(TradingPostPublicScheme::TradingPostRewardAmounts, BoostItems, (RawEmpty, "emptyAmount"),
            (RawIron, "ironAmount"), (RawSilver, "silverAmount"), (RawGolden, "goldenAmount"))
RECORD_DERIVED(TradingPostPublicScheme, BaseSettingsScheme, States, Carts, RewardAmounts)

/// The trip of one cart. `CreateAt` is when it left, and 0 while it is not on the road.
struct TradingPostOrder : OpenedOrderPrivateItem {
    enum class OrderState { NotAvailable, New, Ongoing, AwaitingUnload };

    /// The goods of `RewardItems`, in their order.
    ItemPairs Cargo() const;
    bool HasCargo() const;

    OrderState State = OrderState::NotAvailable;
    std::optional<std::string> Destination;
    int CartNumber = 0;
    /// On the road what the cart may bring; after that what is still to be unloaded.
    std::optional<ItemCounts> RewardItems;
    bool Bought = false;
    int BoostedType = 0;

    // Not stored.
    /// Off from the end of the trip until the cart on the route map has got home.
    bool CartInteractable = true;
    /// There while the cart is on the road.
    std::shared_ptr<Countdown> Timer;
};
RECORD_DERIVED(TradingPostOrder, OpenedOrderPrivateItem, State, Destination, CartNumber, RewardItems, Bought,
               BoostedType)

struct TradingPostUnitScheme {
    struct Cart {
        int Index = 0;
        bool Bought = false;
    };

    struct State {
        int Index = 0;
        bool Bought = false;
        /// Every boost item, with 1 for the one that goes with the next cart.
        std::optional<ItemCounts> BoostedItems;
    };

    int BoughtCarts() const { return static_cast<int>(std::ranges::count_if(Carts, &Cart::Bought)); }
    int BoughtStates() const { return static_cast<int>(std::ranges::count_if(States, &State::Bought)); }
    /// Both say no to an index that is not there.
    bool IsCartBought(int index) const { return index >= 0 && index < std::ssize(Carts) && Carts[index].Bought; }
    bool IsStateBought(int index) const { return index >= 0 && index < std::ssize(States) && States[index].Bought; }

    std::vector<Cart> Carts;
    /// One for each cart whose level is reached, bought or not. None is null.
    std::vector<std::shared_ptr<TradingPostOrder>> Orders;
    std::vector<State> States;
};
RECORD(TradingPostUnitScheme::Cart, Index, Bought)
RECORD(TradingPostUnitScheme::State, Index, Bought, BoostedItems)
RECORD(TradingPostUnitScheme, Carts, Orders, States)

}  // namespace Ombrel::Tuppet
