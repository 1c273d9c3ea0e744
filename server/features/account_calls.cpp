// Registering, logging in, and choosing between two towns.
#include "kit/base/json.h"
#include "server/neighbours.h"
#include "server/server_feature.h"

namespace Ombrel::Server {
namespace {

constexpr std::array SocialIdKeys{"FacebookId", "GoogleId", "AppleId", "GameCenterId"};

Reply Register(Api& api, const Call& call) {
    return {200, ToJson(api.AllAccounts().Register(call.Member<std::string>("deviceId")))};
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

Reply Progress(Api& api, const Call& call) {
    // Without trust the player could not take the progress over, so it is not offered.
    if (!api.Options().TrustsSocialIds) return JsonReply({});
    for (const char* key : SocialIdKeys) {
        const auto socialId = call.Member<std::string>(key);
        const std::optional<int> other =
            socialId.empty() ? std::nullopt : api.States().FindOther(call.Caller, key, socialId);
        if (!other) continue;
        return JsonReply({{"profile", ProfileOf(api.States(), *other)},
                          {"stock", Value::Map{{"Items", api.States().Model(*other, "stock")["Items"]}}}});
    }
    return JsonReply({});
}

Reply ReplaceProgress(Api& api, const Call& call) {
    const int oldUserId = call.Member<int>("oldUserId");
    const int newUserId = call.Member<int>("newUserId");
    const auto socialId = call.Member<std::string>("externalId");
    const auto type = call.Member<std::string>("externalIdType");
    const auto* key =
        std::ranges::find_if(SocialIdKeys, [&](const char* known) { return EqualsIgnoringCase(known, type); });
    if (key == SocialIdKeys.end() || socialId.empty() || oldUserId == newUserId)
        return Refusal(400, "Nothing to replace");

    // The caller is one of the two; the other holds the social id, or gave it up in this very call a moment ago.
    const int other = call.Caller == oldUserId ? newUserId : oldUserId;
    const bool isCallersOwn = call.Caller == oldUserId || call.Caller == newUserId;
    const bool isLinked = api.States().Model(other, "player")[*key] == Value(socialId) ||
                          api.AllAccounts().IsReplacedBy(other, call.Caller);
    if (!api.Options().TrustsSocialIds || !isCallersOwn || !isLinked) return Refusal(403, "This is not your account");

    api.States().Merge(oldUserId, "player", {{*key, nullptr}});
    api.States().Merge(newUserId, "player", {{*key, socialId}});
    const Credentials kept = api.AllAccounts().Replace(oldUserId, newUserId);
    return JsonReply({{"uid", kept.UserId}, {"hash", kept.Hash}, {"password", kept.Password}});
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
        api.On("POST", "/syncer/progress", Progress);
        api.On("PATCH", "/syncer/replace-user-progress", ReplaceProgress);
        api.On("DELETE", "/syncer/delete", Delete, Access::PlayerEvenIfDeleted);
    }
};
REGISTER_TYPE(ServerFeature, AccountCalls, "accounts")

}  // namespace
}  // namespace Ombrel::Server
