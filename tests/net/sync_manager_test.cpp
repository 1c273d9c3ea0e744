/*
 * Plays the client's start, saving, account change and exit against a scripted server and checks
 * which requests go out, in which order and with which contents. A test usually boots the client,
 * changes the player model, steps frames or fires application signals, and then reads the recorded
 * requests. Pushes from the running game are found in server.Calls, those sent on pause, loss of
 * focus or quit in server.ImmediateCalls. BootAndSettle leaves server.Calls empty, so later checks
 * see just what the test itself has caused.
 */
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/device/settings_store.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/http/http_service.h"
#include "net/scripted_server.h"
#include "state/engine/friends/friend_private_save_model.h"
#include "state/engine/runtime_model_provider.h"
#include "state/game/player_model.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Engine {
class ForcedWindowBehaviour;
}

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr auto Ok = &ScriptedServer::Ok;

class SyncManagerTest : public ScriptedClientTest {
protected:
    PlayerModel& Player() { return *Get<RuntimeModelProvider>().Get<PlayerModel>(); }

    /// Hardly any time passes in them, so the player's last visit stays as it is.
    void RunFrames(int count) { Step(count, 0.01); }

    /// The player's levels in the pushes among these calls.
    static std::vector<int> PushedLevels(const std::vector<HttpCall>& calls) {
        std::vector<int> levels;
        for (const HttpCall& call : calls)
            if (call.Address.ends_with("push"))
                levels.push_back(FromValue<int>(ParseJson(call.Body).value()["player"]["Level"]));
        return levels;
    }

    /// The "v" of each static file, by its path.
    OrderedMap<std::string, std::string> FileVersions() const {
        OrderedMap<std::string, std::string> versions;
        // Calls and Paths run side by side, so one index serves both. An address without "=" gives
        // a single piece and is left out.
        for (std::size_t index = 0; index < server.Calls.size(); ++index)
            if (const auto pieces = Split(server.Calls[index].Address, '='); pieces.size() == 2)
                versions.Set(server.Paths()[index], pieces[1]);
        return versions;
    }

    void ExpectForcedExit() {
        // A failed ASSERT leaves just this helper, not the test, but it keeps LastWindow from
        // being asked when no such window has opened.
        ASSERT_THAT(client->WindowNames(), testing::Contains("ForceExitGameWindow"));
        EXPECT_EQ(client->LastWindow<BaseWindowParams>().WindowBehaviourType, TypeOf<ForcedWindowBehaviour>());
    }

    // Gives the client good reason to save: a changed level, more than the 200 frames a push waits
    // for, and a pause. Pushes recorded earlier in the test would fail it as well.
    void ExpectNoMorePushes() {
        Player().SetLevel(99);
        RunFrames(500);
        Fire(OnApplicationPauseSignal{true});
        EXPECT_THAT(PushedLevels(server.Calls), IsEmpty());
        EXPECT_THAT(server.ImmediateCalls, IsEmpty());
    }

    // Returns the parameters of the window that offers the progress of player 42. No window may be
    // open beforehand, because the wait ends as soon as there is one.
    ReplaceProgressWindowParams& OfferAccount42() {
        server.Script("syncer/progress", Ok(R"({"profile":{"UserId":42},"stock":{"Items":{"coins":5}}})"));
        Fire(SocialConnectedSignal{"FacebookId", "fb"});
        StepUntil([this] { return !client->Windows.empty(); });
        return client->LastWindow<ReplaceProgressWindowParams>();
    }
};

// The first launch fetches the texts of seven languages. The second finds the update time of the
// texts still at 8, so it pulls none, and only its requests are compared.
TEST_F(SyncManagerTest, TheStartAsksInOrderAndWastesNoFrame) {
    server.Usual.Set("gamedata/1.2.3/metadata.json", Ok(R"({"updateTime":7})"));
    server.Usual.Set("gamedata/locale/metadata.json", Ok(R"({"updateTime":8})"));
    BootAndSettle();
    EXPECT_THAT(client->PulledLanguages, ElementsAre("en", "ru", "de", "es", "fr", "it", "pt"));

    Relaunch();
    const auto firstFrame = loop.Frame();
    Boot();

    EXPECT_THAT(server.Paths(),
                ElementsAre("auth/login", "syncer/server-time", "syncer/pull", "gamedata/1.2.3/metadata.json",
                            "gamedata/1.2.3/game.json", "gamedata/locale/metadata.json", "gamedata/gifts.json"));
    EXPECT_EQ(server.Calls[2].Body, R"({"time":1234})");
    EXPECT_THAT(client->PulledLanguages, IsEmpty());
    // Seven requests at one frame each, with three frames to spare.
    EXPECT_LE(loop.Frame() - firstFrame, 7 + 3);
}

