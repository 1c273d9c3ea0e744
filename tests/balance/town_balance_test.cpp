/*
 * Checks the lookups that the town's models offer over their tables: units by copy, upgrade, type
 * and level, limits by population, warehouse states, items, collections and museum ranges. The
 * tests load small documents with missing, repeated or unsorted rows and compare the answers with
 * the defaults and fallbacks the models supply. The last test asks the real tables, where entries
 * of one table have to be found in another.
 */
#include "balance/game/features/museum_service_public_model.h"
#include "balance/game/items/collections_public_model.h"
#include "balance/game/items/items_public_model.h"
#include "balance/game/town/feed_public_model.h"
#include "balance/game/town/lamp_balance_public_model.h"
#include "balance/game/town/locations_public_model.h"
#include "balance/game/town/points_of_interesting_public_model.h"
#include "balance/game/town/stock_upgrade_public_model.h"
#include "balance/game/units/unit_count_by_citizen_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Keeps the order of the entries, so the ElementsAre checks also pin the order in which a model
// returns them. The pointers must not be null.
template <class Entry>
std::vector<std::string> IdsOf(const std::vector<const Entry*>& entries) {
    std::vector<std::string> ids;
    for (const Entry* entry : entries) ids.push_back(entry->Id());
    return ids;
}

class UnitBalance : public BalanceTest {
protected:
    UnitBalance() {
        // The hut's rows are out of order on purpose of the checks on Config: sorted by copy and
        // then by upgrade, their times read 10, 11, 20.
        LoadBalance(R"({"units": {"hut": {"type": "Living"}, "urn": {"type": "Decor", "decortype": "City"},
                                  "rock": {"type": "decor"}, "fern": {"type": "4"}},
            "configs": {"unitbalance": {"data": [
                {"Id": "hut", "Instance": 2, "level": 9, "time": 20, "reward": "0:coins"},
                {"Id": "hut", "Instance": 1, "building_level": 1, "level": 6, "time": 11},
                {"Id": "hut", "Instance": 1, "level": 3, "time": 10, "reward": "10:coins", "citizens": 3},
                {"Id": "rock", "Instance": 1, "level": 6}]}}})");
    }

    // Taken before the constructor's body loads the document, so it relies on the model being
    // filled in place and not exchanged for another object.
    const UnitsPublicModel& units = Get<UnitsPublicModel>();
};

TEST_F(UnitBalance, EachCopyAndUpgradeFindsItsRow) {
    const UnitPublicScheme& hut = *units.GetUnitPublicSchemeFromUnitId("hut");
    // Columns are copy, upgrade and expected time. An upgrade past the last row takes the highest
    // one, so 5 gives 11, and -1 falls back to the lowest, 10. Copy 7 has no row and gets the
    // first row of all, whatever the upgrade.
    const std::tuple<int, int, int> cases[] = {{1, 0, 10}, {1, 5, 11}, {1, -1, 10}, {2, 0, 20}, {7, 1, 10}};
    for (const auto [instance, level, time] : cases)
        EXPECT_EQ(hut.GetUnitBalanceConfig(instance, level).BuildTime, time) << instance << ", " << level;
    // The citizens of a row join its reward as one more item, while an item with a count of 0, as
    // in the row for copy 2, is left out.
    EXPECT_EQ(hut.Config[0].Reward, (ItemPairs{{"coins", 10}, {"citizens", 3}}));
    EXPECT_EQ(hut.Config[2].Reward, ItemPairs());
}

TEST_F(UnitBalance, AUnitWithoutRowsGetsADefault) {
    const UnitPublicScheme& urn = *units.GetUnitPublicSchemeFromUnitId("urn");
    EXPECT_EQ(urn.Id(), "urn");
    // A unit without rows still has one made-up row, so callers may read the first row without
    // checking for an empty list.
    EXPECT_EQ(urn.Config.at(0).Price, (ItemPairs{{"coins", 100}}));
    EXPECT_EQ(urn.Config.at(0).BuildTime, 10);
}

