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

Reply LogIn(Api& api, const Call& call) {
    const int userId = call.Member<int>("UserId");
    const std::optional<Credentials> user = api.AllAccounts().LogIn(userId, call.Member<std::string>("password"));
    if (!user) return Refusal(401, "Unknown account or wrong password");
    return JsonReply({{"user", ToValue(*user)},
                      {"accessToken", api.AllAccounts().IssueToken(user->UserId)},
                      {"replaced", user->UserId != userId}});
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
