/*
 * Judges by a reply's body, and not by its status alone, whether the game's server sent it and
 * what its refusal says.
 */
#include "net/engine/http/server_words.h"

#include "kit/base/records/json.h"
#include "kit/base/text.h"

namespace Ombrel::Engine {
namespace {

bool HasMember(const HttpReply& reply, std::string_view name) {
    const Result<Value> json = ParseJson(reply.Body);
    return json && std::ranges::any_of(json->AsMap().Keys(),
                                       [name](const std::string& key) { return EqualsIgnoringCase(key, name); });
}

}  // namespace

bool ServerWord::IsIn(const HttpReply& reply) const {
    const Result<Value> refusal = ParseJson(reply.Body);
    // A body that does not parse carries no word; otherwise either form is enough.
    return refusal && ((*refusal)[Member] == Value(true) || (*refusal)["error"] == Value(FormerReason));
}

bool IsPage(const HttpReply& reply) {
    const std::string_view text = Trim(reply.Body);
    return !text.empty() && !text.starts_with('{');
}

HttpReply RefuseStranger(HttpReply reply, std::string_view member) {
    if (!reply.IsSuccess()) return reply;
    // Without a named member the opening brace decides; with one, the body must also parse and
    // hold that name, in any letter case.
    const bool isServers = Trim(reply.Body).starts_with('{') && (member.empty() || HasMember(reply, member));
    if (!isServers) reply.Error = "Somebody else answers for the server";
    return reply;
}

}  // namespace Ombrel::Engine
