#pragma once

#include <concepts>
#include <cstddef>
#include <memory>
#include <stdexcept>
#include <utility>

namespace Ombrel::Kit {

/// Base of what can vanish while others still know it: scene objects, components, units, pooled views.
class Referable {
public:
    Referable() = default;
    Referable(const Referable&) {}
    Referable& operator=(const Referable&) { return *this; }

    /// All references made so far read as null from now on. Later ones are good again, so a pooled object that is
    /// handed out anew is not mistaken for its former use.
    void ReleaseReferences() {
        if (_alive && *_alive) *std::exchange(_alive, nullptr) = false;
    }

    /// As above, and for good: for an object that is destroyed, though its memory stays until the frame ends.
    void Retire() {
        if (!_alive) _alive = std::make_shared<bool>();
        *_alive = false;
    }

protected:
    ~Referable() { ReleaseReferences(); }

private:
    template <class T>
    friend class Ref;

    const std::shared_ptr<bool>& Alive() const {
        if (!_alive) _alive = std::make_shared<bool>(true);
        return _alive;
    }

    mutable std::shared_ptr<bool> _alive;
};

/// Knows a `Referable` without owning it, and reads as null from the moment that it is gone.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : _target(target), _alive(target ? static_cast<const Referable*>(target)->Alive() : nullptr) {}

    template <std::derived_from<T> U>
    Ref(U& target) : Ref(&target) {}

    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : Ref(other.Get()) {}

    T* Get() const { return _alive && *_alive ? _target : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }

    /// Using a null reference throws `std::logic_error`.
    T& operator*() const {
        if (!Get()) throw std::logic_error("The object of this reference is gone or was never set");
        return *_target;
    }
    T* operator->() const { return std::addressof(**this); }

    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }

private:
    T* _target = nullptr;
    std::shared_ptr<bool> _alive;
};

}  // namespace Ombrel::Kit
