/*
 * Checks how the offer models read their JSON sections: level ranges, triggers, servers, cyclic
 * bundles, payment segments and roulette prizes. Most tests load a small document through the
 * BalanceTest fixture and then query a model taken with Get; one runs over the real balance to see
 * that its sections refer to one another properly. The last test needs no balance: it feeds
 * OfferRewards from a fake template provider and checks which draw stays with which offer.
 */
#include "balance/engine/offers/action_offers_public_model.h"
#include "balance/engine/offers/actions_public_model.h"
#include "balance/engine/offers/cyclic_actions_groups_public_model.h"
#include "balance/engine/offers/offer_rewards.h"
#include "balance/engine/offers/payment_segments_public_model.h"
#include "balance/engine/offers/prize_roulette_public_model.h"
#include "balance/engine/offers/unlimited_offers_public_model.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "kit/base/records/json.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {

namespace {

using OfferBalance = BalanceTest;

// Joins the ids in the order given, so one comparison checks both which entries came back and
// their order. The entries must not be null.
template <class Entry>
std::string IdsOf(const std::vector<const Entry*>& entries) {
    std::vector<std::string> ids;
    for (const Entry* entry : entries) ids.push_back(entry->Id);
    return Join(ids, " ");
}

TEST_F(OfferBalance, ALevelTextNamesTheLevelsAndABadOneCostsOnlyItsOffer) {
    // The slots read as from, to and from-there-on: 3-5-0 opens 3 to 5, 0-0-7 opens 7 and up, and
    // all zeros open levels from 1. A range cannot be combined with the open-ended slot, nor have
    // an end without a start. An unreadable second slot is reported but leaves the first in force,
    // so 4-x-0 still opens 4.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"5-0-0", "5", ""},
        {"3-5-0", "345", ""},
        {"0-0-7", "789", ""},
        {"0-0-0", "123456789", ""},
        {"--8", "89", ""},
        {"4-x-0", "4", "second level' slot value is invalid, it\n"},
        {"5-0-7", "", "level string has incorrect format, it\n"},
        {"0-3-0", "", "level string has incorrect format, it\n"},
        {"10", "", "level string has incorrect format, it\n"},
        {"", "", "item level in ActionsPublicScheme is not defined, it\n"},
    };
    for (const auto& [text, levels, error] : cases) {
        // The log is compared as a whole below, so errors of the previous case must go first.
        log.Clear();
        LoadBalance(R"({"actions": {"it": {"level": ")" + std::string(text) + R"("}}})");

        std::string open;
        // Level 0 is probed too, and no text opens it, not even 0-0-0.
        for (int level = 0; level <= 9; ++level)
            if (Get<ActionsPublicModel>().GetAction("it")->CheckLevelAvailability(level)) open += std::to_string(level);
        EXPECT_EQ(open, levels) << text;
        EXPECT_EQ(log.Errors(), error) << text;
    }
}

TEST_F(OfferBalance, ATriggerStartsTheFirstEnabledOfferOfTheLiveServerThatFitsTheLevel) {
    // Without a servers list an offer runs everywhere, with an empty one nowhere, and a list of
    // dev alone does not fit here. A missing isActive means switched off.
    const std::string section = ReplaceAll(R"({
        "dev": {"isActive": true, "level": "0-0-0", "servers": ["dev"], TRIGGER},
        "nowhere": {"isActive": true, "level": "0-0-0", "servers": [], TRIGGER},
        "plain": {"isActive": true, "level": "0-0-0"},
        "off": {"level": "0-0-0", TRIGGER},
        "late": {"isActive": true, "level": "0-0-9", "servers": ["dev", "prod"], TRIGGER},
        "early": {"isActive": true, "level": "0-0-3", TRIGGER}})",
                                           "TRIGGER", R"("triggerEvent": {"AnalysBlockKey": "Full"})");
    // Both models get the same section, so their differences below come from the models and not
    // from the data.
    LoadBalance(R"({"actions": )" + section + R"(, "unlimited_offers": )" + section + "}");

    const ActionsPublicModel& actions = Get<ActionsPublicModel>();
    EXPECT_EQ(IdsOf(actions.GetEnabledActions()), "plain late early");
    // Offers meant for other servers are not counted as inactive: they do not show up at all.
    EXPECT_EQ(IdsOf(actions.GetInactiveActions()), "off");
    // At level 9 both late and early fit, and late wins because it stands first in the document.
    // At 8 it no longer fits, so early is taken.
    EXPECT_EQ(actions.GetTriggerAction("Full", 9)->Id, "late");
    EXPECT_EQ(actions.GetTriggerAction("Full", 8)->Id, "early");
    EXPECT_FALSE(actions.HasTriggerAction("Full", 2));
    EXPECT_FALSE(actions.HasTriggerAction("", 9));
    EXPECT_FALSE(actions.GetEnabledAction("off"));

    const UnlimitedOffersPublicModel& chains = Get<UnlimitedOffersPublicModel>();
    // Unlike the enabled actions, this list keeps the switched-off offer, but it too leaves out
    // those of other servers.
    EXPECT_EQ(IdsOf(chains.GetAllOffers()), "plain off late early");
    EXPECT_EQ(chains.GetTriggerOffer("Full", 8)->Id, "early");
    EXPECT_FALSE(chains.GetEnabledOffer("off"));
}

