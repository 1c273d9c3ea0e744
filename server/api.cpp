#include "server/api.h"

#include "kit/base/clock.h"
#include "kit/base/json.h"
#include "kit/base/log.h"
#include "server/neighbours.h"
#include "server/static_files.h"

namespace Ombrel::Server {
namespace {

using Map = Value::Map;

constexpr std::array SocialIdKeys{"FacebookId", "GoogleId", "AppleId", "GameCenterId"};

Reply Json(const Map& members) { return {200, ToJson(members)}; }
Reply Refusal(int status, std::string_view reason) { return {status, ToJson(Map{{"error", reason}})}; }

/// A member of a request, found without regard to case; the type's default when it is absent or does not fit.
template <class T>
T Member(const Value& body, std::string_view key) {
    T member{};
    Reading unreported;
    for (const auto& [name, value] : body.AsMap())
        if (EqualsIgnoringCase(name, key)) ReadValue(value, member, unreported);
    return member;
}

}  // namespace

Api::Api(const ServerOptions& options) : _options(options), _database(options.DatabaseFile) {}

std::int64_t Api::Now() const {
    return (_options.Time ? _options.Time->UtcNow() : SystemClock().UtcNow()).UnixSeconds();
}

Reply Api::Answer(const Request& request) {
    try {
        return Route(request);
    } catch (const std::logic_error& wrongShape) {
        return Refusal(400, wrongShape.what());
    } catch (...) {
        Log::Exception("server", std::current_exception());
        return Refusal(500, "The server could not do that");
    }
}

Reply Api::Route(const Request& request) {
    struct Entry {
        std::string_view Method;
        std::string_view Path;
        Reply (Api::*Handle)(const Call&);
        /// Finds the caller; null for the calls that need none.
        std::optional<int> (Accounts::*Identify)(const std::string& token) const = &Accounts::OwnerOf;
    };
    static constexpr Entry Routes[] = {
        {"POST", "/user/register", &Api::Register, nullptr},
        {"POST", "/auth/login", &Api::LogIn, nullptr},
        {"POST", "/auth/logout", &Api::LogOut},
        {"GET", "/syncer/server-time", &Api::ServerTime},
        {"POST", "/syncer/pull", &Api::Pull},
        {"POST", "/syncer/push", &Api::Push},
        {"POST", "/syncer/restore", &Api::Restore},
        {"POST", "/syncer/progress", &Api::Progress},
        {"PATCH", "/syncer/replace-user-progress", &Api::ReplaceProgress},
        {"DELETE", "/syncer/delete", &Api::Delete, &Accounts::IssuedTo},
        {"GET", "/friends/get", &Api::Friends},
        {"GET", "/friends/possible", &Api::PossibleFriends},
        {"POST", "/friends/location", &Api::FriendLocation},
    };

    const auto* route = std::ranges::find(Routes, request.Path, &Entry::Path);
    if (route == std::end(Routes) && request.Method == "GET") return ServeStatic(_options.Content, request.Path);
    if (route == std::end(Routes) || route->Method != request.Method) return Refusal(404, "There is no such call");

    const std::optional<int> caller = route->Identify ? (_accounts.*route->Identify)(request.Token) : 0;
    if (!caller) return Refusal(401, "Please log in");
    Result<Value> body = request.Method == "GET" ? Value() : ParseJson(request.Body);
    if (!body) return Refusal(400, body.error());

    Reply reply;
    _database.InTransaction([&] { reply = (this->*route->Handle)({*caller, request.Token, std::move(*body)}); });
    return reply;
}

Reply Api::Register(const Call& call) {
    return {200, ToJson(_accounts.Register(Member<std::string>(call.Body, "deviceId")))};
}

Reply Api::LogIn(const Call& call) {
    const int userId = Member<int>(call.Body, "UserId");
    const std::optional<Credentials> user = _accounts.LogIn(userId, Member<std::string>(call.Body, "password"));
    if (!user) return Refusal(401, "Unknown account or wrong password");
    return Json({{"user", ToValue(*user)},
                 {"accessToken", _accounts.IssueToken(user->UserId)},
                 {"replaced", user->UserId != userId}});
}

Reply Api::LogOut(const Call& call) {
    _accounts.RevokeToken(call.Token);
    return Json({{"user", ToValue(Credentials{call.Caller})}, {"accessToken", ""}, {"replaced", false}});
}

Reply Api::ServerTime(const Call&) { return Json({{"serverTime", Now()}}); }

// Whatever time the client names, it gets everything: it keeps no state of its own.
Reply Api::Pull(const Call& call) { return {200, R"({"Private":)" + _states.AllAsJson(call.Caller) + "}"}; }

Reply Api::Push(const Call& call) {
    Map taken;
    for (const auto& [dataName, pushed] : call.Body.AsMap()) {
        _states.Merge(call.Caller, dataName, pushed.AsMap());
        taken.Set(dataName, ToValue(pushed.AsMap().Keys()));
    }
    _accounts.MarkPlayed(call.Caller);
    return Json({{"syncAt", Now()}, {"data", std::move(taken)}});
}

Reply Api::Restore(const Call& call) {
    return {200, ToJson(_states.Model(call.Caller, Member<std::string>(call.Body, "name")))};
}

Reply Api::Progress(const Call& call) {
    // Without trust the player could not take the progress over, so it is not offered.
    if (!_options.TrustsSocialIds) return Json({});
    for (const char* key : SocialIdKeys) {
        const auto socialId = Member<std::string>(call.Body, key);
        const std::optional<int> other =
            socialId.empty() ? std::nullopt : _states.FindOther(call.Caller, key, socialId);
        if (!other) continue;
        return Json({{"profile", ProfileOf(_states, *other)},
                     {"stock", Map{{"Items", _states.Model(*other, "stock")["Items"]}}}});
    }
    return Json({});
}

Reply Api::ReplaceProgress(const Call& call) {
    const int oldUserId = Member<int>(call.Body, "oldUserId");
    const int newUserId = Member<int>(call.Body, "newUserId");
    const auto socialId = Member<std::string>(call.Body, "externalId");
    const auto type = Member<std::string>(call.Body, "externalIdType");
    const auto* key =
        std::ranges::find_if(SocialIdKeys, [&](const char* known) { return EqualsIgnoringCase(known, type); });
    if (key == SocialIdKeys.end() || socialId.empty() || oldUserId == newUserId)
        return Refusal(400, "Nothing to replace");

    // The caller is one of the two; the other holds the social id, or gave it up in this very call a moment ago.
    const int other = call.Caller == oldUserId ? newUserId : oldUserId;
    const bool isCallersOwn = call.Caller == oldUserId || call.Caller == newUserId;
    const bool isLinked =
        _states.Model(other, "player")[*key] == Value(socialId) || _accounts.IsReplacedBy(other, call.Caller);
    if (!_options.TrustsSocialIds || !isCallersOwn || !isLinked) return Refusal(403, "This is not your account");

    _states.Merge(oldUserId, "player", {{*key, nullptr}});
    _states.Merge(newUserId, "player", {{*key, socialId}});
    const Credentials kept = _accounts.Replace(oldUserId, newUserId);
    return Json({{"uid", kept.UserId}, {"hash", kept.Hash}, {"password", kept.Password}});
}

Reply Api::Delete(const Call& call) {
    const bool isCallersOwn = Member<int>(call.Body, "UserId") == call.Caller;
    if (isCallersOwn) _accounts.Delete(call.Caller);
    return Json({{"Result", isCallersOwn}});
}

Reply Api::Friends(const Call& call) { return Json(FriendsOf(_states, call.Caller, Now())); }

Reply Api::PossibleFriends(const Call& call) { return Json(SuggestionsFor(_states, call.Caller, Now())); }

Reply Api::FriendLocation(const Call& call) {
    return Json(LocationOf(_states, Member<int>(call.Body, "friendId"), Member<std::string>(call.Body, "locationId")));
}

}  // namespace Ombrel::Server
