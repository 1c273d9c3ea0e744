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

using AuthServiceTest = ScriptedClientTest;

TEST_F(AuthServiceTest, ADeviceRegistersUntilTheGameHasStartedOnce) {
    client->Start();
    StepUntil([this] { return Get<AuthService>().IsAuthorized(); });
    const std::string registration = server.Calls[0].Body;

    Relaunch();
    Boot();
    EXPECT_EQ(server.Calls[0].Body, registration);
    EXPECT_THAT(registration, testing::MatchesRegex(R"(\{"deviceId":"[-0-9a-f]{36}"\})"));

    Relaunch();
    Boot();
    EXPECT_EQ(server.Calls[0].Body, R"({"UserId":17,"password":"secret-17"})");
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

    EXPECT_THAT(ids, ElementsAre(42, 42));
    EXPECT_THAT(updates, ElementsAre(AuthUpdateType::Replaced, AuthUpdateType::LoggedIn));
    EXPECT_EQ(server.Calls[1].Body, R"({"UserId":42,"password":"p42"})");
    EXPECT_EQ(server.Calls[3].Body, R"({"time":0})");
    EXPECT_TRUE(client->Windows.empty());
}

TEST_F(AuthServiceTest, UselessRepliesStopTheStartWithoutSpoilingOrShowingTheAccount) {
    Boot();
    for (const char* reply :
         {"{}", R"({"user":{"UserId":42},"accessToken":"t"})", R"({"user":{"password":"secret-17)"}) {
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

TEST_F(AuthServiceTest, APasswordWithoutItsKeyCountsAsNoAccount) {
    Boot();
    Relaunch();
    ASSERT_TRUE(files.Remove(folder / "account.key"));

    EXPECT_TRUE(Get<AuthModel>().IsNewUser());
    EXPECT_THAT(log.Errors(), HasSubstr("account 17"));
}

TEST_F(AuthServiceTest, AfterALogoutRequestsGoOutWithoutAToken) {
    BootAndSettle();
    Await(Get<AuthService>().LogoutAsync());
    Await(Get<HttpService>().SendRequestForTextAsync({.Path = "call"}));

    EXPECT_EQ(server.Calls[0].Body, R"({"Token":"token"})");
    EXPECT_FALSE(server.Calls[1].Headers.Contains("Authorization"));
    EXPECT_FALSE(Get<AuthService>().IsAuthorized());
}

}  // namespace
}  // namespace Ombrel::Tuppet
