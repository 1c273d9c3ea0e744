/*
 * Checks the tables from which orders are made: templates by type and level, power settings by
 * building, citizen settings by level, and receipts that a seed turns into goods. Handmade
 * documents pin down the rules for choosing a row, including level bounds and unsorted rows. The
 * last test asks the real tables for levels 1 to 25 and follows the citizens' first order to its
 * preset.
 */
#include "balance/game/orders/citizen_orders_public_model.h"
#include "balance/game/orders/order_public_item.h"
#include "balance/game/orders/orders_public_model.h"
#include "kit/base/records/json.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;

using OrderBalance = BalanceTest;

TEST_F(OrderBalance, TemplatesAndProducersAreFoundByLevel) {
    LoadBalance(R"({"configs": {
        "ordertemplates": {"data": [{"type": "ship", "minLevel": 1, "maxLevel": 9},
            {"type": "order", "minLevel": 1, "maxLevel": 5}, {"type": "order", "minLevel": 4, "maxLevel": 10}]},
        "orderpowerconfigs": {"data": [{"buildId": "mill", "minLevel": 2, "weigthItems": "1,1,2"},
            {"buildId": "mill", "minLevel": 10, "cardCount": 2}, {"buildId": "mill", "minLevel": 8, "cardCount": 3}]}}})");
    const auto& orders = Get<OrdersPublicModel>();

    // Both level bounds are inclusive, so levels 4 and 5 fit two templates. Positions count rows
    // of all types: the ship row is 0, and the orders start at 1.
    const std::pair<int, std::vector<int>> cases[] = {{3, {1}}, {4, {1, 2}}, {5, {1, 2}}, {10, {2}}, {11, {}}};
    for (const auto& [level, expected] : cases) {
        std::vector<int> positions;
        for (const auto* found : orders.GetTemplates("order", level))
            positions.push_back(orders.GetTemplateIndex(*found));
        EXPECT_EQ(positions, expected) << level;
    }
    // A template that is not in the table has the index -1.
    EXPECT_EQ(orders.GetTemplateIndex({}), -1);

    EXPECT_EQ(orders.GetConfigForPower("mill", 1), nullptr);
    // Weights are scaled to a sum of 1: 1, 1 and 2 are divided by 4.
    EXPECT_THAT(orders.GetConfigForPower("mill", 7)->WeigthItems, ElementsAre(0.25f, 0.25f, 0.5f));
    // Among the rows reached, the last in the table wins and not the one with the highest
    // minLevel: at 12 the row for 8 stands after the row for 10 and is taken. Reordering this
    // table therefore changes the result.
    EXPECT_EQ(orders.GetConfigForPower("mill", 12)->CardCount, 3);
}

TEST_F(OrderBalance, CitizensFollowTheHighestRowThatIsReached) {
    LoadBalance(
        R"({"configs": {"citizenorder": {"data": {"ByLevelConfig": [{"Level": 10}, {"Level": 1}, {"Level": 5}]}}}})");
    const auto& citizens = Get<CitizenOrdersPublicModel>();
    EXPECT_EQ(citizens.GetCurentLevelSettings(0), nullptr);
    // Here the order of rows does not matter: level 10 gets the row for 10, though the row for 5
    // comes last. Level 7 falls back to 5.
    for (const auto [level, row] : {std::pair{1, 1}, {7, 5}, {10, 10}})
        EXPECT_EQ(citizens.GetCurentLevelSettings(level)->Level, row);
}

// Players' saves hold such seeds: a change here changes the orders that they see.
TEST_F(OrderBalance, ASeedAlwaysAsksForTheSameGoods) {
    // Commas separate the parts of an order, slashes the alternatives within a part, and a range
    // is an amount to be drawn. Goods that come up twice are added together.
    const auto order = ParseJson<OrderPublicItem>(R"({"receipt": "2:milk,1-3:egg/2:cheese,1-9:milk/5-50:log"})");
    // Seed 0 gives 2 milk, then 3 egg, then 3 more milk, hence 5 milk and 3 egg. Negative seeds
    // are valid as well.
    const std::pair<int, ItemPairs> cases[] = {
        {0, {{"milk", 5}, {"egg", 3}}},           {1, {{"milk", 9}, {"cheese", 2}}},
        {2, {{"milk", 6}, {"cheese", 2}}},        {-7, {{"milk", 2}, {"cheese", 2}, {"log", 42}}},
        {1799064000, {{"milk", 11}, {"egg", 2}}},
    };
    for (const auto& [seed, goods] : cases) EXPECT_EQ(order->GetRequirement(seed), goods) << seed;
}

TEST_F(OrderBalance, TheRealTablesServeEveryLevel) {
    LoadRealBalance();
    for (int level = 1; level <= 25; ++level) {
        EXPECT_FALSE(Get<OrdersPublicModel>().GetTemplates("order", level).empty()) << level;
        EXPECT_NE(Get<OrdersPublicModel>().GetConfigForPower("field", level), nullptr) << level;
    }

    const CitizenOrderPublicScheme& citizens = Get<CitizenOrdersPublicModel>().Content();
    // The preset is looked up by type and id together, so both values in the citizens' settings
    // have to match it.
    const OrderPresetItem* first =
        Get<PresettedOrderPublicModel>().Find(citizens.OrderType, citizens.StartOrderIds.at(0));
    // The lines below dereference the preset, so the test has to stop here if there is none.
    ASSERT_NE(first, nullptr);
    EXPECT_EQ(first->Type, citizens.OrderType);
    EXPECT_FALSE(first->GetRequirement(1).empty());
}

}  // namespace
}  // namespace Ombrel::Tuppet
