/*
 * Makes commands from text keys: the register finds the type, its entry creates the object, and
 * the parameters are set before the caller sees it. Tutorial steps take the same path and are also
 * kept in a list, which GetTutorialCommand searches.
 */
#include "flow/engine/commands/command_service.h"

#include "kit/base/log.h"

namespace Ombrel::Engine {

const TypeRegister<ICommand>::Entry* CommandsRegister::GetEntry(std::string_view key) {
    const auto* entry = TypeRegister<ICommand>::Find(key);
    if (!entry)
        Log::Write(LogLevel::Exception, "Ключ команды {0} не найден. {1}", key, TypeOf<CommandsRegister>()->Name);
    return entry;
}

std::shared_ptr<ICommand> CommandService::CreateCommandByKey(std::string_view key, const Value::Map& parameters) const {
    const auto* entry = CommandsRegister::GetEntry(key);
    // GetEntry only logs an unknown key, so the null must be stopped here.
    if (!entry) throw std::runtime_error(Format("The command {0} can't be made", key));
    std::shared_ptr<ICommand> command = entry->Create();
    command->SetParameters(parameters);
    return command;
}

std::shared_ptr<ITutorialCommand> CommandService::CreateTutorialCommandByKey(std::string_view key,
                                                                             const Value::Map& parameters) {
    // A command that is no step is created and configured all the same, then dropped.
    auto step = std::dynamic_pointer_cast<ITutorialCommand>(CreateCommandByKey(key, parameters));
    if (step) _activeTutorialCommands.push_back(step);
    return step;
}

}  // namespace Ombrel::Engine