// Two files have to carry the update time from their metadata, 7 in the first round and 9 in the
// second. Beyond that, no file may repeat its version from launch to launch.
TEST_F(SyncManagerTest, FilesAreAskedForUnderTheTimeJustReadOrUnderAFreshId) {
    OrderedMap<std::string, std::string> before;
    for (const std::string time : {"7", "9"}) {
        for (const char* path : {"gamedata/1.2.3/metadata.json", "gamedata/locale/metadata.json"})
            server.Usual.Set(path, Ok(R"({"updateTime":)" + time + "}"));
        Relaunch();
        Boot();
        ASSERT_TRUE(Get<SettingsStore>().Save());

        const auto versions = FileVersions();
        EXPECT_EQ(versions.At("gamedata/1.2.3/game.json"), time);
        EXPECT_EQ(versions.At("gamedata/locale/pt.json"), time);
        // The exchange stores this round's versions and hands over the previous ones. In the first
        // round those are empty, so nothing is compared.
        for (const auto& [path, version] : std::exchange(before, versions))
            EXPECT_NE(versions.At(path), version) << path;
    }
}

TEST_F(SyncManagerTest, TextsAreFetchedAgainUntilTheyHaveBeenCached) {
    server.Usual.Set("gamedata/locale/metadata.json", Ok(R"({"updateTime":8})"));
    // The cache result stays open, then is a failure, then a success. The success has to come
    // last, since a launch after it would pull no texts and miss the expected seven.
    const std::optional<bool> killedFailedWritten[] = {std::nullopt, false, true};
    for (const std::optional<bool>& isCached : killedFailedWritten) {
        Relaunch();
        client->LanguagesCached = {};
        if (isCached) client->LanguagesCached.Set(*isCached);
        BootAndSettle();
        EXPECT_EQ(client->PulledLanguages.size(), 7u);
        // An open result is not equal to true, so it must leave 0 like a failed one. Storing 8 too
        // early would stop the texts from being fetched again.
        EXPECT_EQ(Get<SettingsStore>().GetInt("LockitUpdateTime"), isCached == true ? 8 : 0);
    }
}

TEST_F(SyncManagerTest, APullThatCannotBeUsedStopsTheStart) {
    const std::pair<std::string, std::string> cases[] = {
        {"syncer/pull", R"({"Private":{"units":{"Units":[{}]}}})"},
        {"syncer/pull", R"({"Private":null})"},
        {"gamedata/1.2.3/game.json", "{"},
    };
    for (const auto& [path, reply] : cases) {
        Relaunch();
        log.Clear();
        server.Script(path, Ok(reply));
        client->Start();
        Pass(10);
        // A quit normally pushes what has changed. After an unusable pull it has to stay silent,
        // or a half-filled state could overwrite the saved one.
        Fire<OnApplicationQuitSignal>();

        ExpectForcedExit();
        EXPECT_FALSE(client->HasStarted());
        EXPECT_THAT(log.Errors(), HasSubstr("Pull data fail with: "));
        EXPECT_THAT(server.ImmediateCalls, IsEmpty());
    }
}

TEST_F(SyncManagerTest, AFirstGameThatWasNeverSavedBeginsAgainAsANewPlayer) {
    Boot();
    Relaunch();
    Boot();
    EXPECT_EQ(std::tuple(Player().Level(), Player().Avatar()), std::tuple(1, "default_avatar"));
}

// The wait counts from the first change: 100 and 99 frames pass in silence, and the 200th sends
// both keys in one body. The gift set halfway does not start the wait again.
TEST_F(SyncManagerTest, OnePushOnTheTwoHundredthFrameCarriesAllChanges) {
    BootAndSettle();
    Player().SetLevel(2);
    RunFrames(100);
    Player().SetLastGift(3);
    RunFrames(99);
    EXPECT_THAT(server.Calls, IsEmpty());

    RunFrames(1);
    ASSERT_EQ(server.Calls.size(), 1u);
    EXPECT_EQ(server.Calls[0].Body, R"({"player":{"Level":2,"LastGift":3}})");

    Fire<PushDataSignal>();
    RunFrames(500);
    EXPECT_EQ(server.Calls.size(), 1u);
    EXPECT_EQ(client->Syncs, 1);
}

