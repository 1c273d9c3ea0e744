// The envelopes of requests and answers on the socket channel. What the server pushes comes without one.
#pragma once

#include <string>

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// Values of `ResponseData::Error` that the channel knows. Those below 0 are its own; the server has further ones.
namespace SocketError {
/// The request was not sent.
inline constexpr int ChannelDown = -1;
/// The server may or may not have carried the request out.
inline constexpr int TimedOut = -2;
/// An answer came, but not of the expected shape.
inline constexpr int Unreadable = -3;
/// There is no player of that id, or none any more.
inline constexpr int NoSuchPlayer = 404;
/// Never reaches a sender: the channel logs in again and repeats the request.
inline constexpr int TokenRejected = 403;
}  // namespace SocketError

struct BaseSocketData {
    std::string EventName;
    /// From 1; 0 in a message that answers no request.
    int ReqId = 0;
};
RECORD(BaseSocketData, EventName, ReqId)

struct RequestData : BaseSocketData {
    Value Data;
};
RECORD_DERIVED(RequestData, BaseSocketData, Data)

template <class T>
struct ResponseData : BaseSocketData {
    /// 0 on success.
    int Error = 0;
    std::string ErrorMessage;
    T Result{};
};

using RawResponseData = ResponseData<Value>;
RECORD_DERIVED(RawResponseData, BaseSocketData, Error, ErrorMessage, Result)

}  // namespace Ombrel::Engine
