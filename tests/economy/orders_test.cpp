/*
 * Draws orders from the order manager, and from two creators directly, and holds them against the
 * balance tables. The fixture's helpers walk the same recipes and building costs that the game
 * reads, so the expectations follow the tables instead of fixed lists. A typical test starts a
 * town, then changes the player's level, the stored decks or the state of a building, and draws
 * again to see what the creators make of it. What a deck deals varies, so many checks repeat the
 * draw in a loop.
 */
#include "balance/engine/events/events_public_model.h"
#include "balance/game/events/big_building_event_public_model.h"
#include "balance/game/items/items_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "economy/engine/orders/order_manager.h"
#include "economy/game/orders/plain_order_creators.h"
#include "economy/game/orders/power_order_creators.h"
#include "economy/game/orders/random_list_order_creators.h"
#include "events/game/stages/big_building_event_observer.h"
#include "kit/base/numbers.h"
#include "state/engine/orders/order_manager_model.h"
#include "state/engine/town/units_model.h"
#include "state/game/player_model.h"
#include "support/game_test.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// The checked build takes over a minute for the ten thousand that `.ci/run` asks for.
int OrdersAtEachLevel() {
    // Without the variable 300 orders are drawn; a text that does not begin with a number makes
    // std::stoi throw instead of falling back to 300.
    const char* asked = std::getenv("ORDERS_AT_EACH_LEVEL");
    return asked ? std::stoi(asked) : 300;
}

/// Of the calendar: the clock tower.
constexpr int TowerRun = 14;

// The helpers that follow recipes and building costs keep no record of where they have been, so
// they end only as long as no good or building needs itself, directly or through others.
class Orders : public GameTest {
protected:
    IOrderManager& Manager() { return Get<IOrderManager>(); }
    const ItemBalanceConfig& Row(const std::string& id) { return Get<ItemsPublicModel>().GetItem(id)->Config; }

    // The order is removed as soon as it is made, so repeated draws do not pile up among the
    // waiting ones. The handle outlasts the removal, and the caller gets a copy.
    BaseOrder Draw(std::string_view type, bool distinct = true) {
        const IOrderManager::Order order = Manager().NewOrder(type, 0, distinct);
        Manager().RemoveOrder(order);
        return *order;
    }

    /// Its maker and those of all its ingredients are open by that level.
    bool CanBeHad(const std::string& id, int level) {
        const ItemBalanceConfig& row = Row(id);
        const UnitPublicScheme* maker = Get<UnitsPublicModel>().GetUnitPublicSchemeFromUnitId(row.Power);
        // A good whose maker is unknown is out of reach. The recursion ends at goods with an empty
        // recipe, for which all_of is true.
        return maker && maker->GetUnitBalanceConfig(1, 0).RequiredLevel <= level && row.Level <= level &&
               std::ranges::all_of(row.Recipe, [&](const ItemPair& part) { return CanBeHad(part.first, level); });
    }

    // Looks through the ingredients at every depth, so a good made elsewhere counts too if
    // something of the port's went into it.
    bool NeedsPort(const std::string& id) {
        return Row(id).Power == "s_port" ||
               std::ranges::any_of(Row(id).Recipe, [&](const ItemPair& part) { return NeedsPort(part.first); });
    }

    const UnitBalanceConfig& UnitRow(const std::string& unit) {
        return Get<UnitsPublicModel>().Content().At(unit).GetUnitBalanceConfig(1, 0);
    }

    /// The buildings made of the trucks' materials that a town needs in order to have this one: itself, those that
    /// make room for its citizens, and those that their other materials come from.
    std::set<std::string> TruckBuiltFor(const std::string& unit) {
        std::set<std::string> needed;
        // A material that comes from s_delivery puts the unit itself into the set, another maker
        // is followed in its turn, and a material without a maker adds nothing.
        for (const auto& [id, count] : UnitRow(unit).BuildRequire) {
            const std::string& maker = Row(id).Power;
            if (!maker.empty()) needed.merge(maker == "s_delivery" ? std::set{unit} : TruckBuiltFor(maker));
        }

        // Keyed by the required level, so that the walk below meets the halls in the order in
        // which a town can have them.
        std::multimap<int, std::string> halls;
        for (const auto& [id, entry] : Get<UnitsPublicModel>().Content())
            if (UnitRow(id).CitizensMax > 0) halls.emplace(UnitRow(id).RequiredLevel, id);
        // Halls are taken until their room covers the need: 15 citizens against halls of 10 and 20
        // take both, and a unit that requires none takes no hall. The earliest hall must itself
        // require no citizens, or it would be looked up for itself without end.
        int room = 0;
        for (const auto& [level, hall] : halls) {
            if (room >= UnitRow(unit).CitizensRequire) break;
            room += UnitRow(hall).CitizensMax;
            needed.merge(TruckBuiltFor(hall));
        }
        return needed;
    }

