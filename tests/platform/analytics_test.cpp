/*
 * Checks how game events become the messages of three analytics services. Signals fired by a test
 * go to the adapters, which translate them and write them to one shared journal. The tests flush
 * the journal, read its file back and compare short text lines. The adapters have to be prepared
 * before they send, and the tracking setting can silence them later.
 */
#include "platform/engine/analytics/analytics_journal.h"
#include "platform/engine/analytics/tracking_consent.h"
#include "platform/engine/firebase_connector.h"
#include "platform/game/ads/house_ads.h"
#include "platform/game/analytics/apps_flyer_adapter.h"
#include "platform/game/analytics/dev_to_dev_adapter.h"
#include "platform/game/analytics/firebase_analytics_adapter.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using enum EventParams;
using Lines = std::vector<std::string>;
using testing::ElementsAre;
using testing::IsEmpty;

class Analytics : public StateTest {
protected:
    // The journal gets this limit, and the size of its file is held against it after each flush.
    static constexpr std::size_t MostBytes = 4000;

    Analytics() {
        container.BindInstance(ads).As<IAdNetwork>();
        container.Bind<TrackingConsent>();
        container.Bind<AnalyticsJournal>(MostBytes);
        container.Bind<FirebaseConnector>();
        Get<FirebaseConnector>().Initialize();
    }

    // Left to the tests, since one of them needs events fired before the adapters are ready. The
    // expected lines keep this order of services: DevToDev, Firebase, AppsFlyer.
    void Prepare() {
        for (BaseAnalyticsAdapter* adapter : std::array<BaseAnalyticsAdapter*, 3>{&product, &general, &attribution})
            Await(adapter->InitializeAsync());
    }

    // The flush comes first so that lines still held in memory are in the file. A file that does
    // not exist reads as an empty text.
    std::string Written() {
        Get<AnalyticsJournal>().Flush();
        return files.Read(folder / AnalyticsJournal::FileName).value_or("");
    }

    /// "SERVICE EVENT PARAMS", since the last call.
    Lines TakeSent() {
        Lines sent;
        for (const std::string& line : Split(Written(), '\n')) {
            // The newline that ends the last line leaves an empty piece after the split, which is
            // not JSON.
            if (line.empty()) continue;
            const Value event = ParseJson(line).value();
            // Quotes are stripped to keep the expected lines readable, so {"level":3} becomes
            // {level:3}. A number and the same number as text therefore look alike here.
            sent.push_back(Format("{0} {1} {2}", event["service"].AsText(), event["event"].AsText(),
                                  ReplaceAll(ToJson(event["params"]), "\"", "")));
        }
        // Removing the file is what limits the next call to newer events.
        EXPECT_TRUE(files.Remove(folder / AnalyticsJournal::FileName));
        return sent;
    }

    HouseAds ads;
    DevToDevAdapter product;
    FirebaseAnalyticsAdapter general;
    AppsFlyerAdapter attribution;
};

// The ID is left out because the cases show how the purchase id is built with and without one.
GameEventSignal Priced(std::string_view name) { return GameEventSignal(name).Add(Price, 4).Add(CurrencyISO, "bucks"); }

// The price and currency repeat those of Priced, so the two must change together. Doubled braces
// are how the format string writes a single one.
std::string Paid(std::string_view id, std::string_view type, int amount) {
    return Format(
        "DevToDev VirtualCurrencyPayment {{purchaseId:{0},purchaseType:{1},amount:{2},price:4,currency:bucks}}", id,
        type, amount);
}

