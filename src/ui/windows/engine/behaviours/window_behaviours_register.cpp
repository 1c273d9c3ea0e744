#include "ui/windows/engine/behaviours/window_behaviours_register.h"

#include "kit/base/container.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Engine {

namespace {

template <class... Behaviours>
WindowBehaviourEntries EntriesOf() {
    return {{Behaviours::Key, WindowBehaviourEntry::Of<Behaviours>()}...};
}

}  // namespace

WindowBehavioursRegister::WindowBehavioursRegister()
    : _behavioursEntries(EntriesOf<NormalWindowBehaviour, PopUpWindowBehaviour, CowardlyWindowBehaviour,
                                   AutoCloseWindowBehaviour, HideOtherWindowBehaviour, CloseOtherWindowBehaviour,
                                   ForcedWindowBehaviour, LeaveLowestWindowBehaviour>()) {
    const Inject<Container> container;
    for (const IWindowBehavioursRegister& extension : container->All<IWindowBehavioursRegister>())
        _tables.push_back(&extension.EntriesExtended());
    _tables.push_back(&_behavioursEntries);
}

const WindowBehaviourEntry* WindowBehavioursRegister::GetEntry(std::string_view key) const {
    for (const WindowBehaviourEntries* table : _tables)
        if (const WindowBehaviourEntry* entry = table->Find(key)) return entry;
    Log::Write(LogLevel::Exception, "Ключ команды {0} не найден. {1}", key, TypeOf<WindowBehavioursRegister>()->Name);
    return nullptr;
}

const WindowBehaviourEntry* WindowBehavioursRegister::FindByType(TypeId type) const {
    for (const WindowBehaviourEntries* table : _tables)
        for (const auto& [key, entry] : *table)
            if (entry.Type == type) return &entry;
    return nullptr;
}

}  // namespace Ombrel::Engine
