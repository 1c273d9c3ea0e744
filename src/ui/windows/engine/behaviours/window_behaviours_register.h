#pragma once

#include "kit/base/records/type_register.h"
#include "ui/windows/engine/behaviours/base_window_behaviour.h"

namespace Ombrel::Engine {

/// The behaviours that a request can name: those with a `REGISTER_TYPE(BaseWindowBehaviour, ...)`.
class WindowBehavioursRegister {
public:
    /// For scripts. An unknown key is logged and gives null.
    static const TypeRegister<BaseWindowBehaviour>::Entry* GetEntry(std::string_view key);

    /// Null for a type that is no registered behaviour.
    static std::unique_ptr<BaseWindowBehaviour> Make(TypeId type);
};

}  // namespace Ombrel::Engine
