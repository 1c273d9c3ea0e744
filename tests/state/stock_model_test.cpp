/*
 * Tests the player's stock: items held, items granted but still pending, and stored units. Adding
 * and taking change the counts and send a game event for each item, a signal for the stock as a
 * whole, and the keys for the next push. Pending grants become held items when they are submitted,
 * when a payment needs them, or at the next start. The tests insist that a list is booked whole or
 * not at all, and before any listener hears of it.
 */
#include "state/engine/stock/stock_model.h"

#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/sync_signals.h"
#include "state/engine/stock/stock_units_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

class Stock : public StateTest {
protected:
    Stock() {
        // All tests start from 5 wheat and 2 eggs. Push then settles what the start left dirty, so
        // later pushes show only the test's own changes.
        StartWith(R"({"stock":{"Items":{"wheat":5,"egg":2}}})");
        Push();
    }

    /// "item_get 2 egg farm", a line for each game event.
    std::string Events() const {
        std::string lines;
        for (const GameEventSignal& event : events)
            EXPECT_EQ(event.GetParam<int>(EventParams::AchievementAmount), event.GetParam<int>(EventParams::Amount));
        for (const GameEventSignal& event : events)
            lines += Format("{0} {1} {2} {3}\n", event.Eventname, event.GetParam<int>(EventParams::Amount),
                            event.GetParam<std::string>(EventParams::ID),
                            event.GetParam<std::string>(EventParams::Mechanick));
        return lines;
    }

    StockModel& stock = Get<StockModel>();
    std::vector<GameEventSignal>& events = Heard<GameEventSignal>();
    std::vector<StockChangedSignal>& changes = Heard<StockChangedSignal>();
};

TEST_F(Stock, TellsOfEachPairAndOfTheListOnce) {
    // The lists of signals are members set up before the constructor's body runs, so they may
    // already hold signals from loading.
    changes.clear();
    // The last argument keeps the stock signal back but not the game event: three calls give two
    // entries in changes.
    stock.AddItem("milk", 1, "cow", true);
    stock.AddItems({{"egg", 1}, {"milk", 2}}, "farm");
    // The zero eggs cause no event. Wheat falls to 0 and keeps its key, so the server learns that
    // it is used up.
    stock.TakeItems({{"wheat", 5}, {"egg", 0}, {"milk", 1}}, "bakery", false);

    EXPECT_EQ(Events(),
              "item_get 1 milk cow\nitem_get 1 egg farm\nitem_get 2 milk farm\n"
              "item_spent 5 wheat bakery\nitem_spent 1 milk bakery\n");
    ASSERT_EQ(changes.size(), 2u);
    EXPECT_FALSE(changes[1].IsPlayTakeSound);
    EXPECT_EQ(Push(), R"({"stock":{"Items":{"wheat":0,"egg":3,"milk":2}}})");
}

TEST_F(Stock, RefusesToGiveWhatItLacks) {
    const auto isRefused = [](const std::function<void()>& taking, std::string_view message) {
        EXPECT_THAT(taking, ThrowsMessage<std::logic_error>(std::string(message)));
    };
    isRefused([&] { stock.TakeItem("gold", 1, "test"); }, "There is no required item 'gold' in the stock in items");
    isRefused([&] { stock.TakeItem("egg", 3, "test"); },
              "There is not enough requested quantity for 'egg' in stock in items");
    // Counts of the same item are added up: 3 and 3 wheat are 6, more than the 5 held. The
    // negative count in the last price is not set off against the others, so it is refused too.
    for (const ItemPairs& price : {ItemPairs{{"wheat", 1}, {"egg", 3}}, ItemPairs{{"wheat", 3}, {"wheat", 3}},
                                   ItemPairs{{"wheat", 3}, {"wheat", -3}, {"wheat", 3}}}) {
        EXPECT_FALSE(stock.HasItems(price));
        isRefused([&] { stock.TakeItems(price, "test"); }, "There are not enough items in stock!");
    }
    // A negative amount takes nothing, gives nothing and does not throw.
    stock.TakeItem("gold", -1, "test");
    EXPECT_TRUE(stock.HasItems({{"wheat", 2}, {"wheat", 3}, {"gold", 0}}));
    EXPECT_EQ(stock.Count("wheat"), 5);
    EXPECT_EQ(Events() + Push(), "{}");
}

TEST_F(Stock, IsPaidWhateverAListenerDoes) {
    const Subscription failing = signals.On<GameEventSignal>([] { throw std::runtime_error("Out of ink"); });
    stock.TakeItem("egg", 1, "test");
    stock.TakeItems({{"wheat", 1}, {"egg", 1}}, "test");
    EXPECT_EQ(stock.Count("wheat") + stock.Count("egg"), 4);
    log.Clear();
}

TEST_F(Stock, NeitherOverspendsNorWrapsAround) {
    // The listener grabs two eggs if it can. One is left at the end, so the egg of the list was
    // already booked when the first event, the one for wheat, was sent.
    const Subscription greedy = signals.On<GameEventSignal>([&] {
        if (stock.HasItem("egg", 2)) stock.TakeItem("egg", 2, "listener");
    });
    stock.TakeItems({{"wheat", 1}, {"egg", 1}}, "test");
    EXPECT_EQ(stock.Count("egg"), 1);

    // Added to the 4 wheat left, this would overflow an int; the count stops at the maximum
    // instead.
    stock.AddItem("wheat", std::numeric_limits<int>::max(), "test");
    EXPECT_EQ(stock.Count("wheat"), std::numeric_limits<int>::max());
}

