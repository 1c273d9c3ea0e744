// Registering, logging in and out, and deleting an account.
#include "kit/base/log.h"
#include "kit/base/records/json.h"
#include "server/secrets.h"
#include "server/server_feature.h"

namespace Ombrel::Server {
namespace {

constexpr std::size_t LongestGameId = 64;

/// The run of the game that logs in.
struct Game {
    std::string Id;
    bool IsStart;
    /// Earlier clients draw no id. So they get one with their token, which they show whenever they log in again. Of the
    /// statuses they only know 408, which ends the game; they take any other for a bad connection.
    bool IsEarlier;
};

Game GameOf(const Call& call) {
    auto id = call.Member<std::string>("game");
    if (!id.empty()) return {std::move(id), call.Member<bool>("isStart"), false};
    const bool isStart = call.Token.empty();
    return {isStart ? NewSecret() : Accounts::GameOf(call.Token), isStart, true};
}

Reply LogIn(Api& api, const Call& call) {
    const Game game = GameOf(call);
    if (game.Id.size() > LongestGameId) return Refusal(400, "That is no id of a game");

    Accounts& accounts = api.AllAccounts();
    const int userId = call.Member<int>("UserId");
    const auto password = call.Member<std::string>("password");
    const std::optional<Credentials> user = accounts.LogIn(userId, password);
    if (!user && !game.IsEarlier && accounts.WasDeleted(password))
        return Refusal(410, "This account was deleted", "isDeleted");
    if (!user) return Refusal(401, "Unknown account or wrong password", "isUnknown");

    // A game that learns of another account begins with that one at its next start.
    const bool isReplaced = user->UserId != userId;
    if (!isReplaced) {
        const Accounts::Turn turn = accounts.TakeTurn(userId, game.Id, game.IsStart);
        if (turn == Accounts::Turn::Refused)
            return Refusal(game.IsEarlier ? 408 : 409, "This town is played on another device", "isTaken");
        if (turn == Accounts::Turn::TakenFromAnother) api.Events().Push(userId, "User/TownTaken", Value::Map());
    }
    return JsonReply({{"user", ToValue(*user)},
                      {"accessToken", accounts.IssueToken(user->UserId, game.Id)},
                      {"replaced", isReplaced}});
}

Reply LogOut(Api& api, const Call& call) {
    api.AllAccounts().RevokeToken(call.Token);
    return JsonReply({{"user", ToValue(Credentials{call.Caller})}, {"accessToken", ""}, {"replaced", false}});
}

Reply Delete(Api& api, const Call& call) {
    const bool isCallersOwn = call.Member<int>("UserId") == call.Caller;
    if (isCallersOwn) api.AllAccounts().Delete(call.Caller, call.Token);
    return JsonReply({{"Result", isCallersOwn}});
}

class AccountCalls : public ServerFeature {
    void Install(Api& api) override {
        api.On(
            "POST", "/user/register", [this](Api& server, const Call& call) { return Register(server, call); },
            Access::Anyone);
        api.On("POST", "/auth/login", LogIn, Access::Anyone);
        api.On("POST", "/auth/logout", LogOut);
        api.On("DELETE", "/syncer/delete", Delete, Access::PlayerEvenIfDeleted);
    }

    Reply Register(Api& api, const Call& call) {
        const std::optional<Credentials> user =
            api.AllAccounts().Register(call.Member<std::string>("deviceId"), call.Address, api.Now());
        // Who is refused tries again and again, so only the first is worth a line.
        if (!user && !std::exchange(_isFull, true))
            Log::Warning("server: {0} may make no more accounts today. --new-accounts allows {1}.", call.Address,
                         api.Options().Limits.NewAccounts);
        if (!user) return Refusal(429, "Too many new accounts for today", "isFullForToday");
        _isFull = false;
        return {200, ToJson(*user)};
    }

    bool _isFull = false;
};
REGISTER_TYPE(ServerFeature, AccountCalls, "accounts")

}  // namespace
}  // namespace Ombrel::Server
