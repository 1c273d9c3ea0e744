// What players ask about each other.
#include "server/neighbours.h"
#include "server/server_feature.h"

namespace Ombrel::Server {
namespace {

Reply Friends(Api& api, const Call& call) { return JsonReply(FriendsOf(api.States(), call.Caller, api.Now())); }

Reply PossibleFriends(Api& api, const Call& call) {
    return JsonReply(SuggestionsFor(api.States(), call.Caller, api.Now()));
}

Reply FriendLocation(Api& api, const Call& call) {
    return JsonReply(LocationOf(api.States(), call.Member<int>("friendId"), call.Member<std::string>("locationId")));
}

class FriendCalls : public ServerFeature {
    void Install(Api& api) override {
        api.On("GET", "/friends/get", Friends);
        api.On("GET", "/friends/possible", PossibleFriends);
        api.On("POST", "/friends/location", FriendLocation);
    }
};
REGISTER_TYPE(ServerFeature, FriendCalls, "friends")

}  // namespace
}  // namespace Ombrel::Server
