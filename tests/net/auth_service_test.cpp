/*
 * Runs whole client launches against a scripted server and checks which account the client logs in
 * with and what it stores. Many tests Boot once to get account 17 and then Relaunch over the same
 * files. Listeners and scripted replies are set up before the start, since they must be in place
 * when the login goes out. Results are read from server.Calls, which begins anew with a launch.
 */
#include "net/engine/auth/auth_service.h"

#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "net/engine/auth/auth_model.h"
#include "net/engine/http/http_service.h"
#include "net/scripted_server.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

using AuthServiceTest = ScriptedClientTest;

TEST_F(AuthServiceTest, ADeviceRegistersUntilTheGameHasStartedOnce) {
    client->Start();
    StepUntil([this] { return Get<AuthService>().IsAuthorized(); });
    // This launch is cut off once it is authorized, before the start is complete, so the next one
    // must register again with the same device id. The body is copied because the list of calls
    // does not outlive the launch.
    const std::string registration = server.Calls[0].Body;

    Relaunch();
    Boot();
    EXPECT_EQ(server.Calls[0].Body, registration);
    EXPECT_THAT(registration, testing::MatchesRegex(R"(\{"deviceId":"[-0-9a-f]{36}"\})"));

    Relaunch();
    Boot();
    EXPECT_THAT(server.Calls[0].Body, StartsWith(R"({"UserId":17,"password":"secret-17")"));
    EXPECT_EQ(Get<AuthModel>().Credentials()->Hash, "#H");
}

TEST_F(AuthServiceTest, AnAccountThatWasReplacedBeforeThePullIsSimplyPlayed) {
    BootAndSettle();
    Relaunch();
    const auto& ids = Heard(&PlayerAuthUpdateSignal::Id);
    const auto& updates = Heard(&PlayerAuthUpdateSignal::AuthUpdate);
    server.Usual.Set("auth/login",
                     ScriptedServer::Ok(R"({"user":{"userid":42,"password":"p42","hash":"#1"},"accessToken":"t"})"));

    Boot();

    // The login as 17 is answered with 42, which counts as Replaced; the client then logs in as 42
    // and is confirmed, hence two signals with one id.
    EXPECT_THAT(ids, ElementsAre(42, 42));
    EXPECT_THAT(updates, ElementsAre(AuthUpdateType::Replaced, AuthUpdateType::LoggedIn));
    EXPECT_THAT(server.Calls[1].Body, StartsWith(R"({"UserId":42,"password":"p42")"));
    EXPECT_EQ(server.Calls[3].Body, R"({"time":0})");
    EXPECT_TRUE(client->Windows.empty());
}

TEST_F(AuthServiceTest, UselessRepliesStopTheStartWithoutSpoilingOrShowingTheAccount) {
    Boot();
    // An empty token, an account without a password, and a password of the wrong type. The last
    // could tempt an error message to quote the value, which the log check after the loop rules
    // out.
    for (const char* reply : {R"({"accessToken":""})", R"({"user":{"UserId":42},"accessToken":"t"})",
                              R"({"user":{"password":["secret-17"]},"accessToken":"t"})"}) {
        Relaunch();
        const auto& failures = Heard(&BootFailedSignal::Reason);
        server.Script("auth/login", ScriptedServer::Ok(reply));
        client->Start();
        StepUntil([&] { return !failures.empty(); });
        EXPECT_EQ(Get<AuthService>().UserId(), 17) << reply;
    }
    EXPECT_THAT(log.All(), Not(HasSubstr("secret")));

    Get<AuthService>().UpdateUserId(42, "p42", "");
    EXPECT_EQ(Get<AuthService>().UserId(), 17);
}

TEST_F(AuthServiceTest, NoSingleDamagedFileCostsTheAccount) {
    // Extra text, a file cut in half, digits changed at the same length (17 becomes 27), and, for
    // nullopt, no file at all.
    const std::function<std::optional<std::string>(std::string)> damages[] = {
        [](std::string text) { return text + "\n"; },
        [](std::string text) { return text.substr(0, text.size() / 2); },
        [](std::string text) { return ReplaceAll(ReplaceAll(text, "1", "2"), "4", "5"); },
        [](std::string) { return std::nullopt; },
    };
    Boot();
    for (const char* name : {"account.key", "settings.json", "account.spare", "account.spare.key"}) {
        for (const auto& damage : damages) {
            client.reset();
            const std::optional<std::string> damaged = damage(files.Read(folder / name).value());
            ASSERT_TRUE(damaged ? files.Write(folder / name, *damaged) : files.Remove(folder / name));
            Relaunch();
            // This start must also mend the file: damage left behind would add up with that of the
            // next file, and two bad keys stop the start, as the next test shows.
            Boot();
            EXPECT_THAT(server.Calls[0].Body, StartsWith(R"({"UserId":17,"password":"secret-17")")) << name;
        }
    }
    log.Clear();
}

TEST_F(AuthServiceTest, AnAccountThatCannotBeReadStopsTheStartAndIsNotOverwritten) {
    Boot();
    client.reset();
    for (const char* name : {"account.key", "account.spare.key"}) ASSERT_TRUE(files.Write(folder / name, "damaged"));
    const auto stored = [this] {
        return std::pair(files.Read(folder / "settings.json"), files.Read(folder / "account.spare"));
    };
    const auto before = stored();

    Relaunch();
    const auto& errors = Heard(&BootFailedSignal::FirstError);
    client->Start();
    StepUntil([&] { return !errors.empty(); });

    EXPECT_THAT(errors[0], AllOf(HasSubstr("account.key"), HasSubstr("begin a new town")));
    // Not even a registration may go out, as it would put a new account in the place of the
    // unreadable one.
    EXPECT_TRUE(server.Calls.empty());
    EXPECT_EQ(stored(), before);
}

TEST_F(AuthServiceTest, ALoginThatAlwaysNamesAnotherAccountFails) {
    // Forty replies, each with a new id, are more than the client may follow: it has to give up
    // within 7 calls.
    for (int id = 20; id < 60; ++id)
        server.Script("auth/login",
                      ScriptedServer::Ok(ToJson(
                          Value::Map{{"user", Value::Map{{"UserId", id}, {"password", "p"}}}, {"accessToken", "t"}})));
    const auto& errors = Heard(&BootFailedSignal::FirstError);
    client->Start();
    StepUntil([&] { return !errors.empty(); });
    EXPECT_LT(server.Calls.size(), 8u);
}

TEST_F(AuthServiceTest, AfterALogoutRequestsGoOutWithoutAToken) {
    BootAndSettle();
    Await(Get<AuthService>().LogoutAsync());
    Await(Get<HttpService>().SendRequestForTextAsync({.Path = "call"}));

    // The logout comes first in the list because BootAndSettle leaves no earlier calls there.
    EXPECT_EQ(server.Calls[0].Body, R"({"Token":"token"})");
    EXPECT_FALSE(server.Calls[1].Headers.Contains("Authorization"));
    EXPECT_FALSE(Get<AuthService>().IsAuthorized());
}

}  // namespace
}  // namespace Ombrel::Tuppet
