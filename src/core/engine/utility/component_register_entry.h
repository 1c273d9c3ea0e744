#pragma once

#include <memory>

#include "kit/base/type_id.h"

namespace Ombrel::Engine {

/// The entry of a register that says, for a key of the data, which kind of `Base` to make.
template <class Base>
struct ComponentRegisterEntry {
    TypeId Type;
    std::unique_ptr<Base> (*Create)();

    template <std::derived_from<Base> T>
    static ComponentRegisterEntry Of() {
        return {TypeOf<T>(), []() -> std::unique_ptr<Base> { return std::make_unique<T>(); }};
    }
};

}  // namespace Ombrel::Engine
