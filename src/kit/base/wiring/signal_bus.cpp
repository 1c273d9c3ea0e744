#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Kit {

std::size_t SignalBus::NextIndex() {
    static std::atomic<std::size_t> next = 0;
    return next++;
}

}  // namespace Ombrel::Kit
