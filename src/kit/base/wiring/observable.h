#pragma once

#include "kit/base/wiring/event.h"

namespace Ombrel::Kit {

/// A value that tells its changes.
template <class T>
class Observable {
public:
    Observable() = default;
    explicit Observable(T value) : _value(std::move(value)) {}

    const T& Get() const { return _value; }

    void Set(T value) {
        if (value == _value) return;
        _value = std::move(value);
        _changed.Fire(_value);
    }

    /// The listener hears the present value at once, then each change.
    template <class F>
    Subscription Observe(F listener) {
        listener(std::as_const(_value));
        return _changed.On(std::move(listener));
    }

private:
    T _value{};
    Event<const T&> _changed;
};

}  // namespace Ombrel::Kit
