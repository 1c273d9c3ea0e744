#pragma once

#include "kit/base/records/type_register.h"
#include "server/api.h"

namespace Ombrel::Server {

/// One topic of the server, in a file of its own under features/. Each server makes one of each, which lives as long:
///
///     class GiftCalls : public ServerFeature {
///         void Install(Api& api) override {
///             api.On("GET", "/gifts/list", ListGifts);
///             api.Events().On("Gifts/Send", [&api](int caller, const Value& data) {
///                 api.Events().Push(ReceiverOf(data), "Gifts/OnSend", Value::Map{{"UserId", caller}});
///                 return Value(true);
///             });
///         }
///     };
///     REGISTER_TYPE(ServerFeature, GiftCalls, "gifts")
class ServerFeature {
public:
    virtual ~ServerFeature() = default;

    /// Makes its tables, and adds its calls and socket events.
    virtual void Install(Api& api) = 0;
};

}  // namespace Ombrel::Server
