/*
 * Checks how payments sort players into segments, which bonus a purchase gets, and how chains of
 * gifts end and return. The Payers tests run the prepared game and book purchases straight with
 * the managers, then move the clock and look at the result. The periods of the chains come from a
 * static function, so their test needs no game.
 */
#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/engine/offers/payment_segment_public_scheme.h"
#include "balance/engine/offers/unlimited_offers_public_model.h"
#include "balance/game/offers/bonus_purchases_public_model.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "offers/engine/unlimited/unlimited_offers_booking.h"
#include "offers/engine/unlimited/unlimited_offers_manager.h"
#include "offers/game/bank/payments_manager.h"
#include "platform/game/store/bonus_purchases_manager.h"
#include "state/engine/offers/payments_private_model.h"
#include "state/engine/offers/purchase_private_model.h"
#include "state/engine/player/base_player_model.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

using std::chrono::days;
using std::chrono::hours;
using std::chrono::minutes;
using testing::ElementsAre;

class Payers : public GameTest {
protected:
    // Takes a payment through its bookkeeping in a fixed order, without a store window. The
    // product must be in the catalog, because the result of Find is dereferenced unchecked.
    void Buy(const std::string& productId) {
        const IPurchaseProduct& product = *Get<IPurchaseCatalog>().Find(productId);
        Get<PaymentsManager>().BeforeCredit(product);
        Get<PaymentsManager>().Book(product);
        Get<PurchasePrivateModel>().IncreaseBuyOffer(productId);
    }

    bool IsInSegment(float least, float most) {
        return Get<IPaymentsManager>().MatchCurrentPaymentSegment({least, most});
    }

    void Wait(TimeSpan span) {
        Skip(span);
        RunSeconds(2);
    }
};

TEST_F(Payers, AreSortedByTheirLargestPaymentOfFourWeeksAlsoAfterARestart) {
    StartPrepared(5);
    int changes = 0;
    const Subscription changed = Get<SignalBus>().On<PaymentSegmentUpdateSignal>([&] { ++changes; });

    EXPECT_TRUE(IsInSegment(0, 0));
    Buy("bucks_3");
    EXPECT_TRUE(IsInSegment(5, 19.99f));
    // A smaller payment does not lower the segment, so there is still just one change.
    Buy("bucks_1");
    EXPECT_TRUE(IsInSegment(5, 19.99f));
    EXPECT_EQ(changes, 1);

    // The first four weeks count until the next ones are over.
    Wait(days(28) - minutes(5));
    EXPECT_GT(Get<PaymentsPrivateModel>().CurrentMaxPayment(), 0);
    // This passes the end of the first four weeks by about a minute. The current maximum falls to
    // 0, but the segment still follows the finished period until another 28 days without a payment
    // are over.
    Wait(minutes(6));
    EXPECT_EQ(Get<PaymentsPrivateModel>().CurrentMaxPayment(), 0);
    EXPECT_TRUE(IsInSegment(5, 19.99f));
    Quit();
    StartGame();
    EXPECT_TRUE(IsInSegment(5, 19.99f));

    Wait(days(28));
    EXPECT_TRUE(IsInSegment(0, 0));
    EXPECT_TRUE(Get<PurchasePrivateModel>().IsPlayerDonate());
}

TEST_F(Payers, GetTheFirstBonusThatFitsInWholeTens) {
    StartPrepared(5);
    BonusPurchasesManager& bonus = Get<BonusPurchasesManager>();
    const auto offer = [&](BonusPurchasesPublicScheme campaigns) {
        Get<BonusPurchasesPublicModel>().Update(std::make_shared<const BonusPurchasesPublicScheme>(campaigns));
    };
    constexpr int Day = 86400;
    offer({{.Bonus = 90, .IsDonat = true}, {.Bonus = 15}, {.Bonus = 50}});
    // This player has not paid, so the 90 for payers is passed over and 15 is the first that fits;
    // the 50 is not reached. Amounts are cut down to tens: 15 percent of 999 is 149.85 and gives
    // 140, and 9 for 60 gives 0.
    EXPECT_EQ(bonus.CalculateActiveBonus(1000), 150);
    EXPECT_EQ(bonus.CalculateActiveBonus(999), 140);
    EXPECT_EQ(bonus.CalculateActiveBonus(60), 0);
    EXPECT_THAT(bonus.CalculateRewardByBonus({{"coins", 1000}, {"nails", 1000}}),
                ElementsAre(ItemPair("coins", 1150), ItemPair("nails", 1000)));

    // For payers it holds from more than one day after the payment until the end of the third.
    offer({{.LastBuyDelay = Day, .Bonus = 20, .Duration = 3 * Day, .IsDonat = true}, {.Bonus = 50}});
    Buy("bucks_1");
    // Now the player is a payer, so the 50 no longer applies and the 20 still has to wait. The two
    // seconds that Wait adds carry the clock just past the end of the first and of the third day.
    EXPECT_FALSE(bonus.GetActiveBonus());
    Wait(days(1));
    ASSERT_TRUE(bonus.GetActiveBonus());
    EXPECT_EQ(bonus.GetActiveBonus()->Bonus, 20);
    Wait(days(2));
    EXPECT_FALSE(bonus.GetActiveBonus());
}

TEST_F(Payers, EndAChainOfGiftsByItsLastPaymentAlsoWhenNoWindowShowsIt) {
    constexpr auto Chain = "lantern_path";
    awake.Offers = true;
    StartPrepared(15);
    Get<SignalBus>().Fire(CloseAllWindowsSignal{.CloseInQueue = true});
    RunSeconds(2);

    const auto& manager = Get<UnlimitedOffersManager>();
    ASSERT_TRUE(manager.GetRunningOffer(Chain));
    for (const auto& step : manager.GetOfferPublicScheme(Chain)->Steps)
        Get<UnlimitedOffersBooking>().Book(*Get<IPurchaseCatalog>().Find(step.Id));
    RunSeconds(1);
    EXPECT_FALSE(manager.GetRunningOffer(Chain));
}

TEST(GiftChains, RunAgainAfterEachPause) {
    const DateTime start(2027, 1, 4);
    const UnlimitedOfferRun run{.StartDate = start, .Duration = 3600, .Periodicity = 7200};
    struct Case {
        minutes Now;
        hours Start;
    };
    // One hour of running and two of pause make a cycle of three hours. Minute 195 is 3:15 and
    // belongs to the run from 3:00, minute 400 is 6:40 and belongs to the one from 6:00. Before
    // the first start, the first run is given.
    for (const auto& [now, begins] : {Case{minutes(-30), hours(0)}, Case{minutes(30), hours(0)},
                                      Case{minutes(195), hours(3)}, Case{minutes(400), hours(6)}}) {
        const auto period = UnlimitedOffersObserver::GetOfferRunningPeriod(run, start + now);
        EXPECT_EQ(period.End - period.Start, hours(1)) << now.count();
        EXPECT_EQ(period.Start - start, begins) << now.count();
    }
    // In the pause it is the run that has ended.
    EXPECT_LT(UnlimitedOffersObserver::GetOfferRunningPeriod(run, start + minutes(90)).End, start + minutes(90));
}

}  // namespace
}  // namespace Ombrel::Tuppet
