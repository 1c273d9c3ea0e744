#include "assets/engine/loading/loads_in_flight.h"

#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {

LoadsInFlight::Mark::Mark(LoadsInFlight& loads, std::string key) : _loads(loads), _key(std::move(key)) {
    _loads._keys.insert(_key);
}

LoadsInFlight::Mark::~Mark() { _loads._keys.erase(_key); }

Task<> LoadsInFlight::WaitFor(std::string key) const {
    // When a load fails, the first waiter to wake starts it again, and the others must go on waiting.
    while (_keys.contains(key)) co_await NextFrame();
}

}  // namespace Ombrel::Engine
