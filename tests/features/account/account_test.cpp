/*
 * Tests what belongs to the player's account in a started game: achievements, logins, the start
 * link, the agreement, gifts and technical messages. Each test starts the game itself, then fires
 * signals, taps through windows or calls a manager, and reads the outcome from the models and the
 * log. Answers that come later are awaited by running the game until a condition holds.
 */
#include "balance/engine/features/gifts_public_model.h"
#include "balance/engine/progress/achievements_public_model.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/sync_signals.h"
#include "features/account/engine/user_agreement_manager.h"
#include "features/account/game/prompts/gifts_manager.h"
#include "kit/base/records/json.h"
#include "kit/device/device_info.h"
#include "net/engine/auth/social_tokens.h"
#include "platform/engine/logins/social_adapters.h"
#include "state/engine/progress/achievements_model.h"
#include "state/engine/progress/stats_private_model.h"
#include "state/game/player_model.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

using Account = GameTest;

TEST_F(Account, AchievementsCountByTheirMissionsAndAnnounceWhatWaits) {
    StartGame();
    // Each definition gets the thresholds 5 and 2, in falling order, and differs in its type and
    // in how its mission counts the deed.
    const auto define = [](std::string type, std::string mission) {
        return ParseJson<AchievementPublicScheme>(R"({"stages":[{"points":5},{"points":2}],"type":")" + type +
                                                  R"(","mission":{"event":"deed",)" + mission + "}}")
            .value();
    };
    const auto table = std::make_shared<AchievementsPublicScheme>();
    table->Set(1, define("ach", R"("func":"CUMULATIVE","type":"amount")"));
    table->Set(2, define("ach", R"("func":"EQUAL","type":"ID","value":"bread")"));
    table->Set(3, define("ach", R"("func":"MOREOREQUAL","type":"Amount","value":"0")"));
    table->Set(4, define("ach", R"("func":"CUMULATIVE","type":"Level")"));
    table->Set(5, define("stat", R"("filter":[{"name":"id","value":"EGG"}])"));
    Get<AchievementsPublicModel>().Update(table);

    std::string announced;
    SignalBus& signals = Get<SignalBus>();
    const Subscription listening = signals.On<GameEventSignal>([&](const GameEventSignal& event) {
        if (event.Eventname == "ach_completed")
            announced +=
                Format("{0}:{1} ", event.GetParam<int>(EventParams::ID), event.GetParam<int>(EventParams::Stage));
    });
    // Achievement 1 adds up the amounts: 2 points after the first egg meet one threshold, and 33
    // after the 30 eggs meet both. From then on it neither counts nor announces, so the milk
    // leaves it at 33. Achievement 2 counts deeds with bread in either spelling and is announced
    // again on each deed once it has 2 points.
    const std::tuple<std::string, int, std::string> steps[] = {
        {"Bread", 1, ""}, {"egg", 1, "1:1 "}, {"bread", 1, "1:1 2:1 "}, {"egg", 30, "1:2 2:1 "}, {"milk", 1, "2:1 "}};
    for (const auto& [id, amount, expected] : steps) {
        // The deed carries an id and an amount but no level, so achievement 4, which adds up
        // levels, stays at 0.
        signals.Fire(GameEventSignal("deed").Add(EventParams::ID, id).Add(EventParams::AchievementAmount, amount));
        // The exchange empties the text, so each step is compared with its own announcements
        // alone.
        EXPECT_EQ(std::exchange(announced, ""), expected) << id;
    }
    const AchievementsModel& model = Get<AchievementsModel>();
    EXPECT_THAT((std::array{model.GetPoints(1), model.GetPoints(2), model.GetPoints(3), model.GetPoints(4)}),
                testing::ElementsAre(33, 2, 0, 0));
    // The filter matches "egg" although it is written "EGG", and the amounts give 1 + 30 = 31. As
    // a statistic it shows up in no announcement.
    EXPECT_EQ(Get<StatsPrivateModel>().GetPoints(5), 31);
}

