// What the stories of the port and the store cannot say: draws, damaged saves, and the prices of a pass.
#include "buildings/game/port/port_unit_behaviour.h"
#include "buildings/game/store/commerce_unit_behaviour.h"
#include "economy/engine/orders/order_manager.h"
#include "kit/base/random.h"
#include "kit/base/records/json.h"
#include "kit/base/wiring/container.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/bought_pass.h"
#include "support/game_test.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::Pair;
using Tally = std::map<std::string, int>;

template <class T>
T Read(std::string_view json) {
    return FromValue<T>(ParseJson(json).value());
}

// A save without ActorsData is dropped as a whole: the 3 actors and 7 travels written in it come
// back as 1 and 0.
TEST(PortSave, WithoutLinesIsNewAndALineWithoutOffersIsUndefined) {
    const auto bare = Read<PortUnitScheme>(R"({ "AvailableActorsCount": 3, "TravelTimesUsed": 7 })");
    EXPECT_EQ(bare.AvailableActorsCount, 1);
    EXPECT_EQ(bare.TravelTimesUsed, 0);
    // Both lines are saved with State 2. Only the one that also has offers keeps it, as InTravel.
    const auto saved = Read<PortUnitScheme>(R"({ "ActorsData": [ { "State": 2 },
        { "State": 2, "Offers": [ { "MaterialId": "lemon", "Count": 1 } ] } ] })");
    EXPECT_EQ(saved.ActorsData.at(0).State, PortActorState::Undefined);
    EXPECT_EQ(saved.ActorsData.at(1).State, PortActorState::InTravel);
}

TEST(PortOffers, FollowTheirChancesOfWhichTheLastServesTheRest) {
    // The seed is fixed and the generator is shared by all draws below, so a draw added in between
    // shifts the results of those after it.
    Random random(1);
    // Draws 4000 times from the same three offers. The chances may be fewer than the offers.
    const auto draw = [&](std::vector<int> chances) {
        const PortMechanicsActorScheme line{.OffersList = {"a", "b", "c"}, .OffersChances = chances};
        Tally drawn;
        for (int box = 0; box < 4000; ++box) ++drawn[line.DrawOffer(random)];
        return drawn;
    };
    // A single chance of 0 counts for all three offers, and with nothing to choose by, the first
    // one is taken.
    EXPECT_THAT(draw({0}), ElementsAre(Pair("a", 4000)));
    EXPECT_THAT(draw({0, 1, 0}), ElementsAre(Pair("b", 4000)));
    // The last chance also serves c, so the weights are 2, 1 and 1: half of 4000 is 2000 for a,
    // and a quarter is 1000 for c.
    Tally drawn = draw({2, 1});
    // The standard deviation is about 32 here and 27 for c, so 150 leaves more than four
    // deviations of room.
    EXPECT_NEAR(drawn["a"], 2000, 150);
    EXPECT_NEAR(drawn["c"], 1000, 150);
}

/// Offers its key, as often as it is asked up to its limit.
struct CountedRule : ICommerceRule {
    CountedRule(std::string key, int limit) : Name(std::move(key)), Limit(limit) {}
    std::string Key() const override { return Name; }
    ItemPairs GetOffers(const std::vector<std::string>&, int count, const BaseCommerceRuleScheme&) override {
        // The parentheses pick the constructor that repeats one pair. With a limit of 1, a request
        // for 6 gives one pair, and a negative request gives none.
        return ItemPairs(std::clamp(count, 0, Limit), {Name, 1});
    }
    std::shared_ptr<BaseCommerceRuleScheme> ParseScheme(const Value& settings) const override {
        return std::make_shared<BaseCommerceRuleScheme>(FromValue<BaseCommerceRuleScheme>(settings));
    }

    std::string Name;
    int Limit;
};

// Makes each rule a type of its own with a default constructor, so that several can be bound side
// by side under one interface.
template <char Letter, int Most>
struct Rule : CountedRule {
    // The braces build a string of one character, which becomes the rule's key.
    Rule() : CountedRule({Letter}, Most) {}
};

class Store : public GameTest {
protected:
    // Each call uses fresh rules, so nothing carries over between draws. The ordered map keeps the
    // rules as they are written, and that order affects the shares.
    static CommerceRules::Offers Draw(std::string_view rules, int slots, int adSlots = 0) {
        CommerceRules store;
        store.PrepareRuleSchemes(Read<OrderedMap<std::string, Value>>(rules));
        CommerceRules::Offers offers = store.GetOffersList(slots);
        store.SetAdSlots(offers, adSlots);
        return offers;
    }
    // Counts the offers of each good, not the amounts inside them.
    static Tally Kinds(const CommerceRules::Offers& offers) {
        Tally kinds;
        for (const auto& offer : offers) ++kinds[offer->MaterialId];
        return kinds;
    }
};

