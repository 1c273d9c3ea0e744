/*
 * Follows a purchase from the call on the manager, through the test store's Pay button, to
 * credited goods, booking and announcements. The listeners and the booking write into one list, so
 * that the order of these steps can be compared as a whole. Further tests start the game with
 * payments left over from before, and then look at the stock and at what the store still holds
 * open. The last ones check the catalogue itself and a player without a payment segment.
 */
#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/engine/offers/payment_segment_public_scheme.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/offer_signals.h"
#include "platform/engine/store/base_payments_manager.h"
#include "platform/game/store/purchase_manager.h"
#include "platform/game/store/test_store.h"
#include "state/engine/offers/purchase_private_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;

// Adds " +" to each step at which the stock holds more bucks than when this object was made. The
// list thus tells on which side of the credit a step lies.
struct NotingBooking : IPurchaseBooking {
    void BeforeCredit(const IPurchaseProduct&) override { Note("before"); }
    void Book(const IPurchaseProduct& product) override { Note("book " + product.ProductID()); }
    void Note(const std::string& step) { Notes.push_back(step + (Stock->TotalCount("bucks") > Bucks ? " +" : "")); }

    Inject<IStockModel> Stock;
    // Members are initialised in the order of their declaration, so Stock has to stand above this
    // one, which reads it.
    int Bucks = Stock->TotalCount("bucks");
    std::vector<std::string> Notes;
};

using Buying = GameTest;

TEST_F(Buying, AreCreditedThenBookedThenAnnouncedAndASecondOneIsRefused) {
    StartGame();
    game->GetContainer().Bind<NotingBooking>().As<IPurchaseBooking>();
    NotingBooking& booking = Get<NotingBooking>();
    IPurchaseManager& purchases = Get<IPurchaseManager>();
    SignalBus& signals = Get<SignalBus>();
    Subscriptions listeners;
    listeners += signals.On<PurchaseProcessInited>([&](auto& signal) { booking.Note("open " + signal.ProductId); });
    listeners += signals.On<PurchaseProcessSuccess>([&] { booking.Note("success signal"); });
    listeners += signals.On<PurchaseProcessFail>([&] { booking.Note("fail signal"); });
    listeners += signals.On<GameEventSignal>([&](const GameEventSignal& signal) {
        if (signal.Eventname == "purchase")
            booking.Note(Format("paid {0}", signal.GetParam<float>(EventParams::Price)));
    });
    listeners += purchases.OnComplete.On([&](const std::string& id) { booking.Note("complete " + id); });
    listeners +=
        purchases.OnFail.On([&](auto code, const std::string& id) { booking.Note(EnumText(code) + " " + id); });

    EXPECT_EQ(purchases.GetLocalizedPrice("bucks_2"), "USD 5.00");
    purchases.Purchase("bucks_2");
    // The first purchase still waits for its payment, so this one is opened and then refused. The
    // unknown key after it fails without an open signal.
    purchases.Purchase("coins_1");
    purchases.Purchase("moon");
    RunFrames(3);
    Tap("TestStore/Pay");
    // "before" has no plus and "book" has one: the goods arrive between the two, and whoever hears
    // of the purchase later finds them in the stock.
    EXPECT_THAT(booking.Notes, ElementsAre("open bucks_2", "open coins_1", "ExistingPurchasePending coins_1",
                                           "fail signal", "UnknownPurchaseKey moon", "fail signal", "before",
                                           "book bucks_2 +", "paid 5 +", "complete bucks_2 +", "success signal +"));
}

TEST_F(Buying, GetWhatIsOnSaleForAnOldPaymentThatKeptNoGoods) {
    ASSERT_TRUE(Files().Write(options.DataFolder / "player" / TestStore::FileName,
                              R"([{"OrderId": "1", "ProductId": "moon"}, {"OrderId": "2", "ProductId": "bucks_2"}])"));
    StartGame();
    EXPECT_TRUE(Get<PurchasePrivateModel>().IsOrderCredited("2"));
    // That of a product that is gone waits: another version may know it.
    EXPECT_EQ(log.Problems(), "The payment for moon cannot be credited, and is kept for the next start\n");
    // Within this time the credited payment has to leave the store's list, while the one for moon
    // stays in it.
    RunSeconds(10);
    ASSERT_EQ(Get<TestStore>().OpenPayments().size(), 1u);
    EXPECT_EQ(Get<TestStore>().OpenPayments().front().ProductId, "moon");
    log.Clear();
}

TEST_F(Buying, KeepAPaymentWhoseGoodsCouldNotBeDrawn) {
    struct Unlucky : PurchaseManager {
        // Fails at the moment when the goods would be handed out, with the payment already made.
        // The purchase must then end as failed, and the payment must outlast the game.
        void Credit(const SoldProduct&, bool) override { throw std::runtime_error("a broken template"); }
    };
    StartGame();
    const int bucks = Get<IStockModel>().TotalCount("bucks");
    {
        Unlucky purchases;
        ASSERT_TRUE(purchases.InitializeAsync().IsDone());
        std::string outcome;
        const Subscription completed = purchases.OnComplete.On([&] { outcome += "complete"; });
        const Subscription failed = purchases.OnFail.On([&] { outcome += "fail"; });
        purchases.Purchase("bucks_2");
        RunFrames(3);
        Tap("TestStore/Pay");
        EXPECT_EQ(outcome, "fail");
        log.Clear();
    }
    Kill();

    StartGame();
    // The count dates from before the purchase, so exactly one credit of 70 may show, made by the
    // second start.
    EXPECT_EQ(Get<IStockModel>().TotalCount("bucks"), bucks + 70);
}

TEST_F(Buying, EveryProductForMoneyHasAPriceAndGoods) {
    struct Inspector : PurchaseManager {
        using PurchaseManager::GoodsOf;
    };
    StartGame();
    const Inspector purchases;
    // With an empty catalogue the loop would pass without checking anything.
    ASSERT_FALSE(Get<IPurchaseCatalog>().Products().empty());
    for (const IPurchaseProduct* product : Get<IPurchaseCatalog>().Products()) {
        // Offers that cost an advert, a currency of the game or nothing have no token.
        if (product->Token().empty()) continue;
        EXPECT_TRUE(purchases.GoodsOf(*product)) << product->ProductID() << ", a " << product->Type();
        EXPECT_TRUE(purchases.GetProductMeta(product->ProductID())) << product->ProductID() << ", " << product->Token();
    }
}

TEST(PaymentsManager, APlayerWithoutASegmentIsNoPayer) {
    const BasePaymentsManager payments;
    EXPECT_FALSE(payments.IsPlayerPayer());
    // Without a segment the player counts as 0, which both ranges from 0 on contain, even the one
    // that ends there as well.
    EXPECT_TRUE(payments.MatchCurrentPaymentSegment({0, 0}));
    EXPECT_TRUE(payments.MatchCurrentPaymentSegment({0, 5}));
    EXPECT_FALSE(payments.MatchCurrentPaymentSegment({1, 5}));
}

}  // namespace
}  // namespace Ombrel::Tuppet