TEST_F(Account, TheAppleLoginNamesThePlayerAndKeepsItsTokenSealed) {
    StartGame();
    PlayerModel& player = Get<PlayerModel>();
    player.SetPlayerName("Tuppet12");
    AppleAuthAdapter apple;
    apple.Login({}, {});
    Tap("AccountChooser/Word");
    Type("clover");
    Tap("AccountChooser/Confirm");
    EXPECT_EQ(player.PlayerName(), "Ann");
    ASSERT_TRUE(player.AppleLogged() && player.AppleId());

    const std::string token = SocialTokens().Find("AppleId");
    // Has to come before the search in the settings, because an empty token would be found in any
    // text.
    ASSERT_FALSE(token.empty());
    EXPECT_FALSE(Files().Read(Get<DeviceInfo>().DataFolder / "settings.json").value().contains(token));

    // A second login that is cancelled must leave the first one as it was.
    apple.Login({}, {});
    Tap("AccountChooser/Cancel");
    EXPECT_TRUE(player.AppleId());
    apple.Logout();
    EXPECT_FALSE(player.AppleLogged() || player.AppleId());
}

TEST_F(Account, TheProvidersTellWhoIsSignedIn) {
    StartGame();
    const auto signIn = [this](ISocialAdapter& adapter) {
        adapter.Login({}, {});
        Tap("AccountChooser/Word");
        Type("clover");
        Tap("AccountChooser/Confirm");
    };
    AppleSigninAdapter apple;
    // The answer may come after the call returns, and the callback writes to a local variable.
    // Running until it has a value keeps that variable alive long enough and makes the result safe
    // to read.
    const auto stateOf = [&](const std::string& id) {
        std::optional<CredentialState> state;
        apple.GetCredentialState(id, [&](CredentialState answer) { state = answer; });
        RunUntil([&] { return state.has_value(); });
        return *state;
    };
    signIn(apple);
    const std::string id = Get<PlayerModel>().AppleId().value();
    EXPECT_EQ(stateOf(id), CredentialState::Authorized);
    EXPECT_EQ(stateOf(id + "1"), CredentialState::NotFound);
    // Another token is now kept under the same key. The id is unchanged, yet its state turns from
    // authorized to revoked.
    SocialTokens().Keep("AppleId", "0123456789abcdef0123456789abcdef");
    EXPECT_EQ(stateOf(id), CredentialState::Revoked);

    // An empty name means that no answer has come yet, so a missing profile needs a word of its
    // own or the wait would not end.
    const auto googleName = [this] {
        std::string name;
        // The coroutine reaches its captures through the lambda object, so that object needs a
        // name and has to outlive the wait.
        const auto ask = [&]() -> Task<> {
            GoogleProfileProvider provider;
            const auto profile = co_await provider.GetProfileInfoAsync();
            name = profile ? profile->Name : "nobody";
        };
        TaskScope asking;
        asking.Start(ask());
        RunUntil([&] { return !name.empty(); });
        return name;
    };
    signIn(Get<IPlayServiceAdapter>());
    EXPECT_EQ(googleName(), "Ann");
    Get<IPlayServiceAdapter>().Logout();
    EXPECT_EQ(googleName(), "nobody");
}

TEST_F(Account, TheLinkThatStartedTheGameIsLogged) {
    StartGame();
    // The second link has the word as its host and its fragment, and logs one line like any other
    // link. Only as a query parameter does it bring a second line.
    for (const auto& [link, warnings] :
         {std::pair{"", 0}, {"tuppet://request_ids?a=1#request_ids", 1}, {"tuppet://town?request_ids=7", 2}}) {
        setenv("TUPPET_LINK", link, 1);
        Get<FacebookAdapter>().Initialize(false, {}, {});
        EXPECT_EQ(std::ranges::count(log.Problems(), '\n'), warnings) << link;
        log.Clear();
    }
    // The environment belongs to the whole process, so a link left there would reach later tests.
    unsetenv("TUPPET_LINK");
}