TEST_F(Store, RulesShareTheSlotsByWeightAndPassOnWhatTheyLack) {
    // Must be attached before StartGame, so that the rules are bound while the game opens.
    Opened
        .On([this] {
            game->GetContainer().Bind<Rule<'a', 99>>().As<ICommerceRule>();
            game->GetContainer().Bind<Rule<'b', 99>>().As<ICommerceRule>();
            game->GetContainer().Bind<Rule<'c', 99>>().As<ICommerceRule>();
            game->GetContainer().Bind<Rule<'x', 1>>().As<ICommerceRule>();
        })
        .Detach();
    StartGame();
    // The first two cases have the same weights in another order: the rule written last takes what
    // is left, and a falls from 2 to none. In the third, x can give only 1 of 8, so the other 7 go
    // to a despite its weight of 0. In the last nobody can take over, and 7 slots stay empty.
    const std::pair<const char*, Tally> cases[] = {
        {R"({ "a": {"Weight": 1}, "b": {"Weight": 1}, "c": {"Weight": 2} })", {{"a", 2}, {"b", 1}, {"c", 5}}},
        {R"({ "c": {"Weight": 2}, "a": {"Weight": 1}, "b": {"Weight": 1} })", {{"c", 4}, {"b", 4}}},
        {R"({ "x": {"Weight": 0.7}, "a": {"Weight": 0} })", {{"x", 1}, {"a", 7}}},
        {R"({ "x": {"Weight": 1} })", {{"x", 1}}}};
    for (const auto& [rules, kinds] : cases) EXPECT_EQ(Kinds(Draw(rules, 8)), kinds) << rules;
    // With six offers, 2 asked marks 2, while 9 asked marks all 6 and no more.
    for (const auto& [asked, marked] : {std::pair{2, 2}, {9, 6}})
        EXPECT_EQ(std::ranges::count(Draw(R"({ "a": {} })", 6, asked), true, &CommerceOfferScheme::IsAdvertising),
                  marked);
}

TEST_F(Store, ATierRepeatsNothingBeforeAllHasComeAndKeepsToItsCount) {
    StartPrepared(10);
    const auto tier = R"({ "RandomTier0Rule": {"ItemsMaxCount": 2, "ItemsCountMultiplier": 9} })";
    const CommerceRules::Offers many = Draw(tier, 200);
    // The multiplier of 9 never gets past ItemsMaxCount, so 200 offers show only the counts 1 and
    // 2.
    std::set<int> counts;
    for (const auto& offer : many) counts.insert(offer->Count);
    EXPECT_THAT(counts, ElementsAre(1, 2));
    // 200 slots bring out the whole range of goods. A second draw with exactly as many slots as
    // there are goods must then hold each of them once.
    const std::size_t kinds = Kinds(many).size();
    ASSERT_GT(kinds, 2u);
    EXPECT_EQ(Kinds(Draw(tier, static_cast<int>(kinds))).size(), kinds);
    // Of the ships' fruit there is none before its level.
    EXPECT_FALSE(Kinds(Draw(R"({ "RandomTier2Rule": {} })", 200)).contains("banana"));
}

TEST_F(Store, OrdersGetTheFirstThingThatTheyLackInItsWholeCount) {
    StartGame();
    Get<IStockModel>().AddItems({{"egg", 1}, {"corn", 5}}, "Test");
    // The first order has its corn but lacks eggs, and is offered all 3, not just the 2 missing.
    // The second also lacks eggs, yet adds neither a second egg offer nor its milk. The third
    // lacks nothing, the fourth gets its bread, and the cake gets no offer although slots are
    // free, since only a proportion of 0.5 is covered.
    for (const ItemPairs& required : {ItemPairs{{"corn", 5}, {"egg", 3}},
                                      {{"egg", 4}, {"milk", 1}},
                                      {{"corn", 1}},
                                      {{"bread", 2}},
                                      {{"cake", 1}}}) {
        const auto order = Get<IOrderManager>().NewOrderFromPreset("delivery", 3, 0);
        // Replaces what the preset asked for, so the result depends only on the list above.
        order->Required = required;
    }
    const auto rule = R"({ "DeliveryOrdersRule": {"OrdersType": "delivery", "OrdersCoverProportion": 0.5} })";
    ItemPairs offers;
    for (const auto& offer : Draw(rule, 5)) offers.push_back(offer->Pair());
    EXPECT_THAT(offers, testing::UnorderedElementsAre(Pair("egg", 3), Pair("bread", 2)));
    // The number of slots still caps the offers that the orders would get.
    EXPECT_EQ(Draw(rule, 1).size(), 1u);
}

TEST_F(Store, ABoughtPassLowersThePricesByItsBestBooster) {
    StartPrepared(16);
    auto& store = *Get<UnitsManager>().GetBehaviourInstancesByInterface<CommerceUnitBehaviour>().at(0);
    // The offers must exist before the first is overwritten with one banana, whose price the test
    // then reads in the first cell.
    store.TryPrepareNewOffers();
    *store.Offers().at(0) = {"banana", 1};
    // Opens the window anew for each reading and closes it again, so the price is never a stale
    // one. The boosters pile up in the stock: at the last call both kinds are there.
    const auto priceWith = [&](const char* booster) {
        Get<IStockModel>().AddItem(booster, 1, "Test");
        store.OnClick();
        RunSeconds(1);
        const std::string price = TextOf("Page0/Cell0/Sell/Price");
        Tap("ShoppingCenterWindow/Close");
        return price;
    };
    // Without the bought pass, owning the booster is not enough to lower the price.
    EXPECT_EQ(priceWith("qv_boost_mall_1"), "45");
    StartBoughtPass(game->GetContainer());
    EXPECT_EQ(priceWith("qv_boost_mall_1"), "40");
    EXPECT_EQ(priceWith("qv_boost_mall_2"), "36");
}

}  // namespace
}  // namespace Ombrel::Tuppet
