/*
 * Lets each registered feature add its calls and file prefixes, then turns requests into replies.
 * Answer wraps Route, so whatever a handler throws becomes a status. Route finds the call,
 * identifies the caller, parses the body and only then runs the handler, inside a change of the
 * socket events. GET requests for paths without a call go to the files and need no login.
 */
#include "server/api.h"

#include "kit/base/clock.h"
#include "kit/base/log.h"
#include "kit/base/records/json.h"
#include "server/server_feature.h"
#include "server/static_files.h"

namespace Ombrel::Server {

Reply JsonReply(const Value::Map& members) { return {200, ToJson(members)}; }

// With the word "gone" the body is {"error": reason, "gone": true}.
Reply Refusal(int status, std::string_view reason, std::string_view word) {
    Value::Map members{{"error", reason}};
    if (!word.empty()) members.Set(word, true);
    return {status, ToJson(members)};
}

// The player waits while the tables are made. Whatever a power cut takes back of them, the next start makes again.
Api::Api(const ServerOptions& options) : _options(options), _database(options.DatabaseFile, Outlasts::Crash) {
    TimePassed.On([this] { _database.ForgetMomentsAhead(Now()); }).Detach();
    TimePassed.On([this] { GatherChangesNowAndThen(); }).Detach();
    for (const std::string& key : TypeRegister<ServerFeature>::Keys())
        _features.emplace_back(TypeRegister<ServerFeature>::Make(key))->Install(*this);
    _database.Keep(Outlasts::PowerCut);
}

// Defined here because api.h only declares ServerFeature, and destroying the features needs the
// whole type.
Api::~Api() = default;

void Api::GatherChangesNowAndThen() {
    constexpr std::int64_t Pause = 3 * 60;
    // The clock may also be set back.
    if (std::abs(Now() - _gatheredAt) < Pause) return;
    // Set before the work, so a failure is also followed by the full pause and not by a retry at
    // the next tick.
    _gatheredAt = Now();
    _database.GatherChanges();
}

const PublishedContent& Api::Content() {
    if (!_content) _content.emplace(_options.Content);
    return *_content;
}

// Routes are keyed by path alone, so a GET and a POST cannot share one. The path is copied into
// the map, as the message still needs it.
void Api::On(std::string method, std::string path, Handler handler, Access access) {
    if (!_routes.try_emplace(path, std::move(method), std::move(handler), access).second)
        throw std::logic_error(Format("The server has two calls {0}", path));
}

void Api::OnFiles(std::string prefix, FileHandler handler) {
    _fileRoutes.emplace_back(std::move(prefix), std::move(handler));
}

std::int64_t Api::Now() const {
    return (_options.Time ? _options.Time->UtcNow() : SystemClock().UtcNow()).UnixSeconds();
}

std::string Api::TextFor(int userId, const std::string& key) {
    for (const std::string& language : {_profiles.LanguageOf(userId), std::string("en")})
        if (const Value* texts = TextsIn(language); texts && (*texts)[key].IsText()) return (*texts)[key].AsText();
    return key;
}

// The pointer outlives later additions, since an unordered_map does not move its elements when it
// grows. A language that cannot be read is not remembered, and is tried again next time.
const Value* Api::TextsIn(const std::string& language) {
    if (const auto known = _texts.find(language); known != _texts.end()) return &known->second;
    const std::string name = Format("gamedata/locale/{0}.json", language);
    const Result<std::string> json = Content().Read(name);
    Result<Value> texts = json ? ParseJson(*json, name) : Failure(json.error());
    return texts ? &_texts.emplace(language, std::move(*texts)).first->second : nullptr;
}

Reply Api::Answer(const Request& request) {
    try {
        return Route(request);
    } catch (const WrongShape& mistake) {
        return Refusal(400, mistake.what());
    } catch (const DiskFull& reason) {
        Log::Warning("server: {0}", reason.what());
        return Refusal(507, "The disk is full");
    } catch (...) {
        Log::Exception("server", std::current_exception());
        return Refusal(500, "The server could not do that");
    }
}

Reply Api::Route(const Request& request) {
    const auto found = _routes.find(request.Path);
    if (found == _routes.end() && request.Method == "GET") return ServeFile(request.Path);
    if (found == _routes.end() || found->second.Method != request.Method) return Refusal(404, "There is no such call");

    const std::optional<int> caller = Identify(request.Token, found->second.Open);
    if (!caller) return Refusal(401, "Please log in");

    // Counted in the raw text, before parsing builds a value for each.
    if (CountValues(request.Body) > _options.Limits.ValuesOfPush) return Refusal(400, "Too many values");
    Result<Value> body = request.Method == "GET" ? Value() : ParseJson(request.Body);
    if (!body) return Refusal(400, body.error());

    Reply reply;
    _events.Change([&] {
        reply = found->second.Handle(*this, {*caller, request.Token, std::move(*body), request.SocialToken,
                                             request.Address, request.PushNumber});
    });
    return reply;
}

// Prefixes are tried in the order in which they were added, and the first that fits wins, so a
// longer one must be added before a shorter one that it begins with.
Reply Api::ServeFile(std::string_view path) {
    for (const auto& [prefix, handle] : _fileRoutes)
        if (path.starts_with(prefix)) return handle(*this, path.substr(prefix.size()));
    return ServeStatic(Content(), path);
}

std::optional<int> Api::Identify(const std::string& token, Access access) const {
    if (access == Access::Anyone) return 0;
    if (access == Access::Player) return _accounts.OwnerOf(token);
    const std::optional<int> owner = _accounts.IssuedTo(token);
    // A given-up account still has its row and passes IsKnown, while a deleted one passes only
    // with PlayerEvenIfDeleted. Even there an unknown token has no owner, and so leads to 401.
    return access == Access::PlayerEvenIfDeleted || (owner && _accounts.IsKnown(*owner)) ? owner : std::nullopt;
}

}  // namespace Ombrel::Server
