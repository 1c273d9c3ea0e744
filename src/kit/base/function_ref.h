#pragma once

#include <concepts>
#include <memory>
#include <utility>

namespace Ombrel::Kit {

template <class Signature>
class FunctionRef;

/// A callback that is only used during the call that it is passed to. It neither copies nor allocates: never store it.
template <class R, class... Args>
class FunctionRef<R(Args...)> {
public:
    template <class F>
        requires(!std::same_as<std::remove_cvref_t<F>, FunctionRef> && std::invocable<F&, Args...>)
    FunctionRef(F&& function)
        : _function(const_cast<std::remove_cvref_t<F>*>(std::addressof(function))),
          _call([](void* target, Args... args) -> R {
              return static_cast<R>((*static_cast<std::remove_reference_t<F>*>(target))(std::forward<Args>(args)...));
          }) {}

    R operator()(Args... args) const { return _call(_function, std::forward<Args>(args)...); }

private:
    void* _function;
    R (*_call)(void*, Args...);
};

}  // namespace Ombrel::Kit