    // Leaves out the maker of the good itself and gathers what its ingredients need at every
    // depth, so that the result can be compared with what the maker needs.
    std::set<std::string> TruckBuiltForIngredientsOf(const std::string& id) {
        std::set<std::string> needed;
        for (const auto& [part, count] : Row(id).Recipe) {
            needed.merge(TruckBuiltFor(Row(part).Power));
            needed.merge(TruckBuiltForIngredientsOf(part));
        }
        return needed;
    }

    // The worth is a whole number for one piece, so rounding comes before multiplying: three
    // pieces at 1.5, rounded up by the caller's function, make 6 and not 5.
    int SumOf(const ItemPairs& items, FunctionRef<int(const ItemBalanceConfig&)> worth) {
        int sum = 0;
        for (const auto& [id, count] : items) sum += worth(Row(id)) * count;
        return sum;
    }
};

TEST_F(Orders, AtEachLevelAskOnlyForWhatCanBeHadAndNoneFails) {
    StartPrepared(25);
    const auto lastLevel = std::ssize(Get<LevelsBalancePublicModel>().Content());
    // They were dealt for the last level.
    for (const auto& [name, scheme] : Get<OrderManagerModel>().CreatorsData())
        dynamic_cast<RandomListOrderCreatorPrivateScheme&>(*scheme).SeQ.Clear();
    const auto opensAt = [&](const char* unit) {
        return Get<UnitsPublicModel>().Content().At(unit).GetUnitBalanceConfig(1, 0).RequiredLevel;
    };

    const int count = OrdersAtEachLevel();
    for (int level = 1; level <= lastLevel; ++level) {
        Get<PlayerModel>().SetLevel(level);
        // A set, so that the recursive checks below run once for each good of a level and not once
        // for each order.
        std::set<std::string> asked;
        const bool hasTrucks = level >= opensAt("s_delivery");
        for (int drawn = 0; drawn < count; ++drawn) {
            // The types take turns. Until trucks are open their third goes to the market, so 300
            // draws are 100 for citizens and 200 for the market.
            const char* type = drawn % 3 == 0                ? OrderTypes::Citizen
                               : drawn % 3 == 1 && hasTrucks ? OrderTypes::Delivery
                                                             : OrderTypes::Market;
            const BaseOrder order = Draw(type);
            // A negative scheme marks an order that no template gave, which counts as a failure
            // here even if it has goods. FAIL leaves the test at once, with the log of the draw
            // that went wrong.
            if (order.SchemeId < 0 || order.Required.empty() || order.Reward.empty())
                FAIL() << type << " at level " << level << ": " << log.Problems();
            for (const auto& [id, count] : order.Required) asked.insert(count > 0 ? id : "nothing");
        }
        // Has to stop the test, because "nothing" stands for a count of zero or less and would
        // otherwise be looked up as an item below.
        ASSERT_FALSE(asked.contains("nothing"));
        for (const std::string& id : asked) {
            EXPECT_TRUE(CanBeHad(id, level)) << id << " at level " << level;
            // A truck's order cannot be skipped, so the player gets time to restore the port.
            EXPECT_TRUE(!NeedsPort(id) || level >= opensAt("s_port") + 2) << id << " at level " << level;
        }
    }
}

// A truck asks for whatever a standing building makes. Were an ingredient out of reach until more trucks have come, all
// lines could wait for ever.
TEST_F(Orders, NoTruckWaitsForGoodsThatNeedMoreTrucks) {
    StartGame();
    // For each good that trucks may ask for, the subset check means that a town with the maker
    // standing already has the truck-built buildings its ingredients depend on. Makers without a
    // config or without cards are passed over.
    for (const auto& [id, item] : Get<ItemsPublicModel>().Content()) {
        const std::string& maker = item.Config.Power;
        const OrderPowerConfigItem* config = Get<OrdersPublicModel>().GetConfigForPower(maker, 999);
        if (config && config->CardCount > 0)
            EXPECT_THAT(TruckBuiltForIngredientsOf(id), testing::IsSubsetOf(TruckBuiltFor(maker))) << id;
    }

    // The port stands as a ruin from the first day, and clearing land takes the trucks' tools.
    EXPECT_THAT(TruckBuiltFor("s_port"), testing::IsEmpty());
    EXPECT_TRUE(Get<UnitsManager>().GetFirstUnitById("s_port")->IsOnOpenedZone());
}

