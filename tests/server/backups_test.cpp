/*
 * Runs a server on a database file in the test's folder, backs its towns up with BackUpTowns and
 * brings them back with RestoreTowns. A player's level marks the state: Play pushes one, Level
 * pulls it, so a 5 can be told from a 6. A restore is refused while a server is at work, so tests
 * end it first, with api.reset() or CrashServer, and call Start before they ask for a level again.
 */
#include "server/backups.h"

#include "kit/base/records/json.h"
#include "server/api.h"
#include "support/kit_test.h"

namespace Ombrel::Server {
namespace {

using testing::HasSubstr;

class ServerBackups : public KitTest {
protected:
    ServerBackups() {
        Start();
        // The reply to the registration is the body of each later login, so a restored database
        // has to know this same account.
        account = ParseJson(api->Answer({"POST", "/user/register", "", R"({"deviceId":"phone"})"}).Body)->AsMap();
    }

    void Start() { api.emplace(ServerOptions{.DatabaseFile = towns, .Time = &clock}); }

    Reply LogIn(std::string game, bool isStart) {
        account.Set("game", game);
        account.Set("isStart", isStart);
        return api->Answer({"POST", "/auth/login", "", ToJson(account)});
    }
    std::string TokenOfNewGame() { return ParseJson(LogIn("new", true).Body).value()["accessToken"].AsText(); }

    void Play(int level) {
        // Doubled braces are escapes for Format: level 5 gives {"player":{"Level":5}}.
        const std::string state = Format(R"({{"player":{{"Level":{0}}}}})", level);
        EXPECT_EQ(api->Answer({"POST", "/syncer/push", TokenOfNewGame(), state}).Status, 200);
    }
    int Level() {
        const Value state = ParseJson(api->Answer({"POST", "/syncer/pull", TokenOfNewGame(), "{}"}).Body).value();
        return static_cast<int>(state["Private"]["player"]["Level"].AsInteger());
    }

    /// Its files stay as they lie there: the latest changes are not in the database itself.
    void CrashServer() {
        // Both files are read while the server still runs, since SQLite empties the -wal file into
        // the database and deletes it when the last connection closes. Writing them back undoes
        // that.
        const std::string wal = files.Read(towns.string() + "-wal").value();
        const std::string database = files.Read(towns).value();
        api.reset();
        ASSERT_TRUE(files.Write(towns, database) && files.Write(towns.string() + "-wal", wal));
    }

    const Path towns = folder / "towns.db", copy = folder / "copy.db";
    std::optional<Api> api;
    Value::Map account;
};

TEST_F(ServerBackups, BringTheTownsBackAndKeepThoseThatWereThere) {
    Play(5);
    ASSERT_TRUE(BackUpTowns(towns, copy));
    Play(6);
    EXPECT_THAT(RestoreTowns(towns, copy).error(), HasSubstr("A server is at work on " + towns.string()));
    CrashServer();

    // The result is the path where the replaced towns, at level 6, were kept; restoring from it
    // below must give the 6 back.
    const Result<Path> later = RestoreTowns(towns, copy);
    ASSERT_TRUE(later) << later.error();
    Start();
    // Must come before Level(), which logs in with isStart true and so opens a game of its own.
    EXPECT_EQ(LogIn("new", false).Status, 409) << "a game that was open goes on with what it remembers";
    EXPECT_EQ(Level(), 5);

    api.reset();
    ASSERT_TRUE(RestoreTowns(towns, *later));
    Start();
    EXPECT_EQ(Level(), 6);
}

// Many copy just the one file, or find only that after a crash.
TEST_F(ServerBackups, AreNotMissedForTownsThatHaveStoodForMinutes) {
    api->TimePassed.Fire();
    Play(5);
    clock.Skip(std::chrono::minutes(5));
    api->TimePassed.Fire();
    // Copies the main file alone, so level 5 is found later only if it had already moved there
    // from the -wal file.
    ASSERT_TRUE(files.Write(copy, files.Read(towns).value()));
    api.reset();

    ASSERT_TRUE(RestoreTowns(towns, copy));
    Start();
    EXPECT_EQ(Level(), 5);
}

TEST_F(ServerBackups, NeverLieBesideWhatIsLeftOfOtherTowns) {
    Play(5);
    ASSERT_TRUE(BackUpTowns(towns, copy));
    CrashServer();
    ASSERT_TRUE(files.Remove(towns));

    const auto isLeftAt = [this](const Path& file) { return files.Read(file.string() + "-wal").has_value(); };
    ASSERT_TRUE(isLeftAt(towns) && RestoreTowns(towns, copy));
    const Result<Path> kept = RestoreTowns(towns, copy);
    EXPECT_TRUE(kept && !isLeftAt(*kept));

    // The other direction: a stray -wal file alone stops a backup, even with no copy.db there.
    ASSERT_TRUE(files.Remove(copy) && files.Write(copy.string() + "-wal", "left"));
    EXPECT_THAT(BackUpTowns(towns, copy).error(), HasSubstr("copy.db-wal is there already"));
}

TEST_F(ServerBackups, LeaveEverythingAsItWasWhereACopyIsOfNoUse) {
    Play(5);
    ASSERT_TRUE(BackUpTowns(towns, copy));
    EXPECT_THAT(BackUpTowns(towns, copy).error(), HasSubstr("there already"));
    api.reset();

    const std::string whole = files.Read(copy).value();
    std::string damaged = whole;
    // The first and last 5000 bytes stay, so the SQLite header is intact and the damage lies
    // further in. The file must have at least 10000 bytes.
    std::fill(damaged.begin() + 5000, damaged.end() - 5000, 'x');
    Database(folder / "other.db").Query("CREATE TABLE songs (title TEXT)");
    // An empty reason matches any error text, leaving the check to EXPECT_FALSE. SQLite takes an
    // empty file for an empty database, hence "holds no towns".
    const std::pair<std::string, std::string> cases[] = {
        {"", "holds no towns"},
        {"towns", "not a database"},
        {whole.substr(0, whole.size() / 2), ""},
        {damaged, ""},
        {files.Read(folder / "other.db").value(), "holds no towns"},
    };
    const auto count = [this] { return files.List(folder.Root()).size(); };
    // Counted once copy.db and other.db exist, so a higher number means a failed restore left a
    // file behind.
    const std::size_t before = count();
    for (const auto& [bytes, reason] : cases) {
        ASSERT_TRUE(files.Write(copy, bytes));
        const Result<Path> restored = RestoreTowns(towns, copy);
        EXPECT_THAT(restored ? "restored" : restored.error(), HasSubstr(reason));
        EXPECT_FALSE(restored);
        EXPECT_EQ(count(), before);
    }
    EXPECT_FALSE(RestoreTowns(towns, folder / "absent.db"));
    Start();
    EXPECT_EQ(Level(), 5);
}

}  // namespace
}  // namespace Ombrel::Server
