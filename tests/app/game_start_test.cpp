/*
 * Starts the whole game against local servers and checks what its player would find: the HUD,
 * windows and saved town after restarts, lost connections, changed addresses and damaged data.
 * Screens are read by path and the log by phrase, and RunUntil bridges the time until a state
 * appears. Starts within a test share one folder, which carries the data from one to the next.
 * Quit pushes before it ends while game.reset() does not, so the choice between them is part of
 * what is tested.
 */
#include "app/game_home.h"
#include "core/engine/debug_options.h"
#include "core/engine/main_config.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/device/device_info.h"
#include "kit/device/pictures/bitmap.h"
#include "kit/scene/templates/view_templates.h"
#include "net/engine/auth/auth_service.h"
#include "server/database.h"
#include "server/local_server.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/town/units_model.h"
#include "state/game/player_model.h"
#include "support/game_test.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Tuppet {
namespace {

using Server::Fault;
using Server::LocalServer;
using testing::ContainsRegex;
using testing::HasSubstr;
using testing::Not;

class GameStart : public GameTest {
protected:
    // Five texts in one line, so a single comparison covers the whole display.
    std::string Hud() {
        return Format("{0}, level {1}, {2} xp, {3} coins, {4} bucks", TextOf("Hud/TownName"), TextOf("Hud/Level"),
                      TextOf("Hud/LevelBar/Amount"), TextOf("Hud/Coins"), TextOf("Hud/Bucks"));
    }

    /// All of `./play --shot`; gives the reason when it fails.
    std::string TakeShot() {
        // Opens an application of its own beside `game`, which is why it can also be called while
        // a game is running.
        options.Shot = folder / "town.png";
        const auto application = Application::Open(options);
        // Set between Open, which creates the container, and Run, which would begin the lessons.
        if (application) (*application)->GetContainer().Get<DebugOptions>().SkipsTutorials = true;
        // A failed Open is turned into the same kind of outcome as a failed Run, so the tests
        // compare one text for both.
        const Result<> outcome = application ? (*application)->Run() : Failure(application.error());
        return outcome ? "" : outcome.error();
    }

