#pragma once

#include "kit/base/wiring/chain.h"

namespace Ombrel::Engine {

/// Decides whose turn it is: one request at a time, in the order of their coming.
class RequestQueue {
public:
    /// A request's place, which it gives up by going: so an ended task never blocks the others.
    class Place : public Link {
        friend class RequestQueue;
        int _requestId = 0;
    };

    void Add(Place& place, bool isAuthentication);

    /// Gives the wire to this place if it is next and the wire is free.
    bool TryTakeTurn(Place& place, bool isAuthenticationFirst);

private:
    const Place* Next(bool isAuthenticationFirst) const;

    Chain<Place> _authentications;
    Chain<Place> _others;
    Chain<Place> _onTheWire;
    int _nextId = 0;
};

}  // namespace Ombrel::Engine