TEST_F(Account, TheAgreementStepWaitsForTheAnswerAndAsksOnce) {
    StartGame();
    int shown = 0, done = 0;
    const Subscription listening = Get<SignalBus>().On<AnalyticsCustomEventSignal>([&] { ++shown; });
    UserAgreementManager step;
    const auto boot = [&]() -> Task<> {
        co_await step.InitializeAsync();
        ++done;
    };
    TaskScope booting;
    booting.Start(boot());
    // Gives the window time to appear. The step has announced itself once but must not finish
    // before the tap.
    RunSeconds(2);
    EXPECT_EQ(shown, 1);
    EXPECT_EQ(done, 0);
    Tap("UserAgreementWindow/Accept");
    RunUntil([&] { return done == 1; });
    // The game is not run between this start and the check, so the step has to finish at once,
    // without waiting for a second answer.
    booting.Start(boot());
    EXPECT_EQ(done, 2);
}

TEST_F(Account, GiftsAndPrizesKeepNoOtherAway) {
    StartGame();
    const auto gifts = std::make_shared<GiftsPublicScheme>();
    // Gifts and prizes share one table, and the text starting with "top:prize" sets the prizes
    // apart.
    for (const int id : {2026120150, 2027010450, 2072010450}) gifts->Set(id, {.Id = id});
    for (const int id : {2026122800, 2027010400}) gifts->Set(id, {.Id = id, .Text = "top:prize:thanks"});
    Get<GiftsPublicModel>().Update(gifts);

    struct Memory {
        int Gift, Prize;
        // Lets both remembered ids be compared in one expectation.
        bool operator==(const Memory&) const = default;
    };
    struct Case {
        Memory Stored, Believed;
        bool IsDone;
    };
    // A prize of -1 is not remembered and is worked out from the last gift, as the highest prize
    // not above it. For 2026120150 both prizes are higher, which gives 0, while 2027010450 gives
    // 2027010400. Gift 2072010450 is in the table but is not accepted as the last one, so the
    // memory falls back to 2027010450. The manager is done when neither a later gift nor a later
    // prize waits, that one aside.
    const Case cases[] = {
        // Towns that remember only one of the two, whichever came last
        {{2026120150, -1}, {2026120150, 0}, false},
        {{2027010400, -1}, {2027010400, 2027010400}, false},
        {{2027010450, -1}, {2027010450, 2027010400}, true},
        {{2072010450, -1}, {2027010450, 2027010400}, true},

        {{2027010450, 2026122800}, {2027010450, 2026122800}, false},
        {{2026120150, 2027010400}, {2026120150, 2027010400}, false},
        {{2072010450, 2028010300}, {2027010450, 2027010400}, true},
    };
    PlayerModel& player = Get<PlayerModel>();
    player.SetLevel(GiftsManager::LeastLevel);
    for (const auto& [stored, believed, isDone] : cases) {
        const testing::ScopedTrace trace(__FILE__, __LINE__, Format("{0} and {1}", stored.Gift, stored.Prize));
        player.SetLastGift(stored.Gift);
        player.SetLastPrize(stored.Prize);
        // A new manager for each case knows only what the player model has stored.
        GiftsManager manager;
        manager.CheckGifts();
        EXPECT_EQ((Memory{player.LastGift(), player.LastPrize()}), believed);
        EXPECT_EQ(manager.Complete(), isDone);
    }
}

TEST_F(Account, ATechnicalMessageReplacesOtherWindows) {
    StartGame();
    Tap("Hud/Settings");
    Get<SignalBus>().Fire(TechnicalMessageSignal{});
    // This call returns whether the condition came true within its limit of 5, so a window that
    // stays open fails the test.
    EXPECT_TRUE(
        GameDriver::RunUntil([this] { return IsOpen("TechnicalMessageWindow") && !IsOpen("OptionsWindow"); }, 5));
}

}  // namespace
}  // namespace Ombrel::Tuppet
