/*
 * Drives the advert bridges against a fake network and a clock moved by hand. A bridge asks for a
 * show, the test plays the network's part by telling the steps that follow, and the callbacks
 * leave words in a shared list of notes. Counters are then checked through the bridge's own
 * answers or through the state that is pushed. Steps told with no show in progress reach no
 * bridge, so a show has to come first.
 */
#include "assets/engine/cache/binary_parser.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "platform/engine/ads/iron_source_adapter.h"
#include "platform/game/ads/ads_manager.h"
#include "platform/game/ads/counting_ads_bridges.h"
#include "platform/game/ads/timed_ads_bridges.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// It is always ready, and reports only what the test says.
struct TestNetwork : IAdNetwork {
    std::string Version() const override { return "test"; }
    void Start(const std::string&) override {}
    bool IsReady(AdFormat) const override { return HasAdverts; }
    void LoadInterstitial() override {}
    void Show(AdFormat, const std::string&) override {}
    void LoadBanner(const std::string&, Vec2Int, bool) override {}
    void SetBannerVisible(bool isVisible) override { IsBannerVisible = isVisible; }

    // Callbacks run inside this call, so a test can look at its notes straight afterwards.
    // Rewarded video is the default because the bridges under test show that format.
    void Tell(AdStep step, AdFormat format = AdFormat::RewardedVideo) { Reported.Fire({format, step}); }

    bool HasAdverts = true;
    bool IsBannerVisible = false;
};