TEST_F(Orders, NoDeckOutlivesItsLevel) {
    StartPrepared(22);
    // Drawn before the decks are tampered with, so that they are decks of level 22 when the bread
    // goes in.
    Draw(OrderTypes::Market);
    auto& decks = dynamic_cast<RandomListOrderCreatorPrivateScheme&>(
        *Get<OrderManagerModel>().CreatorsData().At("RandomListOrderCreator"));
    // The same good goes onto all four decks, whatever their type, as a marker that is easy to
    // count later.
    for (const ItemType type : {ItemType::Plant, ItemType::Yard, ItemType::Craft, ItemType::Exotic}) {
        decks.Setup(type);
        decks.Enquenue(type, "bread", 500);
    }
    Get<PlayerModel>().SetLevel(23);
    Draw(OrderTypes::Market);
    // One draw takes a few cards at most, so a deck that survived the new level would still hold
    // close to 500 loaves. Fewer than 400 shows that it was replaced, and leaves room for bread in
    // the new one.
    for (const auto& [type, deck] : decks.SeQ) EXPECT_LT(std::ranges::count(deck.Ids, "bread"), 400) << EnumText(type);
}

TEST_F(Orders, ACompletedWorkshopHasATrucksDeckBuiltAnew) {
    StartPrepared(12);
    // The commas on both sides keep the id from matching inside a longer one.
    const auto isAskedFor = [&](const char* good) {
        return Get<DeliveryRandomListOrderCreator>().PowerDebug().contains(Format(", {0},", good));
    };
    auto& decks = dynamic_cast<RandomListOrderCreatorPrivateScheme&>(
        *Get<OrderManagerModel>().CreatorsData().At("DeliveryRandomListOrderCreator"));
    // Marks the decks as dealt for the present level. Otherwise the level alone could cause a new
    // deal, and the signal below would prove nothing.
    decks.Level = 12;
    for (const ItemType type : {ItemType::Plant, ItemType::Yard, ItemType::Craft}) {
        decks.Setup(type);
        decks.Enquenue(type, "bread", 500);
    }
    // The counter-check: without a signal the stuffed decks stay as they are, and there is no
    // wheat in them.
    Draw(OrderTypes::Delivery);
    EXPECT_FALSE(isAskedFor("wheat"));

    // Only the deck that is dealt next is built anew, and the templates of this level begin with a crop.
    Get<SignalBus>().Fire(BuildingCompliteUnitSignal{Get<UnitsManager>().GetFirstUnitById("c_dairy")->Index()});
    Draw(OrderTypes::Delivery);
    EXPECT_TRUE(isAskedFor("wheat"));
}

TEST_F(Orders, NeitherTruckNorTowerAsksForWhatABuildingSiteWillMake) {
    options.Date = *DateTime::Parse("2027-02-03T09:00:00Z");
    StartPrepared(22);
    Get<BigBuildingEventObserver>().Activate(TowerRun, Get<EventsPublicModel>().Content().At(TowerRun));
    const auto workshop = Get<UnitsManager>().UnitsModel().GetUnit("c_toy_workshop");
    for (const char* type : {OrderTypes::Delivery, OrderTypes::BigBuilding}) {
        // Counts the boxes that hold a good of the workshop, not the pieces in them, over 200
        // draws of the current type.
        const auto toys = [&] {
            int count = 0;
            for (int drawn = 0; drawn < 200; ++drawn)
                for (const auto& [id, amount] : Draw(type).Required) count += Row(id).Power == "c_toy_workshop";
            return count;
        };
        // Without this the zero below could also mean that toys are never asked for.
        EXPECT_GT(toys(), 0) << type;

        // The decks that are there were dealt while it worked.
        workshop->State = 0;
        EXPECT_EQ(toys(), 0) << type;
        // The workshop is finished again and the bus is told, after which toys must come back.
        // This also restores the town for the next type in the loop.
        workshop->State = 1;
        Get<SignalBus>().Fire(BuildingCompliteUnitSignal{workshop->Index});
        EXPECT_GT(toys(), 0) << type;
    }
}