TEST_F(OfferBalance, BundlesFollowOneAnotherInARing) {
    // Bundles go by sort, and equal ones keep their document order, which makes the ring b, c, a.
    LoadBalance(R"({"cyclicActionsGroups": {"ring": {"actionsBundle": [
        {"id": "a", "sort": 2}, {"id": "b", "sort": 1}, {"id": "c", "sort": 1, "actions": [{"id": "sale"}]}]}}})");
    const CyclicActionsGroupsPublicModel& groups = Get<CyclicActionsGroupsPublicModel>();

    EXPECT_EQ(groups.GetFirstBundleInGroup("ring").Id, "b");
    // After the last bundle comes the first again, and an unknown id also leads to the first.
    for (const auto& [bundle, next] : {std::pair("b", "c"), {"c", "a"}, {"a", "b"}, {"gone", "b"}})
        EXPECT_EQ(groups.GetNextBundleInGroup("ring", bundle).Id, next);
    EXPECT_FALSE(groups.GetBundleInGroup("ring", "gone"));
    EXPECT_TRUE(groups.IsActionInCyclicGroup("sale"));
    // The lookup goes by the actions inside the bundles, so a bundle's own id does not count.
    EXPECT_FALSE(groups.IsActionInCyclicGroup("c"));

    // A ring that was emptied must not keep the whole balance from the players.
    LoadBalance(R"({"cyclicActionsGroups": {"ring": {"actionsBundle": []}}})");
    // The empty group loads without trouble; asking for its first bundle is what throws.
    EXPECT_THROW(groups.GetFirstBundleInGroup("ring"), std::logic_error);
}

TEST_F(OfferBalance, APaymentFallsIntoItsSegment) {
    const PaymentSegmentsPublicModel& segments = Get<PaymentSegmentsPublicModel>();
    EXPECT_THROW(segments.GetPaymentSegmentByValue(1), std::logic_error);

    // Segments are ranked by their values and not by their place here. A has no bounds and takes a
    // payment of 0, while open, which has no minimum, is not chosen for any payment below.
    LoadBalance(R"({"paymentSegments": {"C": {"minValue": 5, "maxValue": 19.99}, "open": {"maxValue": 4.5},
        "A": {}, "B": {"minValue": 0.01, "maxValue": 4.99}}})");
    // A payment above all ranges belongs to the highest segment, and the lowest segment is its own
    // lower one. 4.995 falls in the gap between B and C and gets nothing.
    const std::tuple<float, const char*, const char*> cases[] = {
        {0, "A", "A"}, {3, "B", "A"}, {5, "C", "B"}, {19.99f, "C", "B"}, {50, "C", "B"}, {4.995f, "none", "none"}};
    for (const auto& [payment, own, lower] : cases) {
        // Find gives null for the unknown name, so the last case expects null from both getters.
        EXPECT_EQ(segments.GetPaymentSegmentByValue(payment), segments.Content().Find(own)) << payment;
        EXPECT_EQ(segments.GetLowerSegment(payment), segments.Content().Find(lower)) << payment;
    }
}