// With frames of 0.25 seconds, 200 of them would take 50 seconds. The push goes out on the 27th,
// after 6.75 seconds, so the wait is limited by time too.
TEST_F(SyncManagerTest, AWeakMachineSavesAsOften) {
    BootAndSettle();
    Player().SetLevel(2);
    Step(26, 0.25);
    EXPECT_THAT(server.Calls, IsEmpty());
    Step(1, 0.25);
    EXPECT_EQ(server.Calls.size(), 1u);
}

TEST_F(SyncManagerTest, AKeyThatChangesWhileItsPushIsOnTheWireIsPushedAgain) {
    BootAndSettle();
    server.IsHolding = true;
    // The reply to this level is held back while the level rises to 3. It must not mark the key as
    // saved, since it confirms the older value.
    Player().SetLevel(2);
    RunFrames(200);
    Player().SetLevel(3);
    server.IsHolding = false;
    RunFrames(500);

    EXPECT_THAT(PushedLevels(server.Calls), ElementsAre(2, 3));
}

TEST_F(SyncManagerTest, ARepeatedPushNeverFollowsANewerOne) {
    BootAndSettle();
    // Three failures and one reply with an error use up four attempts, so level 2 goes out five
    // times, and level 3 waits until then.
    server.Script("syncer/push", {500}, 3);
    server.Script("syncer/push", Ok(R"({"error":"I am no server of this game"})"));
    Player().SetLevel(2);
    RunFrames(200);
    Player().SetLevel(3);
    RunFrames(1000);
    EXPECT_THAT(PushedLevels(server.Calls), ElementsAre(2, 2, 2, 2, 2, 3));
    // The repeats share one push number, so six requests carry just two numbers.
    std::set<std::string> numbers;
    for (const HttpCall& call : server.Calls) numbers.insert(call.Headers.GetOr("X-Push-Number"));
    EXPECT_EQ(numbers.size(), 2u);

    server.Calls.clear();
    server.Script("syncer/push", {500});
    Player().SetLevel(4);
    RunFrames(210);
    // The push of level 4 has failed and is due again. The pause sends 5 ahead of it, so the
    // repeat has to carry 5, or it would set the server back.
    Player().SetLevel(5);
    Fire(OnApplicationPauseSignal{true});
    RunFrames(1000);
    EXPECT_THAT(PushedLevels(server.ImmediateCalls), ElementsAre(5));
    EXPECT_THAT(PushedLevels(server.Calls), ElementsAre(4, 5));
}

TEST_F(SyncManagerTest, LeavingPushesOnceUnlessMoreHappens) {
    BootAndSettle();
    Player().SetLevel(2);
    Fire(OnApplicationPauseSignal{true});
    Fire(OnApplicationFocusSignal{false});
    Fire<OnApplicationQuitSignal>();
    EXPECT_THAT(PushedLevels(server.ImmediateCalls), ElementsAre(2));

    Fire(OnApplicationFocusSignal{true});
    EXPECT_THAT(server.Paths(), ElementsAre("syncer/server-time"));
    // After a return, leaving counts anew and sends level 2 once more. The change to 3 makes the
    // quit push too, while the 0 set later brings no further push.
    Fire(OnApplicationFocusSignal{false});
    Player().SetLevel(3);
    Fire<OnApplicationQuitSignal>();
    Player().SetLevel(0);
    Fire<OnApplicationQuitSignal>();
    EXPECT_THAT(PushedLevels(server.ImmediateCalls), ElementsAre(2, 2, 3));
}