TEST_F(Orders, PayByTheWorthOfTheirGoodsAsAWholeOrBoxByBox) {
    StartPrepared(12);
    const auto price = [](const ItemBalanceConfig& row) { return CeilToInt(row.SellPrice.second); };
    const auto experience = [](const ItemBalanceConfig& row) { return row.Experience; };
    const int average = Get<LevelsBalancePublicModel>().GetBalanceByLevel(12).AverageOrder;

    for (int round = 0; round < 50; ++round) {
        const BaseOrder sold = Draw(OrderTypes::Market);
        // The factor applies to the whole sum and is rounded once: goods worth 10 experience give
        // 12 points.
        const int points = RoundEven(1.2f * static_cast<float>(SumOf(sold.Required, experience)));
        // Coins are twice the prices, each rounded up for one piece. An order that gives exactly
        // the average number of points already earns the second renovation point.
        EXPECT_EQ(sold.Reward, (ItemPairs{{"coins", 2 * SumOf(sold.Required, price)},
                                          {"xp", points},
                                          {"renovation_points", points < average ? 1 : 2}}));
        // A dictionary holds an id once, so equal sizes mean that no good is listed twice.
        EXPECT_EQ(ToDictionary(sold.Required).size(), sold.Required.size());

        const BaseOrder shipped = Draw(OrderTypes::Delivery, false);
        ItemPairs byBox;
        // Each box is rounded by itself. Two boxes worth 2 experience give 2 points each, 4
        // together, while their sum of 4 would round to 5.
        for (const ItemPair& box : shipped.Required)
            byBox.emplace_back("xp", RoundEven(1.2f * static_cast<float>(SumOf({box}, experience))));
        EXPECT_EQ(shipped.Reward, byBox);
    }

    // What has no price counts as worth one coin.
    EXPECT_EQ(OrderRules().CountOf("old_violin", 1, OrderRules::Cost::SellPrice), average);
}

TEST_F(Orders, NoThreeCustomersOfTheFirstLevelsWantTheSameAndOneIsContentWithCrops) {
    StartPrepared(8);
    // Pairs of a level and the number of customers who wait at the same time there.
    for (const auto& [level, customers] : {std::pair(4, 3), std::pair(8, 4)}) {
        Get<PlayerModel>().SetLevel(level);
        // Removes the customers left from the start or from the level before, so that all who are
        // compared were drawn at this level.
        for (const auto& order : Manager().GetOpenedOrders(OrderTypes::Market)) Manager().RemoveOrder(order);
        // Leaves one place free. Every round below fills it, checks the full row and empties a
        // place again.
        for (int count = 1; count < customers; ++count) Manager().NewOrder(OrderTypes::Market, 0, true);

        for (int round = 0; round < 100; ++round) {
            Manager().NewOrder(OrderTypes::Market, 0, true);
            const SharedList<BaseOrder> waiting = Manager().GetOpenedOrders(OrderTypes::Market);
            std::map<std::string, int> wanted;
            for (const auto& order : waiting)
                for (const auto& [id, count] : order->Required) EXPECT_LE(++wanted[id], 2) << id;
            // Content with crops means that the order has a single good and that a field makes it.
            EXPECT_TRUE(std::ranges::any_of(waiting, [&](const auto& order) {
                return order->Required.size() == 1 && Row(order->Required[0].first).Power == "field";
            }));
            // Seven shares no factor with 3 or 4, so the place that is emptied goes through all of
            // them: 0, 1, 2 with three customers and 0, 3, 2, 1 with four.
            Manager().RemoveOrder(waiting.at(round * 7 % customers));
        }
    }
}

TEST_F(Orders, CustomersWantOtherThingsThanThoseWhoStillWaitFromThePresetsOrFromTheLevelBefore) {
    StartPrepared(8);
    const auto dismissAll = [&] {
        for (const auto& order : Manager().GetOpenedOrders(OrderTypes::Market)) Manager().RemoveOrder(order);
    };
    // Judges an order by its first good alone; at throws if an order should come without goods.
    const auto typesWanted = [&] {
        std::set<ItemType> types;
        for (const auto& order : Manager().GetOpenedOrders(OrderTypes::Market))
            types.insert(OrderRules().Item(order->Required.at(0).first).Type);
        return types.size();
    };

    // Wheat, eggs and bread.
    for (const int preset : {15, 5, 17}) {
        for (int round = 0; round < 30; ++round) {
            dismissAll();
            // Has to be set in every round, since the round before ended at level 5.
            Get<PlayerModel>().SetLevel(4);
            Manager().NewOrderFromPreset(OrderTypes::Market, preset, 0);
            for (int count = 0; count < 2; ++count) Manager().NewOrder(OrderTypes::Market, 0, true);
            EXPECT_EQ(typesWanted(), 3) << preset;

            Get<PlayerModel>().SetLevel(5);
            // One of the three leaves after the level has risen. The newcomer must still differ in
            // type from the two who were drawn before, so three types remain.
            Manager().RemoveOrder(Manager().GetOpenedOrders(OrderTypes::Market).at(0));
            Manager().NewOrder(OrderTypes::Market, 0, true);
            EXPECT_EQ(typesWanted(), 3) << "after " << preset << " a level later";
        }
    }
}

