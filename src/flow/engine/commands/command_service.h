#pragma once

#include "core/engine/i_command.h"
#include "kit/base/records/type_register.h"

namespace Ombrel::Engine {

/// The commands that scripts can name. Each adds itself: see i_command.h.
struct CommandsRegister {
    /// An unknown key is logged and gives null.
    static const TypeRegister<ICommand>::Entry* GetEntry(std::string_view key);
};

/// Makes commands by their keys, and remembers the steps of the tutorial that is running.
class CommandService {
public:
    /// Throws for an unknown key, and for parameters that the command refuses.
    std::shared_ptr<ICommand> CreateCommandByKey(std::string_view key, const Value::Map& parameters = {}) const;

    /// Also throws `std::bad_cast` when the key names no `T`.
    template <class T>
    std::shared_ptr<T> CreateCommandByKey(std::string_view key, const Value::Map& parameters = {}) const {
        const std::shared_ptr<ICommand> command = CreateCommandByKey(key, parameters);
        return {command, &dynamic_cast<T&>(*command)};
    }

    /// As `CreateCommandByKey`; null for a command that is no step.
    std::shared_ptr<ITutorialCommand> CreateTutorialCommandByKey(std::string_view key, const Value::Map& parameters);

    /// The first such step since the last clearing, or null.
    template <class T>
    T* GetTutorialCommand() const {
        for (const auto& step : _activeTutorialCommands)
            if (T* found = dynamic_cast<T*>(step.get())) return found;
        return nullptr;
    }

    void ClearActiveTutorialCommands() { _activeTutorialCommands.clear(); }

private:
    std::vector<std::shared_ptr<ITutorialCommand>> _activeTutorialCommands;
};

}  // namespace Ombrel::Engine
