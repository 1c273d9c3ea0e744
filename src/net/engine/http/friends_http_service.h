// The calls about other players. Both classes only forward, so whoever calls makes one.
#pragma once

#include "net/engine/http/friends_responses.h"
#include "net/engine/http/http_service.h"

namespace Ombrel::Engine {

// Its methods are no coroutines: they hand on the task of HttpService, so this object may be gone
// before the reply comes.
class FriendsHttpService {
public:
    Task<FriendsHttpResponse> PullAsync() {
        return _http->SendRequestAsync<FriendsHttpResponse>(PrivateHttpRequest("GET", "friends", "get"));
    }

    Task<PossibleFriendsHttpResponse> GetPossibleAsync() {
        return _http->SendRequestAsync<PossibleFriendsHttpResponse>(PrivateHttpRequest("GET", "friends", "possible"));
    }

private:
    Inject<HttpService> _http;
};

class LocationHttpService {
public:
    // A POST, although it only asks, because the ids travel in the body and HttpService throws for
    // a GET that has one.
    Task<LocationHttpResponce> PullPlayerLocation(int playerId, const std::string& locationId) {
        return _http->SendRequestAsync<LocationHttpResponce>(PrivateHttpRequest(
            "POST", "friends", "location", Value::Map{{"friendId", playerId}, {"locationId", locationId}}));
    }

private:
    Inject<HttpService> _http;
};

}  // namespace Ombrel::Engine