TEST_F(Orders, OnlyGeneratedOnesAreAnnouncedAndIdsAndDecksOutliveTheRun) {
    StartPrepared(8);
    int announced = 0;
    Subscription listening = Get<SignalBus>().On<OrderCreatedSignal>([&] { ++announced; });
    const auto preset = Manager().NewOrderFromPreset(OrderTypes::Market, 1, 7);
    EXPECT_EQ(announced, 0);
    EXPECT_THROW(Manager().NewOrderFromPreset(OrderTypes::Market, 999, 7), std::logic_error);

    // The replacement is generated, unlike the preset it replaces, and so it is the first order
    // that the listener hears of.
    const BaseOrder next = *Manager().ReplaseOrder(preset, true);
    EXPECT_EQ(announced, 1);
    // The new id is two above the preset's, with the failed request for preset 999 made between
    // them. The unit, 7, is carried over from the order that was replaced, whose handle is still
    // readable after its removal.
    EXPECT_EQ(std::tuple(next.Id, next.Type, next.UnitInstanceId), std::tuple(preset->Id + 2, "order", 7));
    EXPECT_FALSE(Manager().GetOrder(preset->Id));
    // Let go before the run that its bus belongs to is killed.
    listening.Reset();

    const std::string decks = Get<RandomListOrderCreator>().PowerDebug();
    // Makes sure that the text really describes decks, because two empty texts would also be equal
    // after the restart.
    EXPECT_TRUE(decks.starts_with("POWER:\n[ field: 3, ITEMS: { wheat: 0.")) << decks;
    Kill();
    StartGame();
    EXPECT_EQ(Manager().GetOrder(next.Id)->Required, next.Required);
    EXPECT_EQ(Get<RandomListOrderCreator>().PowerDebug(), decks);
}

TEST_F(Orders, WhatTheDecksCannotGiveComesFromTheFallbackAlsoInATownWithoutAnimals) {
    StartGame();
    std::set<std::size_t> sizes;
    for (int round = 0; round < 20; ++round) {
        const BaseOrder order = Draw(OrderTypes::Delivery, false);
        // The mark of an order from the fallback, which has no template behind it.
        EXPECT_EQ(order.SchemeId, -1);
        sizes.insert(order.Required.size());
        for (std::size_t box = 0; box < order.Required.size(); ++box) {
            const auto& [id, count] = order.Required[box];
            EXPECT_TRUE(CanBeHad(id, 1)) << id;
            // The fallback pays for each box by itself and rounds up: three pieces of 1 experience
            // give 4.5 and so 5 points.
            EXPECT_EQ(order.Reward.at(box), ItemPair("xp", CeilToInt(count * Row(id).Experience * 1.5)));
        }
    }
    // Both sizes must turn up within the twenty rounds, and no other.
    EXPECT_EQ(sizes, (std::set<std::size_t>{3, 4}));
    EXPECT_TRUE(log.Errors().starts_with(
        "DeliveryOrderCreator: Can't create order due exsception: No templates for type delivery, level 1"));
    log.Clear();
}

