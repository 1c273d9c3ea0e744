#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "kit/base/log.h"

namespace Ombrel::Kit {

class Subscription;

namespace Detail {

class Listeners;

struct Listener {
    virtual ~Listener() = default;

    /// Null once it has been removed.
    Listeners* List = nullptr;
    Subscription* Owner = nullptr;
};

/// The listeners of one event. They stay in place while it fires, whatever they do to each other or to the event.
class Listeners {
public:
    /// Marks the time in which the event fires.
    class Firing {
    public:
        explicit Firing(Listeners& listeners) : _listeners(listeners) { ++listeners._depth; }
        ~Firing() {
            if (--_listeners._depth == 0 && _listeners._needsSweep) _listeners.Sweep();
        }

    private:
        Listeners& _listeners;
    };

    /// Deletes the list now, or when its event has finished firing.
    struct Release {
        void operator()(Listeners* listeners) const;
    };

    Subscription Add(std::unique_ptr<Listener> listener);
    void Remove(Listener& listener);
    void Clear();
    bool IsEmpty() const;

    std::size_t Count() const { return _all.size(); }
    Listener& At(std::size_t index) const { return *_all[index]; }

private:
    void Disconnect(Listener& listener);
    void Sweep();

    std::vector<std::unique_ptr<Listener>> _all;
    int _depth = 0;
    bool _needsSweep = false;
    bool _isReleased = false;
};

/// Logs the exception in flight, and where the listener that threw it was made.
void LogFailureOf(const Listener& listener);

}  // namespace Detail

/// Keeps a listener subscribed, and ends with its owner. It may outlive the event.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    Subscription(Subscription&& other) noexcept { *this = std::move(other); }
    Subscription& operator=(Subscription&& other) noexcept;
    ~Subscription() { Reset(); }

    /// Unsubscribes; harmless when there is nothing to end.
    void Reset();

    /// Leaves the listener subscribed for the life of the event: for listeners that surely outlive it.
    void Detach();

    explicit operator bool() const { return _listener != nullptr; }

private:
    friend class Detail::Listeners;

    Detail::Listener* _listener = nullptr;
};

/// Several subscriptions that end together.
class Subscriptions {
public:
    void operator+=(Subscription subscription) { _all.push_back(std::move(subscription)); }
    void Clear() { _all.clear(); }

private:
    std::vector<Subscription> _all;
};

/// Something that one object tells its listeners, in the order in which they subscribed. While it fires, listeners
/// may come (they hear the next one), go (they are skipped), fire it again or destroy it.
template <class... Args>
class Event {
public:
    /// The listener takes the event's arguments, or none.
    template <class F>
    Subscription On(F listener) {
        if (!_listeners) _listeners.reset(new Detail::Listeners);
        return _listeners->Add(std::make_unique<Callback<F>>(std::move(listener)));
    }

    /// A listener's error reaches the caller, and the listeners after it hear nothing.
    void Fire(Args... args) const {
        ForEachListener([&](Callable& listener) { listener.Call(args...); });
    }

    /// A listener's error is logged, and the others still hear it.
    void FireGuarded(Args... args) const {
        ForEachListener([&](Callable& listener) {
            try {
                listener.Call(args...);
            } catch (...) {
                Detail::LogFailureOf(listener);
            }
        });
    }

    bool HasListeners() const { return _listeners && !_listeners->IsEmpty(); }

    void Clear() {
        if (_listeners) _listeners->Clear();
    }

private:
    struct Callable : Detail::Listener {
        virtual void Call(Args&... args) = 0;
    };

    template <class F>
    struct Callback final : Callable {
        explicit Callback(F function) : Function(std::move(function)) {}

        void Call(Args&... args) override {
            if constexpr (std::invocable<F&, Args&...>)
                Function(args...);
            else
                Function();
        }

        F Function;
    };

    template <class Visit>
    void ForEachListener(Visit visit) const {
        if (!_listeners) return;
        Detail::Listeners& listeners = *_listeners;
        const Detail::Listeners::Firing firing(listeners);
        for (std::size_t index = 0, count = listeners.Count(); index < count; ++index)
            if (Detail::Listener& listener = listeners.At(index); listener.List)
                visit(static_cast<Callable&>(listener));
    }

    std::unique_ptr<Detail::Listeners, Detail::Listeners::Release> _listeners;
};

}  // namespace Ombrel::Kit
