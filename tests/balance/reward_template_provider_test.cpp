/*
 * Checks how reward templates become lists of items: fixed and custom entries, goods picked by
 * type, tier and level, growth with the player's level, and rounding. Most tests load a small
 * document, set the level the provider reads from the bound player, and compare the generated
 * pairs. A nonzero seed makes a reward repeatable, while zero draws from the shared random source.
 * Each load replaces the template "it" of the call before, so a reward must be generated before
 * the next template is loaded.
 */
#include "economy/game/reward_templates/reward_template_provider.h"
#include "balance/engine/rewards/random_drop_item_public_scheme.h"
#include "balance/game/items/items_public_model.h"
#include "balance/game/rewards/reward_template_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Key;
using testing::UnorderedElementsAre;

struct TestMuseum : IGenerateCollectionItemService {
    // With a range given it returns the upper end, otherwise one, so a test can tell from the
    // count how it was asked.
    ItemPairs GetItem(std::optional<Vec2Int> count) override { return {{"violin", count ? count->Y : 1}}; }
};

class Rewards : public BalanceTest {
protected:
    Rewards() {
        container.BindInstance(player).As<ILevelAvailable>();
        // Small set of goods that differ in type, level and tier, so that each filter has
        // something to leave out. The log has no row in "itembalance" at all.
        LoadBalance(R"({"items": {"wheat": {"type": "Plant"}, "corn": {"type": "Plant"}, "egg": {"type": "Yard"},
                                  "cake": {"type": "Craft"}, "violin": {"type": "Collectables"}, "log": {"type": "Mine"}},
            "configs": {"itembalance": {"data": [{"Id": "wheat", "Level": 1}, {"Id": "corn", "Level": 4, "Tier": 1},
                {"Id": "egg", "Level": 2, "Tier": 1}, {"Id": "cake", "Level": 5}, {"Id": "violin", "Level": 1}]}}})");
    }

    /// What a template with these members gives.
    ItemPairs RewardOf(const std::string& members, int seed = 1) {
        // The members are pasted behind the Id, so they come without outer braces. The default
        // seed is 1 because 0 would mean no seed. An unknown template would make value() throw.
        LoadBalance(R"({"configs": {"rewardstemplates": {"data": [{"Id": "it", )" + members + "}]}}}");
        return rewards.GenerateReward("it", seed).value();
    }

    /// A reward may also name a building or a decoration.
    bool IsKnown(const std::string& id) {
        return Get<ItemsPublicModel>().GetItem(id) || Get<UnitsPublicModel>().ExistsUnit(id);
    }

    TestPlayer player;
    RewardTemplateProvider rewards;
};

TEST_F(Rewards, GrowFromLevelFifteenOnAndAreRoundedToTidyNumbers) {
    // From level 15 the expected counts follow count * factor ^ ((level - 14) / frequency). At 18
    // with factor 2 and frequency 2 that is 10 * 2^2 = 40, at 15 with factor 4 it is 10 * 4^0.5 =
    // 20. At 14 nothing grows, and the two log entries just add up to 39. An item's own factor
    // goes before the default, a zero factor and frequency leave 60 as it is, overflow stops at
    // INT_MAX, and picked goods stay at one.
    const std::tuple<int, const char*, ItemPairs> cases[] = {
        {14, R"("mainItems": "37:log,7:coins,2:log", "DefaultScaleFactor": 2)", {{"log", 39}, {"coins", 10}}},
        {15,
         R"("mainItems": "100:log,37:egg,2:cake", "DefaultScaleFactor": 1.1)",
         {{"log", 110}, {"egg", 40}, {"cake", 2}}},
        {18, R"("mainItems": "10:log", "DefaultScaleFactor": 2, "ScaleLevelFrequency": 2)", {{"log", 40}}},
        {15, R"("mainItems": "10:log", "DefaultScaleFactor": 4, "ScaleLevelFrequency": 2)", {{"log", 20}}},
        {15, R"("mainItems": "10:log,10:egg", "itemsScaleFactor": "3:egg,9:cake")", {{"log", 10}, {"egg", 30}}},
        {30, R"("mainItems": "60:bucks", "DefaultScaleFactor": 0, "ScaleLevelFrequency": 0)", {{"bucks", 60}}},
        {500, R"("mainItems": "9:coins", "DefaultScaleFactor": 9)", {{"coins", INT_MAX}}},
        {15, R"("DefaultScaleFactor": 9, "count": "1", "type": "Yard")", {{"egg", 1}}},
    };
    for (const auto& [level, members, reward] : cases) {
        player.Reached = level;
        EXPECT_EQ(RewardOf(members), reward) << members;
    }

    // The step widens with the count: 105 goes up to the next ten, while 512 and 513 part at the
    // middle between 500 and 525.
    const std::pair<int, int> roundings[] = {{2, 2},     {3, 5},     {101, 100},   {105, 110},
                                             {512, 500}, {513, 525}, {1010, 1000}, {1040, 1050}};
    for (const auto [count, rounded] : roundings) EXPECT_EQ(RoundByLevel(count), rounded);
}