/// It is noon.
class Adverts : public StateTest {
protected:
    // The network, the adapter and the debug switches are bound as instances, so a test can change
    // or question them after setup.
    Adverts() {
        container.BindInstance(network).As<IAdNetwork>();
        container.BindInstance(adapter).As<IAdsAdapter>();
        container.BindInstance(debug);
        container.Bind<BinaryParser>();
        container.Bind<AdsConfigsModel>();
        // The times in the tests follow from these numbers. The market, for example, allows 2
        // adverts 60 s apart and then rests for 600 s, while 18000 s makes a cinema film last five
        // hours.
        Get<AdsConfigsModel>().Update(std::make_shared<AdsConfigsScheme>(*ParseJson<AdsConfigsScheme>(R"({
            "market": {"Cap": 2, "Cycles": 1, "DelayCap": 60, "DelayCycles": 600, "Reward": "coins_small"},
            "cinema": {"Cap": 2, "Cycles": 2, "DelayCap": 30, "DelayCycles": 18000},
            "adsBell": {"Cap": 2, "DelayCycles": 3600, "RandomDelayCaps": [100]},
            "commerce": {"CapBox": 3, "CapBoxMax": 2}, "dailyBonus": {}})")));
        StartNewPlayer();
        Await(manager.InitializeAsync());
        adapter.Initialize();
        signals.Fire<GameStartedSignal>();
    }

    // One full view, with the reward told before the close, as the count rises on the reward. No
    // callback is passed, so the notes stay free for other events.
    void Watch(BaseAdsBridge& bridge) {
        bridge.ShowAd(nullptr);
        network.Tell(AdStep::Rewarded);
        network.Tell(AdStep::Closed);
    }

    // The step after the jump lets timers and cycles act on the new time before the test looks at
    // them.
    void Skip(TimeSpan span) {
        clock.Skip(span);
        Step(1, 0);
    }

    // The lambda takes any arguments, so it fits callbacks of different signatures. It holds the
    // fixture's pointer and must not be called after the fixture is gone.
    auto Noting(const char* note) {
        return [=, this](auto&&...) { notes.push_back(note); };
    }

    TestNetwork network;
    IronSourceAdapter adapter;
    AdsManager manager;
    DebugOptions debug;
    std::vector<std::string> notes;
};

// A close or a failure ends a show, and a step told after that is ignored. A second reward within
// one show is dropped too, so three shows yield one event and one counted view.
TEST_F(Adverts, TellEachOutcomeOnceAndCountOnlyAReward) {
    const auto& events = Heard<GameEventSignal>();
    RewardChestAdsBridge chest;
    const std::pair<std::vector<AdStep>, std::vector<std::string>> cases[] = {
        {{AdStep::Closed, AdStep::ShowFailed}, {"closed"}},
        {{AdStep::ShowFailed, AdStep::Closed}, {"failed"}},
        {{AdStep::Rewarded, AdStep::Rewarded, AdStep::Closed}, {"reward", "closed"}},
    };
    for (const auto& [steps, heard] : cases) {
        // This holds for all three cases because the first two give no reward. Had a closed or
        // failed show been counted, the next case would stop here.
        EXPECT_TRUE(chest.CheckCap());
        chest.ShowAd(Noting("reward"), Noting("closed"), Noting("failed"));
        for (const AdStep step : steps) network.Tell(step);
        // The exchange also empties the notes for the next case.
        EXPECT_EQ(std::exchange(notes, {}), heard);
    }
    EXPECT_FALSE(chest.CheckCap());
    ASSERT_EQ(events.size(), 1u);
    EXPECT_EQ(events[0].GetParam<std::string>(EventParams::Mechanick), "dailyBonus");
}

// The temporary bridge dies at the end of its statement, while its show is still open. The steps
// told afterwards must not reach the callbacks it was given.
TEST_F(Adverts, CallNoBridgeThatHasGone) {
    RewardChestAdsBridge().ShowAd(Noting("reward"), Noting("closed"));
    network.Tell(AdStep::Rewarded);
    network.Tell(AdStep::Closed);
    EXPECT_THAT(notes, IsEmpty());
    EXPECT_THROW(MysteryChestAdsBridge(), std::logic_error);
}

// With the bypass on, no network step is needed: the reward and the close arrive by themselves,
// later than 0.1 s and within 0.3 s. The view still counts as a shoot, even though the network has
// no adverts.
TEST_F(Adverts, CanBeBypassedForDebugging) {
    debug.BypassRewardedAD = true;
    network.HasAdverts = false;
    RewardChestAdsBridge chest;
    chest.ShowAd(Noting("reward"), Noting("closed"));
    Pass(0.1);
    EXPECT_THAT(notes, IsEmpty());
    Pass(0.2);
    EXPECT_THAT(notes, ElementsAre("reward", "closed"));
    EXPECT_EQ(chest.GetShoots(), 1);
}

TEST_F(Adverts, OfTheOtherFormatsKeepTheirOwnCallbacks) {
    adapter.LoadInterstitial(Noting("ready"), Noting("not loaded"));
    adapter.ShowInterstitial("", Noting("closed"), Noting("failed"));
    adapter.ShowOfferWall(Noting("credited"), "", Noting("wall closed"), nullptr, nullptr);
    // This close belongs to a rewarded video, so neither the interstitial nor the offer wall may
    // take it for its own.
    network.Tell(AdStep::Closed);
    network.Tell(AdStep::Loaded, AdFormat::Interstitial);
    network.Tell(AdStep::Rewarded, AdFormat::OfferWall);
    network.Tell(AdStep::ShowFailed, AdFormat::Interstitial);
    EXPECT_THAT(notes, ElementsAre("ready", "credited", "failed"));

    // A banner that is not loaded stays hidden when asked for. After the load it is asked for
    // again, and that call shows it.
    adapter.DisplayBanner();
    EXPECT_FALSE(network.IsBannerVisible);
    network.Tell(AdStep::Loaded, AdFormat::Banner);
    adapter.DisplayBanner();
    EXPECT_TRUE(network.IsBannerVisible);
}

// Two bridges of one kind share their counters, so a view through one makes the other pause as
// well.
TEST_F(Adverts, OfTheMarketPauseAfterEachAndEndWithTheDaysCycles) {
    MarketAdsBridge market, sameCounters;
    // This clears what setup left to be pushed, so the next push holds nothing but changes made by
    // asking.
    Push();
    EXPECT_TRUE(market.CanShowAd());
    EXPECT_EQ(Push(), "{}") << "Asking changes nothing";

    Watch(market);
    EXPECT_THAT(Push(), HasSubstr(R"("market":{"Shoot":1)"));
    Skip(59s);
    EXPECT_FALSE(sameCounters.CanShowAd());
    Skip(1s);
    EXPECT_TRUE(market.CanShowAd());

    // The second view reaches the cap of 2, so the longer rest of 600 s applies. The 60 s pause
    // ends on its exact second, but this rest is still on at 600 s and over at 601 s.
    Watch(market);
    Skip(600s);
    EXPECT_FALSE(market.CheckCap());
    Skip(1s);
    // CheckCap can change the state: the first call after the rest says yes and the next says no,
    // with no view between them. Adding or dropping a call here changes the result.
    EXPECT_TRUE(market.CheckCap());
    EXPECT_FALSE(market.CheckCap());

    Push();
    // The clock has moved 661 s since noon, so twelve more hours lead to 00:11:01 of the next day,
    // when both counters start again from zero.
    Skip(12h);
    EXPECT_THAT(Push(), HasSubstr(R"("market":{"Shoot":0,"Cycle":0)"));
    EXPECT_TRUE(market.CheckCap());
}

// Films start at 12:00, 17:00 and 22:00. The last would run for five hours but is cut to the two
// that remain before midnight, and its cycle number is back at 0 after 1.
TEST_F(Adverts, OfTheCinemaComeInFilmsThatEndAtMidnight) {
    CinemaAdsBridge cinema;
    int secondsOfPause = 0, secondsOfFilm = 0;
    // Listening starts before the first check of cycles, so the film that begins at noon is among
    // the three notes.
    const Subscription films = cinema.CycleStarted.On(Noting("film"));
    cinema.Initialize([&](int left) { secondsOfPause = left; }, [&](int left) { secondsOfFilm = left; }, nullptr);
    cinema.CheckCycles();
    EXPECT_EQ(secondsOfFilm, 5 * 3600);

    Watch(cinema);
    cinema.TryStartNewTimer();
    EXPECT_EQ(secondsOfPause, 30);
    EXPECT_FALSE(cinema.CanShowAd());
    Skip(30s);
    EXPECT_TRUE(cinema.CanShowAd());
    Watch(cinema);
    EXPECT_FALSE(cinema.CanShowAd());

    // Together with the 30 s already skipped this makes exactly five hours, the moment the second
    // film begins and the used-up cap is renewed.
    Skip(5h - 30s);
    EXPECT_TRUE(cinema.CanShowAd());
    EXPECT_EQ(cinema.Save().Cycle, 1);
    Skip(5h);
    EXPECT_EQ(cinema.Save().Cycle, 0);
    EXPECT_EQ(secondsOfFilm, 2 * 3600);
    EXPECT_THAT(notes, ElementsAre("film", "film", "film"));
}

// Between two adverts of one window the bell can still be viewed though no advert can be shown.
// Once both are used, the view is refused too, until 3600 s have passed. The list of random delays
// has one entry, so the pause is always 100 s.
TEST_F(Adverts, OfTheBellRestForAWindowOnceTheyAreUsedUp) {
    AdsBellBridge bell;
    const Subscription windows = bell.CycleStarted.On(Noting("window"));
    bell.Initialize(nullptr, nullptr, nullptr);
    Watch(bell);
    EXPECT_FALSE(bell.CanShowAd());
    EXPECT_TRUE(bell.CanShowView());
    Skip(100s);
    EXPECT_TRUE(bell.CanShowAd());

    Watch(bell);
    bell.CheckCycles();
    Skip(3599s);
    EXPECT_FALSE(bell.CanShowView());
    Skip(1s);
    EXPECT_TRUE(bell.CanShowAd());
    EXPECT_THAT(notes, ElementsAre("window"));
}

TEST_F(Adverts, TakeAShareOfTheMerchantsSlots) {
    const CommerceAdsBridge commerce;
    // One slot in three goes to an advert, up to two: 5 slots give 1, and 12 would give 4 but are
    // held at 2. A negative count gives 0 rather than a negative share.
    for (const auto [slots, adSlots] : {std::pair(-7, 0), {2, 0}, {5, 1}, {12, 2}})
        EXPECT_EQ(commerce.GetAdSlotsCount(slots), adSlots) << slots;
}

}  // namespace
}  // namespace Ombrel::Tuppet