TEST_F(UnitBalance, UnitsAreFoundByTypeAndLevel) {
    // The number "4" is accepted for fern as the value of Decor, but the lowercase "decor" of rock
    // is not, and rock counts as invisible. Fern names no decor type and so falls under Other.
    EXPECT_THAT(IdsOf(units.GetUnitsByType(UnitType::Decor)), ElementsAre("urn", "fern"));
    EXPECT_THAT(IdsOf(units.GetUnitsByType(UnitType::Decor, DecorType::Other)), ElementsAre("fern"));
    EXPECT_TRUE(units.Content().At("rock").IsInvisible());
    // The hut matches through the row of its upgrade, as its first row is for level 3. Rock has a
    // row for level 6 as well, but the default filter hides it; an empty filter lets it in.
    EXPECT_THAT(IdsOf(units.GetUnitsByLevel(6)), ElementsAre("hut"));
    EXPECT_THAT(IdsOf(units.GetUnitsByLevel(6, {})), ElementsAre("hut", "rock"));
    EXPECT_THAT(units.GetUnitAvailabilityByLevel("hut", 2), testing::FieldsAre(false, 3));
    EXPECT_THAT(units.GetUnitAvailabilityByLevel("hut", 3), testing::FieldsAre(true, 3));
    EXPECT_THROW(units.GetUnitAvailabilityByLevel("castle", 3), std::logic_error);
}

using TownBalance = BalanceTest;

TEST_F(TownBalance, ThePopulationDecidesHowManyCopiesMayStand) {
    LoadBalance(R"({"configs": {"unitcountbycitizen": {"data": {"field": [
        {"count": 2, "citizens": 50}, {"count": 1, "citizens": 10}]}}}})");
    const auto& limits = Get<UnitCountByCitizenPublicModel>();
    // Columns are citizens, allowed copies, citizens required for them, and those for the next
    // copy, where 0 stands for no next row. Five citizens are below the first row, yet they get
    // its count of 1 and its requirement of 10. A limit is met at the exact number: 49 still gives
    // 1, 50 gives 2.
    const std::array<int, 4> cases[] = {{5, 1, 10, 0}, {10, 1, 10, 50}, {49, 1, 10, 50}, {50, 2, 50, 0}};
    for (const auto [citizens, count, required, next] : cases) {
        SCOPED_TRACE(citizens);
        EXPECT_EQ(limits.GetUnitMaxCount("field", citizens), count);
        EXPECT_EQ(limits.GetCurrentCitizensRequire("field", citizens), required);
        EXPECT_EQ(limits.GetNextAvailableUnitScheme("field", citizens).value_or(CitizenRequirementsScheme()).Citizens,
                  next);
    }
}

TEST_F(TownBalance, TheWarehouseShowsItsHighestStateAndRefusesALevelGivenTwice) {
    LoadBalance(R"({"configs": {"upgradestock": {"data": {"capacity": [{"level": 1}, {"level": 1}], "buildingState": [
        {"level": 10, "state": 2}, {"level": 5, "state": 1}, {"level": 1, "state": 0}]}}}})");
    const auto& warehouse = Get<StockUpgradePublicModel>();
    // The row with the highest level not above the asked one decides, in whatever order the rows
    // come: 7 takes the row of 5. Level 0 is below them all and gives state 0.
    for (const auto [level, state] : {std::pair{0, 0}, {7, 1}, {10, 2}})
        EXPECT_EQ(warehouse.GetStockBuildingState(level), state);
    // The level given twice surfaces only when the capacities are asked for; loading and the
    // building states are not affected.
    EXPECT_THROW(warehouse.GetLevelCapacity(), std::runtime_error);
}

TEST_F(TownBalance, AnItemTakesItsFirstRowOrADefault) {
    LoadBalance(
        R"({"items": {"bread": {"type": "craft"}, "star": {"type": "shiny"}}, "configs": {"itembalance": {"data": [
        {"Id": "bread", "Level": 2, "stockCost": "2.5:coins,2:bucks", "receipt": "3:wheat", "out": "1:crumbs,2:bread"},
        {"Id": "bread", "Level": 9}]}}})");
    const auto& items = Get<ItemsPublicModel>();

    const ItemPublicScheme& bread = *items.GetItem("bread");
    EXPECT_EQ(bread.Type, ItemType::Craft);
    // The second row for bread, with level 9, has no effect.
    EXPECT_EQ(bread.Config.Level, 2);
    // Only the first pair of the stock cost becomes the selling price; the bucks are passed over.
    EXPECT_THAT(bread.Config.SellPrice, testing::Pair("coins", 2.5f));
    // The amount is that of the item itself among the outputs, 2 bread, and not that of the crumbs
    // listed first.
    EXPECT_EQ(bread.Config.CraftAmount(), 2);

    // Without a row the level is 0 and the price 1 buck. The unknown type "shiny" does not keep
    // the item out of the table, only from being real.
    EXPECT_THAT(IdsOf(items.GetItemsByLevel(0)), ElementsAre("star"));
    EXPECT_FALSE(items.GetItem("star")->IsReal());
    EXPECT_THAT(items.GetItem("star")->Config.BuyPrice, testing::Pair("bucks", 1.f));
    EXPECT_EQ(items.GetItem("cake"), nullptr);
}