TEST_F(Rewards, OfOffersAreRoundedAsWell) {
    player.Reached = 15;
    // Rounding comes after scaling: 1010 * 1.08 = 1090.8 gives 1100 coins, and half of 12 planks
    // is 6, which gives 5. Without factors the counts are still tidied.
    const std::tuple<const char*, int, int> cases[] = {
        {"", 10, 1000},
        {R"(, "RewardDefaultScaleFactor": 1, "RewardScaleLevelFrequency": 1)", 10, 1000},
        {R"(, "RewardDefaultScaleFactor": 1.08)", 10, 1100},
        {R"(, "RewardDefaultScaleFactor": 0.5)", 5, 500},
    };
    for (const auto& [scaling, planks, coins] : cases) {
        LoadBalance(R"({"actionOffers": {"sale": {"Reward": "12:planks,1010:coins")" + std::string(scaling) + "}}}");
        EXPECT_EQ(rewards.GenerateReward("sale"), (ItemPairs{{"planks", planks}, {"coins", coins}})) << scaling;
    }
}

TEST_F(Rewards, CoinsAndExperienceNamedForALevelGrowWithTheAverageOrder) {
    LoadBalance(R"({"configs": {"levelsbalance": {"data": [{"averageOrder": 10}, {"averageOrder": 20},
                    {"averageOrder": 47}, {"averageOrder": 132}]}}})");
    // Columns are the level the pay is named for, the player's level and the result. The factor is
    // the ratio of the two average orders: from 3 to 4 it is 132 / 47, about 2.81, so 1000 coins
    // become 2800. Named for level 0, or for one above the player's, the pay stays as written.
    // Level 6 continues by 85 a level to 302, hence 30.2 times the pay of level 1. Other items
    // never grow here.
    const std::tuple<int, int, ItemPairs> cases[] = {
        {0, 4, {{"coins", 1000}, {"xp", 18}, {"log", 3}}},
        {3, 1, {{"coins", 1000}, {"xp", 18}, {"log", 3}}},
        {3, 3, {{"coins", 1000}, {"xp", 18}, {"log", 3}}},
        {3, 4, {{"coins", 2800}, {"xp", 50}, {"log", 3}}},
        {1, 4, {{"coins", 13000}, {"xp", 240}, {"log", 3}}},
        // Beyond the table it goes on as between the last two levels.
        {1, 6, {{"coins", 30000}, {"xp", 550}, {"log", 3}}},
    };
    for (const auto& [namedFor, level, reward] : cases) {
        EXPECT_EQ(GrowingPay().Of({{"coins", 1000}, {"xp", 18}, {"log", 3}}, namedFor, level), reward) << level;
    }

    player.Reached = 4;
    LoadBalance(R"({"actionOffers": {"sale": {"Reward": "100:coins", "RewardGrowsFrom": 2}}})");
    // The ratio is 132 / 20 = 6.6, and 660 coins are rounded to 650.
    EXPECT_EQ(rewards.GenerateReward("sale"), (ItemPairs{{"coins", 650}}));
}

