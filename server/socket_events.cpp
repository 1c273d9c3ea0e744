#include "server/socket_events.h"

#include "kit/base/log.h"
#include "kit/base/records/json.h"
#include "server/secrets.h"

namespace Ombrel::Server {
namespace {

constexpr std::size_t MostRememberedAnswers = 10000;

Value Envelope(const std::string& eventName, const Value& request, const std::expected<Value, SocketError>& outcome) {
    return Value::Map{{"EventName", eventName},
                      {"ReqId", request["ReqId"].IsNumber() ? request["ReqId"] : Value(0)},
                      {"Error", outcome ? 0 : outcome.error().Code},
                      {"ErrorMessage", outcome ? Value() : Value(outcome.error().Message)},
                      {"Result", outcome ? *outcome : Value()}};
}

}  // namespace

Value SocketEvents::Answer(std::optional<int> caller, const std::string& sessionId, const std::string& eventName,
                           const Value& request) {
    if (!caller) return Envelope(eventName, request, std::unexpected(SocketError{403, "Please log in"}));
    if (!_handlers.contains(eventName))
        return Envelope(eventName, request, std::unexpected(SocketError{404, "There is no such event"}));

    std::string key = DigestOf(ToJson(Value::List{*caller, sessionId, eventName, request["ReqId"]}));
    if (const auto known = _answers.find(key); known != _answers.end()) return known->second;

    Value answer = Envelope(eventName, request, CarryOut(*caller, eventName, request["Data"]));
    Remember(std::move(key), answer);
    return answer;
}

std::expected<Value, SocketError> SocketEvents::CarryOut(int caller, const std::string& eventName,
                                                         const Value& data) const {
    std::expected<Value, SocketError> outcome = std::unexpected(SocketError{500, "The server could not do that"});
    Guarded(eventName, [&] { outcome = _handlers.at(eventName)(caller, data); });
    return outcome;
}

void SocketEvents::Remember(std::string key, const Value& answer) {
    if (_oldestFirst.size() == MostRememberedAnswers) {
        _answers.erase(_oldestFirst.front());
        _oldestFirst.pop_front();
    }
    _answers[_oldestFirst.emplace_back(std::move(key))] = answer;
}

}  // namespace Ombrel::Server
