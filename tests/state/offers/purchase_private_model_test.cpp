/*
 * Checks how purchases are counted and what makes a player a payer. The history takes bank
 * products by id and offers as records that their own models hand out, so one purchase shows up in
 * two models and must be counted once. Payment dates and the largest payments live in a separate
 * model, which the history's answers about payers also reflect. Pull(Push()) stands for a restart
 * in these tests.
 */
#include "state/engine/offers/purchase_private_model.h"

#include "core/engine/signals/sync_signals.h"
#include "core/engine/time/time_manager.h"
#include "state/engine/offers/action_offers_private_model.h"
#include "state/engine/offers/payments_private_model.h"
#include "state/engine/offers/unlimited_offers_private_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {

namespace {

class Purchases : public StateTest {
protected:
    Purchases() { StartNewPlayer(); }

    PurchasePrivateModel& history = Get<PurchasePrivateModel>();
    PaymentsPrivateModel& payments = Get<PaymentsPrivateModel>();
    // Read once, before StartNewPlayer runs, and compared with purchase times later; the tests
    // rely on the clock staying within that second.
    const int now = Get<TimeManager>().CurrentTime();
};

TEST_F(Purchases, ABankProductIsCountedSilentlyAndLeavesWithTheNextPush) {
    const auto& requests = Heard<PushDataSignal>();
    history.IncreaseBuyOffer("gems");
    history.IncreaseBuyOffer("gems");

    EXPECT_TRUE(requests.empty());
    EXPECT_EQ(Push(), R"({"purchase":{"PurchasesList":[{"Id":"gems","BuyCount":2,"LastBuyTime":)" +
                          std::to_string(now) + R"(,"OfferType":0}]}})");
}

TEST_F(Purchases, AnOfferIsCountedOnceInBothModelsBeforeAndAfterAPull) {
    ActionOffersPrivateModel& offers = Get<ActionOffersPrivateModel>();
    const auto buy = [&] { history.SavePurchasedOffer(offers.SetOrUpdateOffers("basket")); };

    buy();
    buy();
    // Both models hold the very same record at this point. If each counted for itself, two
    // purchases would give 4 instead of 2.
    EXPECT_EQ(history.GetOffer("basket"), offers.GetOffer("basket"));
    EXPECT_EQ(history.GetOffer("basket")->BuyCount, 2);

    Pull(Push());
    // After the pull each model has read its own section, yet this purchase has to reach both: 2
    // becomes 3 in each.
    buy();
    Pull(Push());
    EXPECT_EQ(offers.GetOffer("basket")->BuyCount, 3);
    EXPECT_EQ(history.GetOffer("basket")->BuyCount, 3);
    EXPECT_EQ(history.GetOffer("basket")->OfferType, OfferTypes::ActionOffer);
}

TEST_F(Purchases, AChainIsStoredWholeAndComesBackAsAnActionsOffer) {
    history.SavePurchasedOffer(Get<UnlimitedOffersPrivateModel>().SetOrUpdateObservableOffers("ladder", {}));
    EXPECT_EQ(history.Serialize()["PurchasesList"].AsList()[0]["CurrentOfferReward"], Value(1));

    Pull(Push());
    // The type of the record changes over a restart: a chain goes in, but an action's offer comes
    // out. Code that needs the chain itself must not expect it from the history.
    EXPECT_TRUE(std::dynamic_pointer_cast<ActionOfferPrivateScheme>(history.GetOffer("ladder")));
    EXPECT_EQ(history.GetOffer("ladder")->LastBuyTime, now);
}

TEST_F(Purchases, TheLastPaymentIsTheLatestAndTheListKeepsItsOrder) {
    EXPECT_EQ(history.GetLastBuyTime(), 0);
    // Entry "b" has the latest time, 300, but its OfferType 1 marks an offer and not a payment, so
    // the answer is 200 from "a". The unknown type 7 is read as a plain purchase, and the null
    // entry is skipped without harm to its neighbours.
    Pull(R"({"purchase": {"PurchasesList": [{"Id": "a", "LastBuyTime": 200, "OfferType": 7}, null,
        {"Id": "b", "LastBuyTime": 300, "OfferType": 1}, {"Id": "c", "LastBuyTime": 100, "OfferType": 0}]}})");

    EXPECT_EQ(history.GetLastBuyTime(), 200);
    EXPECT_TRUE(history.IsPlayerDonate());
    EXPECT_EQ(history.GetAllOffers().front()->Id, "a");
    EXPECT_TRUE(std::dynamic_pointer_cast<PurchaseScheme>(history.GetOffer("a")));
}

TEST_F(Purchases, APayerStaysOneWhenALimitStartsAgain) {
    EXPECT_FALSE(history.IsPlayerDonate());
    history.IncreaseBuyOffer("limited");
    payments.UpdateLastPaymentDate(DateTime::FromUnixSeconds(now));
    Push();

    // A reset sets the count to 0 but keeps the record. Whether the player pays must not hang on
    // that count, or a renewed limit would turn a payer into a non-payer.
    history.ResetPurchasedOffer("limited");
    EXPECT_EQ(history.GetOffer("limited")->BuyCount, 0);
    EXPECT_NE(Push(), "{}");
    EXPECT_TRUE(history.IsPlayerDonate());
    EXPECT_EQ(history.GetLastBuyTime(), now);

    // The count is already 0 and the other id has no record, so neither call may leave anything to
    // push.
    history.ResetPurchasedOffer("limited");
    history.ResetPurchasedOffer("never bought");
    EXPECT_EQ(Push(), "{}");
}

TEST_F(Purchases, OnlyMoneyMakesAPayer) {
    history.SavePurchasedOffer(Get<UnlimitedOffersPrivateModel>().SetOrUpdateObservableOffers("ladder", {}));
    Pull(Push());
    EXPECT_FALSE(history.IsPlayerDonate());
    EXPECT_EQ(history.GetLastBuyTime(), 0);

    payments.UpdateLastPaymentDate(DateTime::FromUnixSeconds(now));
    EXPECT_TRUE(history.IsPlayerDonate());
    EXPECT_EQ(history.GetLastBuyTime(), now);
}

TEST_F(Purchases, APlayerWhoOnlyBoughtAPassCanStartAgain) {
    history.SetTrailPassPurchased(12);
    const std::string stored = Push();
    // The section has no PurchasesList at all, and the pull below must accept that.
    ASSERT_EQ(stored, R"({"purchase":{"PurchasedTrailPasses":[12]}})");

    Pull(stored);
    EXPECT_TRUE(history.IsTrailPassPurchased(12));
    EXPECT_FALSE(history.IsTrailPassPurchased(13));
}

TEST_F(Purchases, ANewPeriodKeepsTheLargestPaymentOfTheLast) {
    payments.UpdateCurrentMaxPayment(9.99f);
    Push();
    const auto& requests = Heard<PushDataSignal>();
    payments.UpdatePaymentsPeriodData(DateTime(2027, 2, 1));

    const Value sent = ParseJson(Push()).value()["payments"];
    // As a double, 9.99f is about 9.98999977, yet the pushed number equals 9.99. The old maximum
    // moves here before CurrentMaxPayment starts again at 0.
    EXPECT_EQ(sent["MaxPaymentInLastPeriod"], Value(9.99));
    EXPECT_EQ(sent["CurrentMaxPayment"].AsDouble(), 0);
    EXPECT_EQ(sent["PaymentMonitoringPeriodStartdate"], Value("2027-02-01T00:00:00Z"));
    EXPECT_EQ(requests.size(), 3);
}

}  // namespace

}  // namespace Ombrel::Tuppet
