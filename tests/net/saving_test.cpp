// The whole road from the models to the real server's database and back.

#include <iostream>

#include "balance/game/items/items_public_model.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/base/child_process.h"
#include "kit/base/random.h"
#include "kit/base/tasks/thread_pool.h"
#include "net/engine/auth/auth_model.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/http/friends_responses.h"
#include "net/engine/http/http_service.h"
#include "net/engine/socket/socket_service.h"
#include "net/engine/sync/i_sync_service.h"
#include "server/local_server.h"
#include "state/engine/runtime_model_provider.h"
#include "state/engine/stock/stock_model.h"
#include "state/engine/town/units_model.h"
#include "state/game/player_model.h"
#include "support/headless_client.h"
#include "support/kit_test.h"
#include "support/real_time.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Tuppet {
namespace {

using Server::Fault;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

/// Plays in moves. Each changes three models, so the saved state shows a move that was lost, torn or made twice.
class Farmer {
public:
    // Holds references into the client's models, so it must be made after the start-up and not be
    // used after the next launch. The location is chosen before the units are asked for data, and
    // only a location without data is initialized, which keeps the units of an earlier run.
    explicit Farmer(HeadlessClient& client)
        : _player(*client.Get<RuntimeModelProvider>().Get<PlayerModel>()),
          _stock(*client.Get<RuntimeModelProvider>().Get<StockModel>()),
          _units(*client.Get<RuntimeModelProvider>().Get<UnitsModel>()) {
        _units.LocationId = HomeLocationId;
        if (!_units.HasData()) _units.InitializeAsEmpty();
    }

    void Move() {
        _player.SetLevel(_player.Level() + 1);
        _stock.AddItem("wheat", 1, "test");
        _units.Add(_units.Create("field", 0));
    }

    /// -1 when the models disagree.
    int Moves() const {
        // A new player starts at level 1, so level 3 means two moves and needs exactly two wheat
        // and two units.
        const int moves = _player.Level() - 1;
        return _stock.Count("wheat") == moves && std::ssize(_units.GetAllUnits()) == moves ? moves : -1;
    }

private:
    PlayerModel& _player;
    StockModel& _stock;
    UnitsModel& _units;
};

class SavingTest : public KitTest {
protected:
    SavingTest() {
        // Empty content files are enough for the tests that only look at the player's state, and
        // keep their start-up short.
        for (const char* file : {"metadata.json", "game.json", "gifts.json", "locale/metadata.json"})
            EXPECT_TRUE(files.Write(folder / "bare/gamedata" / file, "{}"));
        StartServer("server.db", folder / "bare");
    }

    // A new database name gives a server without accounts. The address is read again at each
    // launch, so a replaced server is found by the next client.
    void StartServer(const std::string& database, const Path& content) {
        server = Server::LocalServer::Start({.DatabaseFile = folder / database, .Content = content}).value();
    }

    /// Ends the run before as a crash would, without a last push.
    void Launch() {
        client.reset();
        client.emplace(folder / "player", server->Url());
        client->Start();
    }

    void Boot() {
        Launch();
        RunAndPressRetry([this] { return client->HasStarted(); });
    }

    /// Frames are a tenth of a second long, so that the pauses before retries pass quickly.
    bool RunAndPressRetry(FunctionRef<bool()> condition) {
        return RunUntil(
            [&] {
                // Taking the whole list out first means that each window is pressed once, and that
                // a window opened by the press waits for the next frame. The cast to a reference
                // throws if another kind of window opens, so an unexpected one fails the test.
                for (const OpenWindowSignal& window : std::exchange(client->Windows, {}))
                    dynamic_cast<NoConnectionWindowParams&>(*window.CustomParams).OnRetry();
                return condition();
            },
            0.1);
    }

    // Saved means that the models hold no difference left to push, so it also turns false again
    // with the next move.
    bool IsSaved() { return client->Get<RuntimeModelProvider>().GetChangedDataToPush().IsEmpty(); }

    // Reads the state back through a new client, which is the proof that it reached the server.
    // The faults are lifted first, so that only the saving before is judged. A torn state gives -1
    // and matches no expected count.
    int MovesAtTheNextStart() {
        server->SetFaults({});
        Boot();
        return Farmer(*client).Moves();
    }

