/*
 * Keeps requests in two queues and lets one at a time onto the wire. Both queues draw ids from one
 * counter, so their fronts can be compared by age.
 */
#include "net/engine/http/request_queue.h"

namespace Ombrel::Engine {

void RequestQueue::Add(Place& place, bool isAuthentication) {
    place._requestId = _nextId++;
    (isAuthentication ? _authentications : _others).PushBack(place);
}

bool RequestQueue::TryTakeTurn(Place& place, bool isAuthenticationFirst) {
    if (!_onTheWire.IsEmpty() || Next(isAuthenticationFirst) != &place) return false;
    _onTheWire.PushBack(place);
    return true;
}

const RequestQueue::Place* RequestQueue::Next(bool isAuthenticationFirst) const {
    const Place* authentication = _authentications.Front();
    const Place* other = _others.Front();
    if (!authentication) return other;
    // With authentication 5 and other 3 in front, the other goes first unless the flag is set.
    return isAuthenticationFirst || !other || authentication->_requestId < other->_requestId ? authentication : other;
}

}  // namespace Ombrel::Engine