TEST_F(SyncManagerTest, QuittingSendsWhatThePushOnLeavingDidNotDeliver) {
    BootAndSettle();
    server.Script("syncer/push", {500}, 2);
    Player().SetLevel(2);
    Fire(OnApplicationFocusSignal{false});
    Fire(OnApplicationPauseSignal{true});
    EXPECT_EQ(server.ImmediateCalls.size(), 2u);
    Fire<OnApplicationQuitSignal>();
    EXPECT_THAT(PushedLevels(server.ImmediateCalls), ElementsAre(2, 2, 2));

    // This change does not ask for a push.
    Get<RuntimeModelProvider>().Get<FriendPrivateSaveModel>()->SetHelpCollection({});
    // A quit looks for changed state itself, not just for a push that was asked for.
    Fire<OnApplicationQuitSignal>();
    EXPECT_THAT(server.ImmediateCalls.back().Body, HasSubstr("HelpCollection"));
}

TEST_F(SyncManagerTest, LeavingRestoresAValueThatADelayedPushHasReplacedMeanwhile) {
    BootAndSettle();
    Player().SetLevel(2);
    Fire(OnApplicationFocusSignal{false});
    Player().SetLevel(3);
    RunFrames(210);
    // The running game has delivered 3 by now. Level 2 equals the last push on leaving, yet it
    // must go out again, or the server would stay at 3.
    Player().SetLevel(2);
    Fire<OnApplicationQuitSignal>();
    EXPECT_THAT(PushedLevels(server.ImmediateCalls), ElementsAre(2, 2));
}

TEST_F(SyncManagerTest, TheLoginForALastPushNeverLeadsItIntoAnotherAccount) {
    BootAndSettle();
    // The refused push leads to a login that answers for player 42. No push may follow it and its
    // token must not be taken over, or this player's town would land in the other account.
    server.Script("syncer/push", {401});
    server.Script("auth/login", Ok(R"({"user":{"UserId":42,"password":"p42"},"accessToken":"t42"})"));
    Player().SetLevel(2);
    Fire<OnApplicationQuitSignal>();

    EXPECT_THAT(server.ImmediateCalls.back().Address, testing::EndsWith("auth/login"));
    EXPECT_EQ(Get<HttpService>().AuthToken(), "token");
}

TEST_F(SyncManagerTest, APushWhoseReplyIsUselessStopsTheGameAndLeavesItsKeysForTheLastPush) {
    BootAndSettle();
    // Unlike a reply with an error, which is repeated, one with an unreadable time ends the game.
    // Its keys still count as unsaved, so the quit sends them.
    server.Script("syncer/push", Ok(R"({"syncAt":"soon"})"));
    Player().SetLevel(2);
    RunFrames(210);
    Fire<OnApplicationQuitSignal>();

    ExpectForcedExit();
    EXPECT_THAT(log.Errors(), HasSubstr("Fail push data "));
    EXPECT_THAT(PushedLevels(server.ImmediateCalls), ElementsAre(2));
}

TEST_F(SyncManagerTest, TheOldTownIsNeverPushedIntoAnotherAccount) {
    BootAndSettle();
    server.Usual.Set("auth/login", Ok(R"({"user":{"UserId":42,"password":"p42"},"accessToken":"t42"})"));
    server.IsHolding = true;
    Fire<ForceReauthenticationSignal>();
    Player().SetLevel(2);
    RunFrames(210);
    server.IsHolding = false;

    ExpectNoMorePushes();
    ExpectForcedExit();
}