TEST_F(Stock, SubmitsAllPendingItemsOfAListOrNone) {
    stock.AddPendingItems({{"bucks", 5}, {"egg", 1}}, "Purchase");
    stock.AddPendingItem("bucks", 7, "gift");
    EXPECT_EQ(stock.TotalCount("bucks"), 12);

    // Grants are matched singly. No grant is 12, though 5 and 7 add up to it; the 7 was granted as
    // "gift", not "Purchase"; and the grant of 5 exists once, not twice. The egg that would fit is
    // not submitted either.
    const std::pair<ItemPairs, std::string> refused[] = {
        {{{"egg", 1}, {"bucks", 12}}, "There are not enough pending items in stock!"},
        {{{"egg", 1}, {"bucks", 7}}, "StockModel: No equal transaction"},
        {{{"bucks", 5}, {"bucks", 5}}, "StockModel: No equal transaction"}};
    for (const auto& [items, message] : refused)
        EXPECT_THAT([&] { stock.SubmitPendingItems(items, "Purchase"); }, ThrowsMessage<std::logic_error>(message));
    EXPECT_EQ(Events(), "");

    stock.SubmitPendingItems({{"egg", 1}, {"bucks", 5}}, "Purchase");
    EXPECT_EQ(Events(), "item_get 1 egg Purchase\nitem_get 5 bucks Purchase\n");
    EXPECT_EQ(stock.Count("bucks"), 5);
    EXPECT_EQ(stock.PendingCount("bucks"), 7);

    events.clear();
    stock.AddPendingItems({{"egg", 1}, {"egg", 1}}, "gift");
    stock.SubmitPendingItems({{"egg", 1}, {"egg", 1}}, "gift");
    EXPECT_EQ(Events(), "item_get 2 egg gift\n") << "alike grants are one gain";
}

TEST_F(Stock, SpendsWhatIsStillPending) {
    stock.AddPendingItems({{"egg", 2}, {"egg", 2}, {"wheat", 1}, {"gold", 1}}, "gift");
    EXPECT_TRUE(stock.HasItem("gold"));
    EXPECT_FALSE(stock.HasItems({{"egg", 4}, {"egg", 3}}));
    // Five eggs are wanted and two are held, so both grants of 2 are credited first: 2 + 4 - 5
    // leaves 1. The 5 wheat are held already, so the pending one is not touched.
    stock.TakeItems({{"egg", 3}, {"wheat", 5}, {"egg", 2}}, "bakery");
    EXPECT_EQ(Events(),
              "item_get 4 egg gift\nitem_spent 3 egg bakery\nitem_spent 5 wheat bakery\nitem_spent 2 egg bakery\n");
    EXPECT_EQ(stock.Count("egg"), 1);
    EXPECT_EQ(stock.PendingCount("egg"), 0);
    EXPECT_EQ(stock.PendingCount("wheat"), 1) << "what is held suffices";
    EXPECT_THAT([&] { stock.TakeItem("gold", 2, "test"); }, ThrowsMessage<std::logic_error>(HasSubstr("gold")));
    stock.TakeItem("gold", 1, "test");
    EXPECT_EQ(stock.TotalCount("gold"), 0);
}

TEST_F(Stock, NeverShowsAPushHalfOfASubmission) {
    stock.AddPendingItem("egg", 1, "gift");
    Push();
    std::string first;
    // Pushes at the first signal of the submission. By then the egg must be in Items and gone from
    // PendingItems, or the server could store it twice or lose it.
    const Subscription pushing = signals.On<PrivateModelChangedSignal>([&] {
        if (first.empty()) first = Push();
    });
    stock.SubmitPendingItem("egg", 1, "gift");
    EXPECT_EQ(first, R"({"stock":{"Items":{"wheat":5,"egg":3},"PendingItems":[]}})");
}

TEST_F(Stock, CreditsAtTheStartWhatWasStillFlying) {
    changes.clear();
    // Both grants are credited to the saved egg, 1 + 2 + 2 = 5. They differ in their tag and so
    // give two events. The emptied list is pushed as well, or the next start would credit them
    // again.
    Pull(
        R"({"stock":{"Items":{"egg":1},"PendingItems":[{"Id":"egg","Count":2,"Tag":"a"},{"Id":"egg","Count":2,"Tag":null}]}})");

    EXPECT_EQ(Events(), "item_get 2 egg a\nitem_get 2 egg \n");
    EXPECT_EQ(changes.size(), 1u);
    EXPECT_THAT(Push(), HasSubstr(R"("stock":{"Items":{"egg":5},"PendingItems":[]})"));
}

TEST_F(Stock, KeepsCopiesOfUnitsAndGivesTheOldestFirst) {
    StockUnitsModel& units = Get<StockUnitsModel>();
    UnitScheme bench{.Id = "bench", .Index = 4};
    units.Add(bench);
    // The caller's unit is changed after it was added; the first stored one must still have Index
    // 4.
    bench.Index = 9;
    units.Add(bench);
    Push();

    EXPECT_EQ(units.Take("well"), nullptr);
    EXPECT_EQ(Push(), "{}");
    EXPECT_EQ(units.GetCount("bench"), 2);
    EXPECT_EQ(units.Take("bench")->Index, 4);
    EXPECT_EQ(units.Get(9), units.GetFirst("bench"));
    EXPECT_EQ(units.Get(4), nullptr);
}

}  // namespace
}  // namespace Ombrel::Tuppet
