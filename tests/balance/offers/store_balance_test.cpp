/*
 * Checks what the shop offers for money: the catalogue merged from the bank, the action offers and
 * the steps of unlimited offers, and the small models that unpack compact texts. The first two
 * tests use handmade documents with gaps and bad values. The last one walks through the real
 * balance and checks that products, cards and rewards refer to one another, and that a later
 * document without a bank is reported but does not empty the shelves.
 */
#include "balance/game/offers/bank_purchases_public_model.h"
#include "balance/game/offers/bonus_purchases_public_model.h"
#include "balance/game/offers/iap_catalog_model.h"
#include "balance/game/offers/item_pack_public_model.h"
#include "balance/game/offers/money_box_model.h"
#include "balance/game/offers/purchases_public_model.h"
#include "balance/game/rewards/reward_template_public_model.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {

namespace {

using StoreBalance = BalanceTest;

TEST_F(StoreBalance, TheCatalogueListsTheBankThenEveryOfferAndStep) {
    // The bank also has a row for basket. The entry in actionOffers takes its place, so the stale
    // token must not appear and basket is listed after the bank's rows.
    LoadBalance(R"({"actionOffers": {"basket": {"Token": "t.basket"}},
        "unlimited_offers": {"ladder": {"level": "0-0-0", "offer_rewards": [{"id": "rung", "token": "t.rung"}]}},
        "configs": {"bank": {"data": [{"id": "basket", "type": "actionOffer", "token": "stale"},
            {"id": "gems", "type": "donate", "token": "t.gems", "order": 4, "reward": "few"}, {"id": "box", "order": null}]}}})");
    // This document has no actionOffers, which is logged, and the catalogue built from the first
    // one stays as it was.
    LoadBalance(R"({"configs": {"bank": {"data": []}}})");
    EXPECT_THAT(log.Errors(), testing::HasSubstr("lacks \"actionOffers\""));

    std::vector<std::string> listed;
    for (const IPurchaseProduct* it : Get<IPurchaseCatalog>().Products())
        listed.push_back(
            Format("{0}|{1}|{2}|{3}|{4}", it->ProductID(), it->Type(), it->Token(), it->Order(), it->Reward()));
    // Missing fields become empty texts, and a null order becomes 0. Offers and steps name
    // themselves as their reward. The ladder is no product, just its rung is.
    EXPECT_THAT(listed, testing::ElementsAre("gems|donate|t.gems|4|few", "box|||0|",
                                             "basket|actionOffer|t.basket|0|basket", "rung|actionOffer|t.rung|0|rung"));
    EXPECT_FALSE(Get<IPurchaseCatalog>().Find("ladder"));
}

TEST_F(StoreBalance, CompactTextsAndMissingNamesAreFilledIn) {
    // The type is matched regardless of case.
    LoadBalance(R"({"bankpurchases": {"gems": {"type": "LONG_VERTICAL_BLUE"}, "odd": {"type": "round"}},
        "iapCatalog": {"gems": {"token": "t", "googleplay": "", "udp": "own"}},
        "configs": {"moneybox": {"data": {"EventTriggers": "5:a,3:b,2:a"}},
                    "itempack": {"data": {"key": {"items": "10:5,x:7,50:20"}}}}})");

    EXPECT_EQ(Get<BankPurchasesPublicModel>().GetOffer("gems")->Type(), OfferViewTypes::long_vertical_blue);
    // An unknown type does not stop the load; it throws when Type is called.
    EXPECT_THROW(Get<BankPurchasesPublicModel>().GetOffer("odd")->Type(), std::logic_error);
    // A missing store name takes the token, while one that is given, such as udp here, stays.
    EXPECT_EQ(Get<IAPCatalogModel>().GetItems().at(0).GooglePlay, "t");
    EXPECT_EQ(Get<IAPCatalogModel>().GetItems().at(0).UDP, "own");
    // Amounts of the same trigger add up: 5 and 2 make 7 for a.
    EXPECT_EQ(Get<MoneyBoxModel>().Content().EventTriggers, (OrderedMap<std::string, int>{{"a", 7}, {"b", 3}}));
    // The unreadable pair is logged and skipped, and the pairs around it are kept.
    EXPECT_EQ(Get<ItemPackPublicModel>().Content().At("key").Items,
              (std::vector<ItemPackPublicScheme::Pack>{{10, 5}, {50, 20}}));
    EXPECT_THAT(log.Errors(), testing::HasSubstr("Can't parse item x:7"));
}

TEST_F(StoreBalance, AllThatTheRealStoreShowsCanBeBoughtAndCredited) {
    LoadRealBalance();
    const IPurchaseCatalog& catalogue = Get<IPurchaseCatalog>();
    EXPECT_EQ(log.Errors(), "");

    // A season pass opens a track of rewards, and holds nothing itself.
    for (const IPurchaseProduct* product : catalogue.Products())
        EXPECT_TRUE(product->Type() == "trailPass" || Get<RewardTemplatePublicModel>().Find(product->Reward()))
            << product->ProductID();
    // Card types are resolved on request, so a bad one would pass the load unseen; calling Type on
    // every card brings it out here.
    for (const auto& [id, card] : Get<BankPurchasesPublicModel>().Content()) {
        EXPECT_TRUE(catalogue.Find(card.Id)) << id;
        EXPECT_NO_THROW(card.Type()) << id;
    }

    const MoneyBoxPublicScheme& box = Get<MoneyBoxModel>().Content();
    EXPECT_EQ(box.TriggerDay, DayOfWeek::Thursday);
    // Both purchases of the money box must be products of the catalogue, or the box could not be
    // bought.
    EXPECT_TRUE(catalogue.Find(box.PurchaseMin) && catalogue.Find(box.PurchaseMax));
    EXPECT_TRUE(Get<BonusPurchasesPublicModel>().Content().back().IsDonat);

    // A later document may not drop the products unnoticed.
    LoadBalance(R"({"configs": {}})");
    EXPECT_THAT(log.Errors(), testing::HasSubstr("lacks \"bank\""));
    EXPECT_FALSE(catalogue.Products().empty());
}

}  // namespace

}  // namespace Ombrel::Tuppet