// An event may reach all three services, some or none, and each has its own names for the event
// and its parameters. A service that is not listed in a case must send nothing, as the whole list
// is compared.
TEST_F(Analytics, GiveEachServiceItsOwnFormOfAGameEvent) {
    Prepare();
    // A payment's purchaseId joins the event name with the ID or position, if there is one:
    // craft_speedup and bread give craft_speedup_bread. A bundle joins its mechanic with the item
    // names instead, and its amount is the sum of the items, 2 + 3 = 5. Spending coins gives two
    // DevToDev messages, an accrual and a payment. A price of 0 is refused by DevToDev while
    // Firebase still sends the event.
    std::pair<GameEventSignal, Lines> cases[] = {
        {GameEventSignal("level_up").Add(Level, 3),
         {"DevToDev LevelUp {level:3}", "Firebase level_up {Level:3}", "AppsFlyer af_level_achieved {af_level:3}"}},
        {GameEventSignal("anal_main_tutorial_completed"),
         {"DevToDev Tutorial {step:-2}", "Firebase anal_main_tutorial_completed {}",
          "AppsFlyer af_tutorial_completion {af_success:true}"}},
        {GameEventSignal("item_spent").Add(ID, "coins").Add(Amount, 30).Add(Mechanick, "X"),
         {"DevToDev CurrencyAccrual {currency:coins,amount:30,source:X,type:spent}",
          "DevToDev VirtualCurrencyPayment "
          "{purchaseId:item_spent_X,purchaseType:item_spent,amount:1,price:30,currency:coins}"}},
        {Priced("craft_speedup").Add(ID, "bread"), {Paid("craft_speedup_bread", "craft_speedup", 1)}},
        {Priced("port_ship_speedup"), {Paid("port_ship_speedup", "port_ship_speedup", 1)}},
        {Priced("gamezone_open_speedUp").Add(Position, Vec2Int{2, -5}),
         {Paid("gamezone_open_speedUp_(2:-5)", "gamezone_open_speedUp", 1)}},
        {Priced("item_bundle_buy").Add(Mechanick, "X").Add(ItemsGet, ItemPairs{{"egg", 2}, {"log", 3}}),
         {Paid("X_egg_log", "item_bundle_buy", 5)}},
        {GameEventSignal("purchase").Add(ID, "o1").Add(Price, 4.99f).Add(Token, "p").Add(CurrencyISO, "USD"),
         {"DevToDev RealCurrencyPayment {orderId:o1,price:4.99,productId:p,currencyCode:USD}",
          "Firebase purchase {ID:o1,Price:4.99,Token:p,CurrencyISO:USD}",
          "AppsFlyer af_purchase {af_currency:USD,af_revenue:4.99,af_quantity:1,af_content_id:o1}"}},
        {GameEventSignal("minigame_2048_finish").Add(MovesCount, 9).Add(ItemsGet, ItemPairs{{"egg", 2}}),
         {"DevToDev minigame_2048_finish {MovesCount:9}"}},
        {GameEventSignal("item_buy").Add(ID, "egg").Add(Price, 0), {"Firebase item_buy {ID:egg,Price:0}"}},
        {GameEventSignal("ads_complete"), {}},
    };
    for (auto& [signal, sent] : cases) {
        signals.Fire(signal);
        EXPECT_EQ(TakeSent(), sent);
    }
    // The comparison covers the log of all cases, so the free item must be the sole problem among
    // them.
    EXPECT_EQ(log.Problems(), "[DevToDev] Price is not presented for VirtualCurrencyPayment: ID = egg, Price = 0\n");
}

// An event fired before preparation is written nowhere at first. Preparation then delivers it for
// Firebase alone, and the other two services drop it.
TEST_F(Analytics, KeepEarlyEventsOnlyForAServiceThatIsAvailable) {
    signals.Fire(GameEventSignal("level_up").Add(Level, 2));
    EXPECT_THAT(TakeSent(), IsEmpty());
    Prepare();
    // The raw text is checked because TakeSent leaves the user out. Written does not remove the
    // file, so the next line can still read it.
    EXPECT_THAT(Written(), testing::HasSubstr(R"("user":"7")"));
    EXPECT_THAT(TakeSent(), ElementsAre("Firebase level_up {Level:2}"));
}

TEST_F(Analytics, SendCustomEventsAndPaidImpressionsUntilTrackingIsRefused) {
    Prepare();
    // The house impression carries no revenue and must leave no line, unlike the one worth 0.5.
    // The quest event is expected from Firebase alone.
    const auto play = [&] {
        signals.Fire(AnalyticsCustomEventSignal("received_gift").Add("id", 5));
        signals.Fire(GameEventSignal("quest_completed"));
        ads.Impressed.Fire({"house", "Bakery", "RewardedVideo", std::nullopt});
        ads.Impressed.Fire({"net", "unit", "Banner", 0.5});
    };
    play();
    EXPECT_THAT(
        TakeSent(),
        ElementsAre("DevToDev received_gift {id:5}", "Firebase received_gift {id:5}", "Firebase quest_completed {}",
                    testing::EndsWith("ad_source:net,ad_unit_name:unit,ad_format:Banner,currency:USD,value:0.5}")));

    // The setting changes after the adapters are prepared, so the refusal has to take effect
    // without preparing them again.
    settings.SetBool(TrackingConsent::SettingsKey, false);
    play();
    EXPECT_THAT(TakeSent(), IsEmpty());
}

// Writes straight to the journal, with no adapter involved. Flushing after each of the hundred
// lines catches a file that outgrows the limit even for a moment.
TEST_F(Analytics, KeepTheirFileSmallAndItsLinesWhole) {
    for (int number = 0; number < 100; ++number) {
        Get<AnalyticsJournal>().Write("Test", std::to_string(number));
        ASSERT_LE(Written().size(), MostBytes);
    }
    // TakeSent parses each line as JSON, so a line cut in half by the trimming would fail here.
    // Older lines may go, but more than 15 must stay and the newest must be the last.
    const Lines kept = TakeSent();
    EXPECT_GT(kept.size(), 15u);
    EXPECT_EQ(kept.back(), "Test 99 {}");
}

// The fixture has already initialized one connector, which stored a token. A second connector
// stands for a later start and must keep that token, and the token must not show up in the log.
TEST_F(Analytics, GiveAnInstallationOnePushToken) {
    const std::string token = settings.GetString(FirebaseConnector::TokenSetting);
    ASSERT_NE(token, "");
    FirebaseConnector().Initialize();
    EXPECT_EQ(settings.GetString(FirebaseConnector::TokenSetting), token);
    EXPECT_FALSE(log.All().contains(token));
}

}  // namespace
}  // namespace Ombrel::Tuppet
