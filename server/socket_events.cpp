/*
 * Carries out requests that come over the socket and wraps each outcome in an envelope. `Answer`
 * turns away strangers and unknown events, then runs `CarryOut` inside `Change`, which is one
 * database transaction. What a handler pushes meanwhile gathers in `_news` and is fired after the
 * transaction. A handler must not call `Change` itself, as that would clear the news gathered so
 * far.
 */
#include "server/socket_events.h"

#include "kit/base/log.h"
#include "kit/base/records/json.h"
#include "server/database.h"
#include "server/secrets.h"

namespace Ombrel::Server {
namespace {

/// For each player and event. A game has one such request under way at a time, so these are for several devices.
constexpr int MostRememberedAnswers = 4;

// `Error` 0 marks success. A refusal with 409 gives `Error` 409, the reason as `ErrorMessage` and
// a null `Result`. A `ReqId` that is no number goes back as 0.
Value Envelope(const std::string& eventName, const Value& request, const std::expected<Value, SocketError>& outcome) {
    return Value::Map{{"EventName", eventName},
                      {"ReqId", request["ReqId"].IsNumber() ? request["ReqId"] : Value(0)},
                      {"Error", outcome ? 0 : outcome.error().Code},
                      {"ErrorMessage", outcome ? Value() : Value(outcome.error().Message)},
                      {"Result", outcome ? *outcome : Value()}};
}

}  // namespace

SocketEvents::SocketEvents(Database& database) : _database(database) {
    // The table keeps its implicit rowid, by which `Remember` tells old answers from new ones.
    _database.Query(R"(CREATE TABLE IF NOT EXISTS answered_requests (
        account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
        event TEXT NOT NULL,
        request TEXT NOT NULL,
        answer TEXT NOT NULL,
        PRIMARY KEY (account, event, request)))");
}

void SocketEvents::Add(std::string eventName, Handler handler, bool isDeed) {
    // A second handler of the same name replaces the first.
    _handlers[std::move(eventName)] = {std::move(handler), isDeed};
}

Value SocketEvents::Answer(std::optional<int> caller, const std::string& sessionId, const std::string& eventName,
                           const Value& request) {
    if (!caller) return Envelope(eventName, request, std::unexpected(SocketError{403, "Please log in"}));
    if (!_handlers.contains(eventName))
        return Envelope(eventName, request, std::unexpected(SocketError{404, "There is no such event"}));

    // This answer stands unless the whole change succeeds.
    Value answer = Envelope(eventName, request, std::unexpected(SocketError{500, "The server could not do that"}));
    Guarded(eventName, [&] {
        // Kept apart from `answer` until `Change` returns: a transaction that throws at its end
        // must not leave a success to be sent.
        Value carriedOut;
        Change([&] { carriedOut = CarryOut(*caller, sessionId, eventName, request); });
        answer = std::move(carriedOut);
    });
    return answer;
}

// The answer is stored in the deed's own transaction: whatever ends the server, either both are there or neither.
Value SocketEvents::CarryOut(int caller, const std::string& sessionId, const std::string& eventName,
                             const Value& request) {
    const auto& [handle, isDeed] = _handlers.at(eventName);
    // As a JSON list the two parts stay distinct: session "s1" with request 2 and session "s" with
    // request 12 would both read "s12" if merely joined.
    const std::string id = DigestOf(ToJson(Value::List{sessionId, request["ReqId"]}));
    if (const Value known = isDeed ? FindAnswer(caller, eventName, id) : Value(); !known.IsNull()) return known;

    const std::expected<Value, SocketError> outcome = handle(caller, request["Data"]);
    Value answer = Envelope(eventName, request, outcome);
    // A refusal is not stored, so the same request sent again is judged afresh.
    if (isDeed && outcome) Remember(caller, eventName, id, answer);
    return answer;
}

Value SocketEvents::FindAnswer(int caller, const std::string& eventName, const std::string& requestId) {
    const Value answer =
        _database.QueryOne("SELECT answer FROM answered_requests WHERE account = ? AND event = ? AND request = ?",
                           {caller, eventName, requestId});
    return answer.IsNull() ? answer : ParseJson(answer.AsText()).value();
}

void SocketEvents::Remember(int caller, const std::string& eventName, const std::string& requestId,
                            const Value& answer) {
    _database.Query("INSERT INTO answered_requests VALUES (?, ?, ?, ?)",
                    {caller, eventName, requestId, ToJson(answer)});
    // In SQLite, LIMIT -1 means no limit, so all rows after the newest four go. Of rowids 3, 5, 8,
    // 9 and 12 only 3 is deleted. The answer just inserted counts among the four.
    _database.Query(
        "DELETE FROM answered_requests WHERE rowid IN (SELECT rowid FROM answered_requests"
        " WHERE account = ? AND event = ? ORDER BY rowid DESC LIMIT -1 OFFSET ?)",
        {caller, eventName, MostRememberedAnswers});
}

void SocketEvents::Change(FunctionRef<void()> deeds) {
    // A change that threw may have left news of deeds that were undone.
    _news.clear();
    _isChanging = true;
    struct WhenDone {
        bool& IsChanging;
        ~WhenDone() { IsChanging = false; }
    };
    {
        // The inner block ends before the news is fired, so a listener that pushes in turn is
        // heard at once. The destructor resets the flag after an exception too.
        const WhenDone whenDone{_isChanging};
        _database.InTransaction(deeds);
    }
    // The list is taken out of `_news` first, so a listener may start another change without
    // disturbing this loop.
    for (const News& news : std::exchange(_news, {})) Pushed.Fire(news.UserId, news.EventName, news.Data);
}

void SocketEvents::Push(int userId, std::string eventName, Value data) {
    if (!_isChanging) return Pushed.Fire(userId, eventName, data);
    _news.push_back({userId, std::move(eventName), std::move(data)});
}

}  // namespace Ombrel::Server