TEST_F(Orders, TheBigBuildingCountsByTimeAndAFailureIsPassedOnToTheNextCreator) {
    options.Date = *DateTime::Parse("2027-02-03T09:00:00Z");
    StartPrepared(6);
    // Works on a copy of the balance, changes its first event and publishes the whole copy, so
    // each call replaces the settings of the one before.
    const auto askFor = [&](std::vector<std::string> types) {
        auto events = std::make_shared<BigBuildingEventsPublicScheme>(Get<BigBuildingEventPublicModel>().Content());
        BigBuildingEventPublicScheme& event = events->begin()->second;
        event.Level = 1;
        // The operator follows its operands: the number of pieces times ten.
        event.Config.PointsFormula = "COUNT 10 *";
        // The two times split the goods into three groups with a count for each. Goods up to the
        // corn's time come in sevens, the carrot falls into the middle group, and 99 would show
        // that a good had landed in the last. From "2-3" the test expects 2 in every round.
        event.Config.ItemCountSettings = {{"P", {Row("corn").Time, Row("carrot").Time}, {"7", "2-3", "99"}}};
        event.Config.ItemTypeChance = std::move(types);
        Get<BigBuildingEventPublicModel>().Update(events);
    };
    askFor({"P", "P"});
    Get<BigBuildingEventObserver>().Activate(TowerRun, Get<EventsPublicModel>().Content().At(TowerRun));
    for (int round = 0; round < 30; ++round) {
        const BaseOrder order = Draw(OrderTypes::BigBuilding);
        ASSERT_EQ(order.Required.size(), 2);
        for (const auto& [id, count] : order.Required) EXPECT_EQ(count, id == "carrot" ? 2 : 7) << id;
        // The formula runs over the pieces of both boxes together, so 7 and 2 pieces pay 90
        // badges.
        EXPECT_EQ(order.Reward,
                  (ItemPairs{{"builder_badge", 10 * (order.Required[0].second + order.Required[1].second)}}));
    }

    // Nothing exotic can be had yet: its makers still wait to be opened.
    askFor({"P", "E"});
    for (const auto& [id, count] : Draw(OrderTypes::BigBuilding).Required) EXPECT_EQ(Row(id).Power, "field");

    // The condition does not look at the codes.
    askFor({"P"});
    // The creator accepts the request and fails only while it makes the order. The manager then
    // has to turn to another creator, which the scheme of -1 shows.
    EXPECT_EQ(Draw(OrderTypes::BigBuilding).SchemeId, -1);
    EXPECT_TRUE(log.Problems().contains("fewer than two codes"));
    log.Clear();
}

TEST_F(Orders, TheTwoSpareCreatorsDrawByUnit) {
    StartPrepared(12);
    IOrderCreator::LiveSchemes schemes;
    MainOrderCreator main;
    // Two makers with cards left and one whose cards have run out, as a saved game might hold
    // them.
    const Value saved = Value::Map{{"PowerChence", Value::Map{{"c_bakery", 50}, {"c_dairy", 50}, {"c_mill", 0}}}};
    main.Initialize(schemes, &saved);
    // A reference to the live deck, so it shows the cards after each order, while the copy taken
    // in the loop keeps the count from before.
    const auto& deck = dynamic_cast<MainOrderCreatorPrivateScheme&>(*schemes.At("MainOrderCreator")).PowerChence;

    for (int round = 0; round < 40; ++round) {
        ASSERT_TRUE(main.NewOrderCondition(OrderTypes::Citizen));
        const auto before = deck;
        const OrderContent order = main.CreateOrder(OrderTypes::Citizen, 0, true);
        ASSERT_EQ(order.Required.size(), 1);
        const std::string& power = Row(order.Required[0].first).Power;
        const int fresh = Get<OrdersPublicModel>().GetConfigForPower(power, 12)->CardCount;
        // Either one card went from what was there, 50 to 49, or the deck was dealt anew and one
        // card went from the fresh count. A maker that stands at 0, as the mill does at first, can
        // be drawn only in the second way.
        EXPECT_TRUE(deck.At(power) == before.GetOr(power) - 1 || deck.At(power) == fresh - 1);
        EXPECT_GE(deck.At(power), 0);
        EXPECT_EQ(order.Reward.size(), 2);
    }

    // At this level goods are open whose makers the town does not have.
    Get<PlayerModel>().SetLevel(24);
    // Starts without a saved state and shares the map of schemes with the creator above.
    FreeRandomOrderCreator free;
    free.Initialize(schemes, nullptr);
    // This creator turns the market down but takes deliveries, as the loop below shows.
    EXPECT_FALSE(free.NewOrderCondition(OrderTypes::Market));
    for (int round = 0; round < 40; ++round) {
        ASSERT_TRUE(free.NewOrderCondition(OrderTypes::Delivery));
        const OrderContent order = free.CreateOrder(OrderTypes::Delivery, 0, false);
        for (const auto& [id, count] : order.Required) EXPECT_GT(Get<PlayerModel>().GetUnitsCount(Row(id).Power), 0);
        EXPECT_EQ(ToDictionary(order.Reward).Keys(), std::vector<std::string>{"xp"});
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
