#include "kit/base/wiring/event.h"

#include "kit/base/wiring/type_id.h"

namespace Ombrel::Kit {
namespace Detail {

void LogFailureOf(const Listener& listener) {
    Log::Exception(Format("A listener failed: {0}", ClassNameOf(typeid(listener))), std::current_exception());
}

void Listeners::Release::operator()(Listeners* listeners) const {
    listeners->_isReleased = true;
    listeners->Clear();
}

Subscription Listeners::Add(std::unique_ptr<Listener> listener) {
    Subscription subscription;
    subscription._listener = listener.get();
    listener->List = this;
    listener->Owner = &subscription;
    _all.push_back(std::move(listener));
    return subscription;
}

void Listeners::Remove(Listener& listener) {
    const Firing sweepsAtItsEnd(*this);
    Disconnect(listener);
    _needsSweep = true;
}

void Listeners::Clear() {
    const Firing sweepsAtItsEnd(*this);
    for (const auto& listener : _all) Disconnect(*listener);
    _needsSweep = true;
}

bool Listeners::IsEmpty() const {
    return std::ranges::none_of(_all, [](const auto& listener) { return listener->List != nullptr; });
}

void Listeners::Disconnect(Listener& listener) {
    if (listener.Owner) listener.Owner->_listener = nullptr;
    listener.Owner = nullptr;
    listener.List = nullptr;
}

void Listeners::Sweep() {
    // What a listener captured may end further subscriptions, so it goes only when the list is in order again.
    std::vector<std::unique_ptr<Listener>> removed;
    for (auto& listener : _all)
        if (!listener->List) removed.push_back(std::move(listener));
    std::erase(_all, nullptr);
    _needsSweep = false;
    if (_isReleased) delete this;
}

}  // namespace Detail

Subscription& Subscription::operator=(Subscription&& other) noexcept {
    if (this == &other) return *this;
    Reset();
    _listener = std::exchange(other._listener, nullptr);
    if (_listener) _listener->Owner = this;
    return *this;
}

void Subscription::Reset() {
    if (_listener) _listener->List->Remove(*_listener);
}

void Subscription::Detach() {
    if (_listener) std::exchange(_listener, nullptr)->Owner = nullptr;
}

}  // namespace Ombrel::Kit
