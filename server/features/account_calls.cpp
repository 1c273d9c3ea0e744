// Registering, logging in and out, and deleting an account.
#include "kit/base/records/json.h"
#include "server/server_feature.h"

namespace Ombrel::Server {
namespace {

Reply Register(Api& api, const Call& call) {
    const std::optional<Credentials> user =
        api.AllAccounts().Register(call.Member<std::string>("deviceId"), call.Address, api.Now());
    return user ? Reply{200, ToJson(*user)} : Refusal(429, "Too many new accounts for today");
}

// Earlier clients name no game, and would take a 410 for a bad connection.
Reply LogIn(Api& api, const Call& call) {
    Accounts& accounts = api.AllAccounts();
    const int userId = call.Member<int>("UserId");
    const auto password = call.Member<std::string>("password");
    const std::optional<Credentials> user = accounts.LogIn(userId, password);
    const auto game = call.Member<std::string>("game");
    if (!user && !game.empty() && accounts.WasDeleted(password)) return Refusal(410, "This account was deleted");
    if (!user) return Refusal(401, "Unknown account or wrong password");

    // A game that learns of another account begins with that one at its next start.
    const bool isReplaced = user->UserId != userId;
    if (!isReplaced) {
        const Accounts::Turn turn = accounts.TakeTurn(userId, game, game.empty() || call.Member<bool>("isStart"));
        if (turn == Accounts::Turn::Refused) return Refusal(409, "This town is played on another device");
        if (turn == Accounts::Turn::TakenFromAnother) api.Events().Push(userId, "User/TownTaken", Value::Map());
    }
    return JsonReply(
        {{"user", ToValue(*user)}, {"accessToken", accounts.IssueToken(user->UserId, game)}, {"replaced", isReplaced}});
}

Reply LogOut(Api& api, const Call& call) {
    api.AllAccounts().RevokeToken(call.Token);
    return JsonReply({{"user", ToValue(Credentials{call.Caller})}, {"accessToken", ""}, {"replaced", false}});
}

Reply Delete(Api& api, const Call& call) {
    const bool isCallersOwn = call.Member<int>("UserId") == call.Caller;
    if (isCallersOwn) api.AllAccounts().Delete(call.Caller);
    return JsonReply({{"Result", isCallersOwn}});
}

class AccountCalls : public ServerFeature {
    void Install(Api& api) override {
        api.On("POST", "/user/register", Register, Access::Anyone);
        api.On("POST", "/auth/login", LogIn, Access::Anyone);
        api.On("POST", "/auth/logout", LogOut);
        api.On("DELETE", "/syncer/delete", Delete, Access::PlayerEvenIfDeleted);
    }
};
REGISTER_TYPE(ServerFeature, AccountCalls, "accounts")

}  // namespace
}  // namespace Ombrel::Server