TEST_F(OfferBalance, PrizesAreNumberedThroughTheSegmentsAndWonInThatOrder) {
    // Ids are dealt out anew through all segments: the first gets 0 to 2, the second 3 and 4, and
    // the Id of 9 is overwritten.
    LoadBalance(R"({"prizeRoulette": {"12": {"servers": ["dev"]}, "7": {"startDate": "1970-01-01T00:00:10.5Z",
        "Duration": 60, "Segments": [{"Items": [{"Id": 9}, {}, {}]}, {"Items": [{}, {}]}]}}})");
    // This roulette is listed for dev alone, so it is not to be found here.
    EXPECT_FALSE(Get<PrizeRoulettePublicModel>().GetAction("12"));
    const PrizeRoulettePublicScheme& roulette = *Get<PrizeRoulettePublicModel>().GetAction("7");

    EXPECT_EQ(roulette.Id, "7");
    EXPECT_EQ(roulette.StartTime(), 10.5);
    // The end comes in whole seconds: 10.5 + 60 gives 70, not 70.5.
    EXPECT_EQ(roulette.EndTime(), 70);
    EXPECT_EQ(roulette.GetAllPrizes().at(4)->Segment, 1);

    const PrizeSegmentScheme& first = *roulette.GetSegmentContainsPrizeId(2);
    const std::vector won{0, 1, 2};
    // The order of the prizes already won does not matter: with 0 and 1 gone, 2 is left.
    EXPECT_EQ(first.TryGetAvailablePrizeInSegment(std::vector{1, 0}), 2);
    EXPECT_THROW(first.GetAvailablePrizeInSegment(won), std::logic_error);
    // Despite the name, index 1 gives the segment numbered 1, whose first prize is 3. Index 2 lies
    // past the end and throws.
    EXPECT_EQ(roulette.GetNextSegmentByIndex(1).GetAvailablePrizeInSegment(won), 3);
    EXPECT_THROW(roulette.GetNextSegmentByIndex(2), std::logic_error);
}

TEST_F(OfferBalance, TheRealOffersLeadToOneAnother) {
    LoadRealBalance();
    const ActionsPublicModel& actions = Get<ActionsPublicModel>();

    EXPECT_EQ(actions.GetAction(*Get<ActionOffersPublicModel>().GetOffer("three_baskets_2"))->Id, "three_baskets");
    EXPECT_EQ(actions.GetTriggerAction("NotEnoughBarnSpaceAnalysisBlock", 7)->Type, ActionTypes::Trigger);
    // Type and group membership must agree both ways: a cyclic action outside the groups fails
    // here, and so does a grouped action of another type.
    for (const ActionPublicScheme* action : actions.GetAllActions())
        EXPECT_EQ(Get<CyclicActionsGroupsPublicModel>().IsActionInCyclicGroup(action->Id),
                  action->Type == ActionTypes::Cycle);
    EXPECT_EQ(Get<UnlimitedOffersPublicModel>().GetEnabledOffer("gift_ladder")->Steps.at(1).PurchasingMethod,
              UnlimitedOfferPurchasingMethod::WatchingAds);
    EXPECT_FALSE(Get<PrizeRoulettePublicModel>().GetAllPrizesOfAction("1").empty());
    EXPECT_EQ(log.Problems(), "");
}

/// Gives one egg more at each draw, until it is emptied.
struct GrowingTemplates : IRewardTemplateProvider {
    bool HasDynamicItems(std::string_view) const override { return false; }
    // The amount tells which draw it was. When emptied, it returns a present but empty list and
    // leaves the counter alone.
    std::optional<ItemPairs> GenerateReward(std::string_view, int) override {
        return IsEmpty ? ItemPairs() : ItemPairs{{"egg", ++Draws}};
    }

    bool IsEmpty = false;
    int Draws = 0;
};

TEST(OfferRewards, AnOfferKeepsWhatWasDrawnForIt) {
    GrowingTemplates templates;
    Container container;
    container.BindInstance(templates).As<IRewardTemplateProvider>();
    OfferRewards rewards;
    const auto offer =
        ParseJson<ActionOfferPublicScheme>(R"({"Id": "a", "RewardItemsData": [{"Id": "log", "Amount": 4}]})");
    const auto chain = ParseJson<UnlimitedOfferPublicScheme>(R"({"offer_rewards": [{"id": "b"}, {"id": "c"}]})");
    // Before anything is drawn, the offer's own items are what it gives.
    EXPECT_EQ(rewards.RewardItemsData(*offer), (ItemPairs{{"log", 4}}));

    rewards.TrySetItemsRewardData(*offer);
    // A chain draws for its steps in turn, so b takes the second draw and c the third.
    rewards.TrySetItemsRewardData(*chain);
    templates.IsEmpty = true;
    // A repeated call that finds the templates empty must not wipe the earlier draw.
    rewards.TrySetItemsRewardData(*offer);
    EXPECT_EQ(rewards.RewardItemsData(*offer), (ItemPairs{{"egg", 1}}));
    EXPECT_EQ(rewards.RewardItemsData(chain->Steps[1]), (ItemPairs{{"egg", 3}}));
}

}  // namespace

}  // namespace Ombrel::Tuppet