TEST_F(TownBalance, FaultyCollectionsAreLoggedAndKept) {
    LoadBalance(R"({"collections": {"band": {}, "bare": {}, "lost": {}}, "configs": {"collectionsconfig": {"data": [
        {"Id": "band", "reward": "1:a,2:b,3:c", "chance": "0.5,0.25"}, {"Id": "bare", "reward": "1:a"}]}}})");
    const auto& collections = Get<CollectionsPublicModel>().Content();

    std::vector<float> chances;
    for (const auto& stage : collections.At("band").Config.StageConfigs) chances.push_back(stage.Chanse);
    // Three rewards meet two chances, so the last stage repeats 0.25. With no chances at all, as
    // for "bare", the stage gets 0.
    EXPECT_THAT(chances, ElementsAre(0.5f, 0.25f, 0.25f));
    EXPECT_EQ(collections.At("bare").Config.StageConfigs.at(0).Chanse, 0);
    // The largest int as level keeps a collection without a row beyond the reach of any smaller
    // level.
    EXPECT_EQ(collections.At("lost").Config.Level, std::numeric_limits<int>::max());
    EXPECT_THAT(log.Errors(), HasSubstr("Chanse cont not equals Rewards count."));
    EXPECT_THAT(log.Errors(), HasSubstr("Balance configs for item 'lost' not found."));
}

TEST_F(TownBalance, TheMuseumDrawsFromBothEndsOfItsRanges) {
    const MuseumServicePublicScheme museum{.Chance = {3, 2}, .Conditions = {.MarketOrder = {3}, .Territory = {2, 4}}};
    // Each chance says how many cards of its number lie in the deck: three ones and two twos.
    EXPECT_THAT(museum.GetCards(), ElementsAre(1, 1, 1, 2, 2));
    // A single number is not a range, and the result is then 1 and not the 3 that was given.
    EXPECT_EQ(museum.GetRandomMarketOreders(random), 1);
    std::set<int> drawn;
    // With three equally likely values, a hundred draws miss one of them practically never, so the
    // set shows that both 2 and 4 can come up.
    for (int draw = 0; draw < 100; ++draw) drawn.insert(museum.GetRandomOpenZones(random));
    EXPECT_THAT(drawn, ElementsAre(2, 3, 4));
}

TEST_F(TownBalance, TheRealTablesAnswerAndAgreeWithEachOther) {
    LoadRealBalance();
    const auto& items = Get<ItemsPublicModel>();
    const auto& units = Get<UnitsPublicModel>();

    for (const auto& [id, item] : items.Content()) {
        // A type that was not recognised would not turn back into the text it was read from, so
        // this finds unknown types and differing case in the real table.
        EXPECT_EQ(EnumText(item.Type), item.RawType) << id;
        for (const auto& [ingredient, count] : item.Config.Recipe) EXPECT_NE(items.GetItem(ingredient), nullptr) << id;
    }
    for (const auto& [id, unit] : units.Content()) EXPECT_EQ(EnumText(unit.Type), unit.RawType) << id;

    EXPECT_TRUE(units.ExistsUnit(items.GetItem("wheat")->Config.Power));
    EXPECT_TRUE(units.Content().At("field").States.at(0).Behaviours.Contains("Field"));
    // Even a town without citizens may place a field.
    EXPECT_GT(Get<UnitCountByCitizenPublicModel>().GetUnitMaxCount("field", 0), 0);
    EXPECT_FALSE(Get<StockUpgradePublicModel>().GetLevelCapacity().empty());
    EXPECT_THAT(Get<FeedPublicModel>().Content().Find("cow_feed")->Units, ElementsAre("p_cowshed"));
    EXPECT_NE(Get<PointsOfInterestingPublicModel>().Find("poi_old_well"), nullptr);
    EXPECT_FALSE(Get<LampBalancePublicModel>().GetSchemeById("d_lamp").IsNull);
    // An id without a lamp gives a scheme marked IsNull, so callers check that flag before they
    // use the rest.
    EXPECT_TRUE(Get<LampBalancePublicModel>().GetSchemeById("field").IsNull);
    EXPECT_EQ(Get<LocationsPublicModel>().GetTeraformingSet("Main", {ChunkType::Road, ChunkType::Water}).size(), 3u);
}

}  // namespace
}  // namespace Ombrel::Tuppet
