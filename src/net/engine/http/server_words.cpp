#include "net/engine/http/server_words.h"

#include "kit/base/records/json.h"
#include "kit/base/text.h"

namespace Ombrel::Engine {

bool ServerWord::IsIn(const HttpReply& reply) const {
    const Result<Value> refusal = ParseJson(reply.Body);
    return refusal && ((*refusal)[Member] == Value(true) || (*refusal)["error"] == Value(FormerReason));
}

bool IsWebPage(const HttpReply& reply) { return Trim(reply.Body).starts_with('<'); }

HttpReply RefuseStranger(HttpReply reply) {
    if (reply.IsSuccess() && !Trim(reply.Body).starts_with('{')) reply.Error = "Somebody else answers for the server";
    return reply;
}

}  // namespace Ombrel::Engine
