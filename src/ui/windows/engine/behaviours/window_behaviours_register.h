#pragma once

#include "core/engine/utility/component_register_entry.h"
#include "kit/base/ordered_map.h"
#include "ui/windows/engine/behaviours/base_window_behaviour.h"

namespace Ombrel::Engine {

using WindowBehaviourEntry = ComponentRegisterEntry<BaseWindowBehaviour>;
using WindowBehaviourEntries = OrderedMap<std::string, WindowBehaviourEntry>;

/// Bind one to add behaviours, or to give a key another meaning.
class IWindowBehavioursRegister {
public:
    virtual ~IWindowBehavioursRegister() = default;

    virtual const WindowBehaviourEntries& EntriesExtended() const = 0;
};

/// All behaviours that a request can name.
class WindowBehavioursRegister {
public:
    WindowBehavioursRegister();

    /// For scripts. An unknown key is logged and gives null.
    const WindowBehaviourEntry* GetEntry(std::string_view key) const;

    /// Null for a type that is no registered behaviour.
    const WindowBehaviourEntry* FindByType(TypeId type) const;

private:
    /// Those of the extensions first.
    std::vector<const WindowBehaviourEntries*> _tables;
    WindowBehaviourEntries _behavioursEntries;
};

}  // namespace Ombrel::Engine