TEST_F(SyncManagerTest, AnotherProgressIsOfferedOnceThisOneIsSavedAndKeepingThisOneChangesNothing) {
    BootAndSettle();
    Fire(SocialConnectedSignal{"FacebookId", "unknown"});
    RunFrames(10);
    EXPECT_THAT(client->Windows, IsEmpty());

    // Still unsaved when the offer comes. By the time the window opens it must have been pushed,
    // which the single sync shows.
    Player().SetLevel(2);
    ReplaceProgressWindowParams& window = OfferAccount42();
    EXPECT_EQ(client->Syncs, 1);
    EXPECT_EQ(window.RemoteStock.At("coins"), 5);

    server.Script("syncer/replace-user-progress", Ok(R"({"uid":17,"hash":"#H","password":"secret-17"})"));
    window.OnSelectCurrent();
    RunFrames(10);
    // The player here is 17. Keeping this progress names 42 as the old user and 17 as the new one;
    // taking the other one turns them around.
    EXPECT_EQ(server.Calls.back().Body,
              R"({"externalIdType":"FacebookId","externalId":"fb","oldUserId":42,"newUserId":17})");
    EXPECT_THAT(client->WindowNames(), ElementsAre("ReplaceProgressWindow"));
}

TEST_F(SyncManagerTest, TakingTheOtherProgressEndsThisGame) {
    BootAndSettle();
    server.Script("syncer/replace-user-progress", Ok(R"({"uid":42,"hash":"#1","password":"p42"})"));
    OfferAccount42().OnSelectRemote();
    RunFrames(10);

    EXPECT_THAT(server.Calls.back().Body, HasSubstr(R"("oldUserId":17,"newUserId":42)"));
    EXPECT_EQ(Get<AuthService>().UserId(), 42);
    ExpectNoMorePushes();
    ExpectForcedExit();
}

TEST_F(SyncManagerTest, AChoiceThatComesTooLateIsOfferedAnewOrForgottenAlsoByAnEarlierServer) {
    for (const char* words : {R"({"isUntied":true})", R"({"error":"This is not your account"})"}) {
        Relaunch();
        BootAndSettle();
        OfferAccount42().OnSelectRemote();
        // One refusal for each of the two choices. The progress of 43 is scripted just once, so
        // the first refusal brings a new offer and the second brings none.
        server.Script("syncer/replace-user-progress", {403, {}, words}, 2);
        server.Script("syncer/progress", Ok(R"({"profile":{"UserId":43},"stock":{"Items":{}}})"));
        StepUntil([this] { return client->Windows.size() == 2; });
        EXPECT_EQ(client->LastWindow<ReplaceProgressWindowParams>().RemoteProfile.UserId, 43);

        client->LastWindow<ReplaceProgressWindowParams>().OnSelectRemote();
        RunFrames(10);
        EXPECT_EQ(server.Paths().back(), "syncer/progress");
        EXPECT_THAT(server.Paths(), testing::Not(testing::Contains("auth/login"))) << words;
    }

    // Nothing was given up here. Later on, another device does that.
    server.Usual.Set("auth/login", Ok(R"({"user":{"UserId":42,"password":"p42"},"accessToken":"t42"})"));
    Fire<ForceReauthenticationSignal>();
    RunFrames(10);
    EXPECT_EQ(client->LastWindow<ForceExitGameWindowParams>().Reason, ExitReason::TownGivenUp);
}

TEST_F(SyncManagerTest, AfterTheProfileIsDeletedNothingIsSent) {
    BootAndSettle();
    std::vector<bool> results;
    for (const char* reply : {R"({"Result":false})", R"({"Result":true})"}) {
        EXPECT_TRUE(socket.IsOpen);
        server.Script("syncer/delete", Ok(reply));
        Fire(DeleteProfileSignal{[&](bool isDeleted) { results.push_back(isDeleted); }});
        RunFrames(10);
    }

    ExpectNoMorePushes();
    // The service now answers with an empty text and sends no request, so the two deletions remain
    // the only paths.
    EXPECT_EQ(Await(Get<HttpService>().SendRequestForTextAsync({.Path = "call"})), "");
    EXPECT_THAT(results, ElementsAre(false, true));
    EXPECT_THAT(server.Paths(), ElementsAre("syncer/delete", "syncer/delete"));
    EXPECT_FALSE(socket.IsOpen);
}

TEST_F(SyncManagerTest, APullThatLacksWhatWasSavedBeforeNeverLeadsToAPush) {
    server.Script("syncer/pull", ScriptedServer::Ok(R"({"Private":{"stock":{"Items":{"coins":1}}}})"));
    BootAndSettle();
    // The first launch has pulled a stock of coins. These replies lack it or hold a stock without
    // items, and the later rounds show that a refused pull does not become the new measure.
    for (const char* state : {"{}", R"({"player":{"Level":7}})", R"({"player":null,"stock":{"Level":1}})"}) {
        Relaunch();
        server.Script("syncer/pull", ScriptedServer::Ok(Format(R"({{"Private":{0}}})", state)));
        client->Start();
        Step(400);
        Fire<OnApplicationQuitSignal>();

        EXPECT_THAT(client->WindowNames(), testing::ElementsAre("ForceExitGameWindow")) << state;
        EXPECT_THAT(server.Paths(), testing::Not(testing::Contains("syncer/push"))) << state;
        EXPECT_TRUE(server.ImmediateCalls.empty()) << state;
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