    // Its own database file makes it a server that does not know the player. The file name is
    // fixed, so a test that needs two strangers names another file for the second. The caller owns
    // the server and has to keep it while the game uses it.
    std::unique_ptr<LocalServer> StartOtherServer() {
        return LocalServer::Start({.DatabaseFile = folder / "other.sqlite"}).value();
    }
};

TEST_F(GameStart, RegistersLogsInPullsShowsTheTownAndPushes) {
    ASSERT_EQ(TakeShot(), "");

    // One pattern for all four steps, so their order is checked as well.
    EXPECT_THAT(log.All(), ContainsRegex("register 200.*login 200.*pull 200.*push 200"));
    const Bitmap shot = Bitmap::Load(options.Shot).value();
    const Pixel townHallRoof = shot.At(670, 170), warehouseButton = shot.At(1075, 640);
    // Only the distance between two channels is compared, so a slightly different shade still
    // passes.
    EXPECT_GT(townHallRoof.B, townHallRoof.R + 50);
    EXPECT_GT(warehouseButton.R, warehouseButton.B + 100);
}

TEST_F(GameStart, TheHudFollowsThePlayerWhoIsTheSameAtTheNextStart) {
    StartGame();
    EXPECT_EQ(Hud(), "Tuppet, level 1, 0/9 xp, 150 coins, 10 bucks");
    const int userId = Get<AuthService>().UserId();

    Get<IStockModel>().AddItems({{"xp", 10}, {"coins", 1000}}, "Test");
    Get<IStockModel>().TakeItem("bucks", 10, "Test");
    Get<PlayerModel>().SetLevel(2);
    Get<PlayerModel>().SetPlayerName("Ann");
    // The sums are 150 + 1000 coins, with a space between the thousands, and 10 - 10 bucks. The xp
    // asked for rises from 9 to 25 with the level.
    const std::string changed = "Ann, level 2, 10/25 xp, 1 150 coins, 0 bucks";
    RunFrames(31);
    EXPECT_EQ(Hud(), changed);
    // 10 of 25 xp fill 0.4 of the bar.
    EXPECT_EQ(Named("Hud/Experience").Get<ProgressBar>()->Share(), 0.4f);
    // Added after the HUD was read, to show below that units are kept too and not only the
    // amounts.
    Get<UnitsModel>().Add(Get<UnitsModel>().Create("field", 1));

    StartGame();
    EXPECT_EQ(Hud(), changed);
    EXPECT_EQ(Get<AuthService>().UserId(), userId);
    EXPECT_FALSE(Get<UnitsModel>().IsEmpty());
}

TEST_F(GameStart, AFirstRunThatNeverPushedLeavesANewPlayer) {
    StartGame();
    const std::string fresh = Hud();
    game.reset();
    // Secures the premise: after a push the server would hold a town, and the next start would
    // test something else.
    ASSERT_THAT(log.All(), Not(HasSubstr("push 200")));

    StartGame();
    EXPECT_EQ(Hud(), fresh);
}

TEST_F(GameStart, GoesOnWhenTheServerIsBack) {
    StartGame();
    // The server belongs to the running game, so this reference must not be used after
    // game.reset().
    LocalServer& server = *Get<GameHome>().OwnServer();
    // With the server cut off, the push of the coins fails, and that brings up the window.
    server.SetFaults({Fault::CutOff});
    Get<IStockModel>().AddItem("coins", 5, "Test");
    RunUntil([this] { return IsOpen(NoConnectionWindowParams::WindowName); });

    server.SetFaults({});
    // The window's closing alone would not show that the waiting change has reached the server.
    RunUntil([this] { return !IsOpen(NoConnectionWindowParams::WindowName) && log.All().contains("push 200"); });
    log.Clear();
    RunFrames(20);
    // Shows that the HUD takes taps again once the window is gone.
    Tap("Hud/Settings");
    EXPECT_TRUE(IsOpen("OptionsWindow"));

    // Without the push on quitting.
    game.reset();
    StartGame();
    // The 150 of a new player and the 5 added while the server was cut off.
    EXPECT_EQ(TextOf("Hud/Coins"), "155");
}

TEST_F(GameStart, EndsInTheForcedExitWindowWithoutItsMainScene) {
    game = Application::Open(options).value();
    // A lone brace cannot be read as a template. It is defined after Open, which makes the
    // container, and before the town is loaded.
    Get<ViewTemplates>().Define("Scenes/Main", "{");
    ASSERT_TRUE(game->Start());

    const Result<> outcome = game->RunToTown();
    EXPECT_THAT(outcome ? "" : outcome.error(), HasSubstr("The main scene cannot be loaded"));
    RunUntil([this] { return IsOpen("ForceExitGameWindow"); });
    log.Clear();
}

// Taken for an empty one, it would replace the real one with the next push.
TEST_F(GameStart, DoesNotAcceptAWarehouseWithoutItsItems) {
    StartGame();
    // Read before Quit, since Get needs the running game.
    const Path towns = Get<DeviceInfo>().DataFolder.parent_path() / "server/towns.sqlite";
    Quit();
    // Only Items becomes null, so the model is still readable JSON that lacks a part. The game has
    // quit by now, so its server no longer works on this file.
    Server::Database(towns).Query("UPDATE models SET json = json_set(json, '$.Items', null) WHERE name = 'stock'");
    EXPECT_NE(TakeShot(), "");
    EXPECT_THAT(log.Errors(), HasSubstr("lacks \"stock\""));
    log.Clear();
}

TEST_F(GameStart, RefusesASecondRunOnTheSameFolder) {
    StartGame();
    // The first game still holds the folder when the second application is opened on it. The same
    // call succeeds after Quit, so the refusal ends with the run that caused it.
    EXPECT_THAT(TakeShot(), HasSubstr("already running"));

    Quit();
    EXPECT_EQ(TakeShot(), "");
}

TEST_F(GameStart, KeepsAPlayerForEachServerAndTakesThePublishersSettings) {
    StartGame();
    Get<PlayerModel>().SetPlayerName("Ann");

    const auto other = StartOtherServer();
    options.SettingsFile = folder / "publisher.json";
    ASSERT_TRUE(Files().Write(options.SettingsFile,
                              R"({"FilePassPhrase": "0123456789", "BackendUrl": ")" + other->Url() + R"("})"));
    StartGame();
    EXPECT_EQ(TextOf("Hud/TownName"), "Tuppet");
    EXPECT_EQ(Get<IMainConfig>().FilePassPhrase(), "0123456789");
    // Host and port are part of the folder's name, which keeps the players of different servers
    // apart.
    EXPECT_EQ(Get<DeviceInfo>().DataFolder.filename(), Format("player@127.0.0.1:{0}", other->Port()));

    options.SettingsFile.clear();
    StartGame();
    // Without the settings file the game returns to its own server, where the first town has
    // stayed as it was.
    EXPECT_EQ(TextOf("Hud/TownName"), "Ann");
}

TEST_F(GameStart, AnotherServerGetsNoPasswordUnaskedAndSaysThatItDoesNotKnowTheTown) {
    const auto village = StartOtherServer();
    options.Server = village->Url();
    StartGame();

    const auto stranger = LocalServer::Start({.DatabaseFile = folder / "stranger.sqlite"}).value();
    options.Server = stranger->Url();
    Quit();
    // A shot has nobody to answer a window, so the question becomes its error.
    EXPECT_THAT(TakeShot(), HasSubstr("has to answer a question first"));
    log.Clear();
    StartGame();
    // The question names the address the town came from, not the one in the options.
    EXPECT_THAT(TextOf("MessageWindow/Message"), HasSubstr(Format("127.0.0.1:{0}.", village->Port())));
    // No POST before the answer means that no login, and so no password, has gone to the stranger.
    EXPECT_THAT(log.All(), Not(HasSubstr("server: POST")));

    // Both messages use the same window, so the wait below can tell them apart only by the text.
    const std::string question = TextOf("MessageWindow/Message");
    Tap("MessageWindow/Green");
    RunUntil([&] { return IsOpen("MessageWindow") && TextOf("MessageWindow/Message") != question; });
    Settle();
    EXPECT_THAT(log.All(), HasSubstr("server: POST /auth/login 401"));
    // The first Green tried the known login and got 401; this one begins a new town, hence the
    // registration.
    Tap("MessageWindow/Green");
    RunUntil([this] { return !IsOpen("MessageWindow") && log.All().contains("register 200"); });
    Quit();
}

TEST_F(GameStart, ATownThatHasMovedIsFoundAmongOthersAndNoLongerNeedsTheFolderOfItsOldAddress) {
    const auto village = StartOtherServer();
    const auto stranger = LocalServer::Start({.DatabaseFile = folder / "stranger.sqlite"}).value();
    options.Server = village->Url();
    StartGame();
    Get<PlayerModel>().SetPlayerName("Ann");
    // Kept now, because DeviceInfo names a different folder once the game runs on another server.
    const Path oldFolder = Get<DeviceInfo>().DataFolder;
    options.Server = stranger->Url();
    StartGame();
    log.Clear();
    // Red begins a town on the stranger, so that two earlier addresses are there to be asked about
    // below.
    Tap("MessageWindow/Red");
    RunUntil([this] { return log.All().contains("push 200"); });

    // Reaches the same server under another name, which to the game is a new address and so stands
    // for a move.
    options.Server = Format("http://localhost:{0}/", village->Port());
    StartGame();
    // The questions come in this order, the town played last first. The stranger's does not belong
    // to this server, so the village's is asked about next.
    for (const auto& server : {stranger.get(), village.get()}) {
        const std::string address = Format("127.0.0.1:{0}.", server->Port());
        RunUntil([&] { return IsOpen("MessageWindow") && TextOf("MessageWindow/Message").contains(address); });
        Settle();
        Tap("MessageWindow/Green");
    }
    // The recognised town is not opened in this run, which ends in this window; the next start
    // finds it without a question.
    RunUntil([this] { return IsOpen("ForceExitGameWindow"); });
    StartGame();
    EXPECT_EQ(TextOf("Hud/TownName"), "Ann");

    // As its player is told to do once another server answers there.
    Quit();
    // That the town still opens afterwards shows that nothing it needs is left in the old folder.
    std::filesystem::remove_all(oldFolder);
    StartGame();
    EXPECT_EQ(TextOf("Hud/TownName"), "Ann");
    Quit();
}

TEST_F(GameStart, ABalanceThatThisVersionCannotReadLeadsToTheUpdateIfThereIsOne) {
    const Path served = folder / "served/gamedata";
    for (const char* file : {"metadata.json", "gifts.json", "locale/metadata.json"})
        ASSERT_TRUE(Files().Write(served / file, "{}"));
    // A text in the place of the crops makes the balance unreadable, although the file itself is
    // valid JSON.
    ASSERT_TRUE(Files().Write(served / "game.json", R"({"crops": "of a kind that came later"})"));
    // Only the version in the store differs between the rounds, so it alone decides between the
    // window that ends the game and the one that offers an update.
    for (const auto [inStore, window] : {std::pair{"1.0.0", "ForceExitGameWindow"}, {"1.0.1", "UpdateGameWindow"}}) {
        ASSERT_TRUE(
            Files().Write(served / "remote_config.json", Format(R"({{"market_app_version": "{0}"}})", inStore)));
        // Made anew in each round, because the file it serves has changed, and kept until Quit at
        // the end of the round.
        const auto server = LocalServer::Start({.DatabaseFile = folder / "new.sqlite", .Content = folder / "served"});
        options.Server = (*server)->Url();
        // Opened by hand, as this start ends in a window and not in the town.
        game = Application::Open(options).value();
        ASSERT_TRUE(game->Start());
        RunUntil([&] { return IsOpen(window); });
        Quit();
    }
    log.Clear();
}

TEST_F(GameStart, AShotSaysWhyThereIsNoTown) {
    // The second has a host and a port but lacks the scheme, and is refused with the same words as
    // the first.
    for (const char* address : {"../elsewhere", "127.0.0.1:8080"}) {
        options.Server = address;
        EXPECT_THAT(TakeShot(), HasSubstr("no server's address. Write it as http://HOST:PORT/"));
    }

    const auto other = StartOtherServer();
    options.Server = other->Url();
    for (const auto [fault, reason] : {std::pair{Fault::Maintenance, "maintenance"}, {Fault::CutOff, "not answer"}}) {
        other->SetFaults({fault});
        EXPECT_THAT(TakeShot(), HasSubstr(reason));
    }
    // None of the four failed runs may leave a picture behind that could be taken for a good one.
    EXPECT_FALSE(Files().Exists(options.Shot));
    log.Clear();
}

}  // namespace
}  // namespace Ombrel::Tuppet