TEST_F(Rewards, DynamicItemsAreDistinctGoodsThatTheTemplateAdmits) {
    // Nine are asked for but only three fit, so the count is an upper bound and no good comes
    // twice to fill it up.
    EXPECT_THAT(RewardOf(R"("count": "9")"), UnorderedElementsAre(Key("wheat"), Key("corn"), Key("egg")));
    EXPECT_THAT(RewardOf(R"("count": "9", "tier": "1,7")"), UnorderedElementsAre(Key("corn"), Key("egg")));
    // Both ends of the filter matter: wheat has level 1 and drops out, corn at 4 and cake at 5
    // stay.
    EXPECT_THAT(RewardOf(R"("count": "9", "type": "Plant/Craft", "range_levels": "4-6")"),
                UnorderedElementsAre(Key("corn"), Key("cake")));
    EXPECT_THAT(RewardOf(R"("count": "2")"), ElementsAre(testing::Pair(testing::_, 1), testing::Pair(testing::_, 1)));
    EXPECT_TRUE(rewards.HasDynamicItems("it"));
}

TEST_F(Rewards, CollectionItemsComeFromTheMuseumAlone) {
    container.Bind<TestMuseum>().As<IGenerateCollectionItemService>();
    // The museum answers the range 2-3 with its upper end, 3, and the violin among the main items
    // is added to it, which makes 4 in one entry.
    EXPECT_EQ(RewardOf(R"("mainItems": "1:violin", "type": "Collectables", "count": "2-3")"),
              (ItemPairs{{"violin", 4}}));
    EXPECT_EQ(RewardOf(R"("mainItems": "1:log")"), (ItemPairs{{"log", 1}}));
}

TEST_F(Rewards, FaultyTemplatesAreLoggedAndGiveWhatCanBeRead) {
    // Each fault costs only its own part. The rate list "3,0" gives three eggs and no corn, and
    // cake, which has no rate of its own, is drawn once. The misspelt case of "plant" voids the
    // picked goods alone.
    EXPECT_EQ(RewardOf(R"("mainItems": "junk,nonsense/3:log", "type": "plant", "count": "1",
                          "customItems": "1:egg,1:corn,1:cake", "elementsDropRate": "3,0")"),
              (ItemPairs{{"log", 3}, {"egg", 3}, {"cake", 1}}));
    EXPECT_EQ(rewards.GenerateReward("unheard_of"), std::nullopt);
    EXPECT_FALSE(rewards.HasDynamicItems("unheard_of"));
    for (const char* line : {"Can't parse item nonsense in nonsense/3:log", "Reward template it have wrong types list",
                             "Rewerd template unheard_of not found"})
        EXPECT_THAT(log.Errors(), HasSubstr(line));
}

// Players' saves hold such seeds: a change here pays them something other than what they were shown.
TEST_F(Rewards, ASeedAlwaysGivesTheSameReward) {
    // A comma joins entries that are all given, a slash offers a choice of one, so no row has both
    // bucks and xp. With a rate of 3 the custom choice is made three times and may repeat: seed 2
    // draws nails twice and saw once. An added, dropped or reordered draw shifts the later ones
    // and breaks these rows.
    const std::tuple<int, int, ItemPairs> cases[] = {
        {1, 5, {{"coins", 70}, {"xp", 7}, {"paint", 2}, {"saw", 3}, {"nails", 1}, {"corn", 1}, {"egg", 1}}},
        {2, 5, {{"coins", 70}, {"xp", 8}, {"nails", 2}, {"saw", 3}, {"egg", 1}, {"wheat", 1}}},
        {-7, 15, {{"coins", 60}, {"xp", 5}, {"paint", 5}, {"nails", 1}, {"egg", 1}, {"wheat", 1}}},
        {42, 21, {{"coins", 55}, {"bucks", 2}, {"nails", 2}, {"paint", 2}, {"wheat", 1}}},
        {1799064000, 40, {{"coins", 130}, {"bucks", 2}, {"nails", 1}, {"paint", 5}, {"corn", 1}}},
    };
    for (const auto& [seed, level, reward] : cases) {
        player.Reached = level;
        EXPECT_EQ(RewardOf(R"("mainItems": "40-80:coins,1-3:bucks/5-9:xp", "customItems": "1:nails/2:paint/1-4:saw",
            "elementsDropRate": "3", "itemsScaleFactor": "1.08:coins", "ScaleLevelFrequency": 3, "count": "1-3")",
                           seed),
                  reward)
            << seed;
    }
}

