/*
 * Finds a registered behaviour by the key a script gives, or makes a new one from the type a
 * request names.
 */
#include "ui/windows/engine/behaviours/window_behaviours_register.h"

#include "kit/base/log.h"

namespace Ombrel::Engine {

using Behaviours = TypeRegister<BaseWindowBehaviour>;

const Behaviours::Entry* WindowBehavioursRegister::GetEntry(std::string_view key) {
    const Behaviours::Entry* entry = Behaviours::Find(key);
    if (entry) return entry;
    // Only logged, nothing is thrown, so the caller has to check for null.
    Log::Write(LogLevel::Exception, "Ключ команды {0} не найден. {1}", key, TypeOf<WindowBehavioursRegister>()->Name);
    return nullptr;
}

std::unique_ptr<BaseWindowBehaviour> WindowBehavioursRegister::Make(TypeId type) {
    // Goes by way of the key, as the register makes objects by key.
    return Behaviours::Make(Behaviours::KeyOf(type));
}

}  // namespace Ombrel::Engine