    // Declared before the client and therefore destroyed after it, so the server still answers
    // while the client shuts down.
    std::unique_ptr<Server::LocalServer> server;
    std::optional<HeadlessClient> client;
};

TEST_F(SavingTest, TheSecondStartShowsTheSamePlayerAndNoFileOrLogShowsASecret) {
    StartServer("real.db", ContentFolder());
    Boot();
    const int userId = client->Get<AuthService>().UserId();
    // Tokens change with each login, so the list grows after every phase of the test. The password
    // stays the same.
    std::vector secrets{client->Get<AuthModel>().Credentials()->Password, client->Get<HttpService>().AuthToken()};
    EXPECT_EQ(client->PulledLanguages.size(), 7u);
    EXPECT_FALSE(client->Get<ItemsPublicModel>().Content().empty());
    Farmer(*client).Move();
    client->Signals.Fire<OnApplicationQuitSignal>();

    EXPECT_EQ(MovesAtTheNextStart(), 1);
    EXPECT_EQ(client->Get<AuthService>().UserId(), userId);
    RunUntil([this] { return client->Get<SocketService>().Connected(); });
    secrets.push_back(client->Get<HttpService>().AuthToken());
    EXPECT_EQ(log.Errors(), "");

    // Failures write lines of their own.
    server->ForgetTokens();
    server->SetFaults({Fault::HalfAnswer, 2});
    Farmer(*client).Move();
    RunAndPressRetry([this] { return IsSaved(); });
    secrets.push_back(client->Get<HttpService>().AuthToken());
    client.reset();
    // Background work may still be writing files after the client is gone, so the search waits for
    // it.
    loop.Pool().WaitUntilIdle();

    // Shows that the password is stored at all. Without this, its absence in plain text would
    // prove nothing.
    ASSERT_THAT(files.Read(folder / "player/settings.json").value(), HasSubstr("Password"));
    for (const std::string& secret : secrets) {
        EXPECT_THAT(log.All(), Not(HasSubstr(secret)));
        for (const Path& file : files.List(folder.Root()))
            EXPECT_FALSE(files.Read(file).value().contains(secret)) << file;
    }
}

TEST_F(SavingTest, TheServerUnderstandsTheRarerCallsToo) {
    Boot();
    Farmer(*client).Move();
    RunAndPressRetry([this] { return IsSaved(); });
    auto& http = client->Get<HttpService>();
    auto& sync = client->Get<ISyncService>();
    const int userId = client->Get<AuthService>().UserId();

    // One move raises the level from 1 to 2, and it was saved before this pull.
    EXPECT_EQ(RunToEnd(sync.PullPrivateModelAsync("player")).At("Level"), Value(2));
    EXPECT_FALSE(RunToEnd(sync.FindProgressAsync({{"FacebookId", "fb"}})).Profile);
    const auto friends =
        RunToEnd(http.SendRequestAsync<FriendsHttpResponse>(PrivateHttpRequest("GET", "friends", "get")));
    EXPECT_EQ(friends.Friends.GiftsAmount, 5);
    // Comes last, because the calls above need the account.
    EXPECT_TRUE(RunToEnd(sync.DeleteProfile(userId)).Result);
}

// The name becomes the last part of the test's name, and the faults are handed to the server
// before the client starts.
struct FaultCase {
    std::string Name;
    Server::Faults Faults;
};

class SavingUnderFaultsTest : public SavingTest, public testing::WithParamInterface<FaultCase> {};

TEST_P(SavingUnderFaultsTest, TheGameGoesOnAndLosesAndDoublesNothing) {
    // Set before the boot, so the start-up has to get through the same faults.
    server->SetFaults(GetParam().Faults);
    Boot();
    Farmer farmer(*client);
    int moves = 0;
    RunAndPressRetry([&] {
        // Moves go on while pushes fail or are under way, so changes keep arriving between the
        // making of a push and its confirmation. That is where one could be lost or sent twice.
        if (loop.Frame() % 10 == 0) {
            farmer.Move();
            ++moves;
        }
        return client->Syncs > 5;
    });
    // The last moves may not have been pushed when the sixth sync ends the loop.
    RunAndPressRetry([this] { return IsSaved(); });

    EXPECT_EQ(log.Errors(), "");
    // An exact match is needed: a smaller number means a lost move, a larger one a doubled move.
    EXPECT_EQ(MovesAtTheNextStart(), moves);
}

INSTANTIATE_TEST_SUITE_P(, SavingUnderFaultsTest,
                         testing::Values(FaultCase{"Error", {Fault::Error, 2}},
                                         FaultCase{"HalfAnswer", {Fault::HalfAnswer, 3}},
                                         FaultCase{"NoAnswer", {Fault::NoAnswer, 2, 30ms}},
                                         FaultCase{"Slow", {Fault::Slow, 2, 400ms}}),
                         [](const auto& info) { return info.param.Name; });

TEST_F(SavingTest, AfterACutTheWindowShowsAndAllGoesOnByItself) {
    Boot();
    RunUntil([this] { return client->Get<SocketService>().Connected(); });
    Farmer farmer(*client);
    server->SetFaults({Fault::CutOff});
    farmer.Move();
    RunUntil([this] { return !client->Windows.empty(); }, 0.1);
    // Made during the outage, so it has to wait together with the first move, which has already
    // failed to get through.
    farmer.Move();

    // The server comes back without knowing the token, so the recovery includes a login. Nobody
    // presses retry here, in contrast to the other fault tests.
    server->ForgetTokens();
    server->SetFaults({});
    RunUntil([this] { return IsSaved() && client->Get<SocketService>().Connected(); }, 0.1);

    EXPECT_THAT(client->WindowNames(), ElementsAre("NoConnectionWindow"));
    EXPECT_EQ(MovesAtTheNextStart(), 2);
}

TEST_F(SavingTest, QuittingWithAPushOnItsWayLeavesTheNewestState) {
    Boot();
    Farmer farmer(*client);
    farmer.Move();
    server->SetFaults({Fault::NoAnswer, 1, 1min});
    // The log line marks the moment when the push with the first move has begun. The second move
    // is made after it and is missing from that push.
    RunUntil([this] { return log.All().contains("Pushing data..."); });
    farmer.Move();

    const auto start = std::chrono::steady_clock::now();
    client->Signals.Fire<OnApplicationQuitSignal>();
    client.reset();
    // The fault is given a full minute, so the client must not wait it out when quitting. The
    // measured time includes the client's destruction.
    EXPECT_LT(std::chrono::steady_clock::now() - start, 6s);
    EXPECT_EQ(MovesAtTheNextStart(), 2);
}

TEST_F(SavingTest, QuittingWithAnExpiredTokenStillSaves) {
    Boot();
    Farmer(*client).Move();
    // The push on quitting is refused at first, so the client has to log in again before it can
    // save, all within the handling of the quit.
    server->ForgetTokens();
    client->Signals.Fire<OnApplicationQuitSignal>();
    EXPECT_EQ(MovesAtTheNextStart(), 1);
}

TEST_F(SavingTest, AServerThatHasLostTheAccountIsAskedAgainAndTheAccountIsKept) {
    Boot();
    const std::string settings = files.Read(folder / "player/settings.json").value();
    client.reset();
    StartServer("wiped.db", folder / "bare");

    // Only launched, not booted: the start-up cannot finish without the account, and pressing
    // retry would go on without end.
    Launch();
    RunUntil([this] { return !client->Windows.empty(); }, 0.1);

    EXPECT_THAT(client->LastWindow<NoConnectionWindowParams>().ErrorMsg, HasSubstr("Status: 401"));
    EXPECT_EQ(client->LastWindow<NoConnectionWindowParams>().UnknownAccountFolder, folder / "player");
    // Unchanged settings show that no new account was registered over the old credentials, which
    // may still be valid once the right server is back.
    EXPECT_EQ(files.Read(folder / "player/settings.json").value(), settings);
}

/// The game that the next test starts and kills. It tells what it does, and its log, line by line.
[[noreturn]] void PlayUntilKilled(const Path& dataFolder, const std::string& serverUrl) {
    // Each line is written as one piece and flushed, so the parent has it even if the kill follows
    // at once.
    const auto tell = [](std::string_view line) { std::cout << std::string(line) + '\n' << std::flush; };
    int moves = 0;
    std::optional<int> movesOnTheWire;
    Log::PrintFrom(LogLevel::Error);
    const LogListener listener([&](LogLevel, std::string_view line) {
        // Remembers how many moves the push can contain. If it starts at 7 moves and two more
        // follow, its success reports 7, not 9.
        if (line == "Pushing data...") movesOnTheWire = moves;
        tell(line);
    });

    FrameLoop loop;
    HeadlessClient client(dataFolder, serverUrl);
    client.Start();
    RunUntil([&] { return client.HasStarted(); });
    Farmer farmer(client);
    moves = farmer.Moves();
    tell(Format("found={0}", moves));

    // A success without a push noted before makes the access to the empty value throw, which ends
    // the game and fails the round.
    const Subscription saved = client.Signals.On<PushDataSuccessSignal>(
        [&] { tell(Format("saved={0}", std::exchange(movesOnTheWire, std::nullopt).value())); });
    // Moves also fall into the time in which a push is on the wire; only a few, or a slow server would let the test
    // count all its lines before anything is saved.
    for (Random chance; true; std::this_thread::sleep_for(20us)) {
        // With a push on the wire that began at 7 moves, new ones stop at 10. Without one, the
        // second condition always holds.
        if (chance.Range(0, 40) == 0 && moves < movesOnTheWire.value_or(moves) + 3) {
            // Told before the move is made. In the other order, a kill in between could leave a
            // saved move that the parent never heard of, and its upper bound would be too low.
            tell(Format("made={0}", ++moves));
            farmer.Move();
        }
        loop.Step(0.001);
    }
}

/// Turns this program into that game, before any test runs, when the test below asks for it.
struct Victim : testing::Environment {
    void SetUp() override {
        // The game never returns, so the child process runs none of the tests.
        if (const char* folder = std::getenv("VICTIM_FOLDER")) PlayUntilKilled(folder, std::getenv("VICTIM_SERVER"));
    }
};
// Registered while globals are initialized, before the test run begins. The framework owns and
// deletes the object.
const testing::Environment* const victimRole = testing::AddGlobalTestEnvironment(new Victim);

TEST_F(SavingTest, KilledAtFiftyRandomMomentsTheNextStartHasAllThatWasPushedAndNothingTwice) {
    int saved = 0, made = 0, savesSeen = 0;
    // What was reported as saved must be there, and nothing beyond what was announced. A push that
    // was cut short by the kill may have arrived or not, so anything in between is right.
    const auto expectWithinBounds = [&](int found) {
        EXPECT_GE(found, saved);
        EXPECT_LE(found, made);
    };

    for (int round = 0; round < 50; ++round) {
        // The link is resolved here, because in the child it would at first point to the env
        // program instead of this one.
        ChildProcess victim({"env", "VICTIM_FOLDER=" + (folder / "player").string(), "VICTIM_SERVER=" + server->Url(),
                             std::filesystem::read_symlink("/proc/self/exe")});
        // About the first third of these lines belongs to the start-up.
        int linesLeft = random.Range(1, 150);
        std::string told;
        while (const std::optional<std::string> line = victim.ReadLine()) {
            told += *line + '\n';
            // Reading goes on after the kill until the output ends, because lines still in the
            // pipe may move the bounds. The counter passes zero once, so there is one kill per
            // round.
            if (--linesLeft == 0) {
                std::this_thread::sleep_for(random.Range(0, 3000) * 1us);
                victim.Kill();
            }
            // A line such as "found=12" splits into a word and a number. Log lines match none of
            // the words and are only kept for the failure message.
            const std::vector<std::string> words = Split(*line, '=');
            const int number = ParseInt(words.back()).value_or(0);
            if (words.front() == "found") {
                // Checks the state left by the round before, then starts both bounds from it. A
                // round killed before this line leaves the bounds as they were.
                expectWithinBounds(number);
                saved = made = number;
            } else if (words.front() == "saved") {
                saved = number;
                ++savesSeen;
            } else if (words.front() == "made") {
                made = number;
            }
        }
        // A counter above zero means the output ended before the kill.
        ASSERT_LE(linesLeft, 0) << "The game ended by itself in round " << round << ":\n" << told;
    }

    expectWithinBounds(MovesAtTheNextStart());
    // Makes sure that enough pushes were confirmed for the lower bound to have been tested.
    EXPECT_GT(savesSeen, 10);
}

}  // namespace
}  // namespace Ombrel::Tuppet
