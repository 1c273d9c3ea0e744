#pragma once

#include <memory>
#include <vector>

#include "kit/base/wiring/event.h"

namespace Ombrel::Kit {

/// Carries messages between parts of the game that need not know each other. A signal is a plain struct; it is
/// delivered by exact type, before `Fire` returns, under the rules of `Event`. All subscribers get the sender's own
/// struct, so one may answer in it.
class SignalBus {
public:
    /// The listener takes the signal, or nothing.
    template <class Signal, class F>
    Subscription On(F listener) {
        const std::size_t index = IndexOf<Signal>();
        if (index >= _channels.size()) _channels.resize(index + 1);
        if (!_channels[index]) _channels[index] = std::make_unique<Channel<Signal>>();
        return Find<Signal>()->On(std::move(listener));
    }

    /// A subscriber's error reaches the caller. `Fire<Signal>()` sends one with its default fields.
    template <class Signal>
    void Fire(Signal&& signal = {}) {
        if (auto* event = Find<std::remove_reference_t<Signal>>()) event->Fire(signal);
    }

    /// A subscriber's error is logged, and the others still hear the signal.
    template <class Signal>
    void FireGuarded(Signal&& signal = {}) {
        if (auto* event = Find<std::remove_reference_t<Signal>>()) event->FireGuarded(signal);
    }

private:
    struct AnyChannel {
        virtual ~AnyChannel() = default;
    };

    template <class Signal>
    struct Channel : AnyChannel {
        Event<Signal&> Subscribers;
    };

    template <class Signal>
    static std::size_t IndexOf() {
        static_assert(!std::is_const_v<Signal>, "Subscribers may write to a signal: fire a copy");
        static const std::size_t index = NextIndex();
        return index;
    }

    static std::size_t NextIndex();

    template <class Signal>
    Event<Signal&>* Find() const {
        const std::size_t index = IndexOf<Signal>();
        if (index >= _channels.size() || !_channels[index]) return nullptr;
        return &static_cast<Channel<Signal>&>(*_channels[index]).Subscribers;
    }

    std::vector<std::unique_ptr<AnyChannel>> _channels;
};

}  // namespace Ombrel::Kit