TEST_F(Rewards, OnlyARewardWithoutASeedUsesTheSharedChance) {
    const std::string wide = R"("mainItems": "1-1000000:xp")";
    // A copy taken before the seeded reward. If the reward had drawn from the shared source, the
    // next numbers of the two would differ.
    Random untouched = random;
    RewardOf(wide, 7);
    EXPECT_EQ(random.Range(0, INT_MAX), untouched.Range(0, INT_MAX));
    EXPECT_NE(RewardOf(wide, 0), RewardOf(wide, 0));
}

TEST_F(Rewards, OffersAndPrizesBecomeTemplatesAndOnlyAStepReplacesAnother) {
    player.Reached = 20;
    LoadBalance(R"({"configs": {"rewardstemplates": {"data": [
            {"Id": "own", "mainItems": "1:own"}, {"Id": "step", "mainItems": "1:own"}]}},
        "actionOffers": {"own": {"Reward": "1:offer"}, "step": {"Reward": "1:offer"}, "sale": {"Reward": "60:bucks"}},
        "unlimited_offers": {"ladder": {"offer_rewards": [{"id": "step", "Reward": "1:step"}]}},
        "prizeRoulette": {"1": {"Segments": [{"Items": [
            {"rewardKey": "prize", "mainItems": "1:first"}, {"rewardKey": "prize", "mainItems": "1:second"}]}]}}})");

    // The offer named "own" gives way to the template of that Id, whereas the ladder's "step"
    // replaces it. Of two prizes with one key the first counts.
    const std::pair<const char*, ItemPair> cases[] = {
        {"own", {"own", 1}}, {"sale", {"bucks", 60}}, {"step", {"step", 1}}, {"prize", {"first", 1}}};
    for (const auto& [id, item] : cases) EXPECT_EQ(rewards.GenerateReward(id), ItemPairs{item}) << id;
}

TEST_F(Rewards, EveryRealTemplateGivesKnownItemsAtEveryLevel) {
    // Drops what the fixture's small document may have logged, so that the final check concerns
    // the real one alone.
    log.Clear();
    LoadRealBalance();
    // The loop counts in the player itself, since the provider asks it for the level at each
    // reward. The span covers levels on both sides of 15, where growth sets in.
    for (player.Reached = 2; player.Reached <= 25; ++player.Reached) {
        for (const TreasurePublicItem& treasure : Get<RewardTemplatePublicModel>().Content()) {
            const ItemPairs reward = rewards.GenerateReward(treasure.Id).value();
            EXPECT_FALSE(reward.empty()) << treasure.Id;
            for (const auto& [id, count] : reward) EXPECT_TRUE(count > 0 && IsKnown(id)) << treasure.Id << ": " << id;
        }
    }
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(Rewards, ADropCountsItsLuckyTries) {
    // A thousand tries at a chance of 0.25 give 250 on average with a deviation of about 14, so
    // the bounds leave more than three deviations on either side.
    EXPECT_THAT(RandomDropItemPublicScheme::Parse("shell:1000:0.25").GeneratePair(random),
                testing::Pair("shell", testing::AllOf(testing::Gt(200), testing::Lt(300))));
    // An unreadable count keeps the id but gives no tries and no chance, so such a drop yields
    // nothing instead of throwing.
    EXPECT_THAT(RandomDropItemPublicScheme::Parse("shell:many"), testing::FieldsAre("shell", 0, 0.f));
    EXPECT_THAT(log.Errors(), HasSubstr("Can't parse item many in shell:many"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
