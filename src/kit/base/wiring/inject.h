#pragma once

#include "kit/base/wiring/type_id.h"

namespace Ombrel::Kit {

class Container;

namespace Detail {

Container* CurrentContainer();
void* Resolve(Container* container, TypeId type, bool isRequired);

}  // namespace Detail

/// A field that finds a collaborator at its first use, in the container that was current when the field was made.
/// `T` only needs to be named in the header. It works in any object, however that was made.
template <class T>
class Inject {
public:
    /// Throws `std::logic_error` when `T` is not bound.
    T& operator*() const { return *operator->(); }
    T* operator->() const { return _target ? _target : Find(true); }

    /// For a collaborator that may be missing: null when `T` is not bound.
    T* TryGet() const { return _target ? _target : Find(false); }

private:
    T* Find(bool isRequired) const {
        return _target = static_cast<T*>(Detail::Resolve(_container, TypeOf<T>(), isRequired));
    }

    Container* _container = Detail::CurrentContainer();
    mutable T* _target = nullptr;
};

}  // namespace Ombrel::Kit
