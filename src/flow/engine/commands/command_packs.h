// Several commands that go into the queue as one:
//
//     auto pack = std::make_shared<CommandPack>();
//     pack->Add<CloseWindowCommand>("StockWindow").Add<OpenWindowCommand>("OptionsWindow");
#pragma once

#include "core/engine/i_command.h"

namespace Ombrel::Engine {

/// One after another. The first that fails ends the pack with its error.
class CommandPack : public ICommand {
public:
    CommandPack& Add(std::shared_ptr<ICommand> command);

    template <std::derived_from<ICommand> T, class... Arguments>
    CommandPack& Add(Arguments&&... arguments) {
        return Add(std::make_shared<T>(std::forward<Arguments>(arguments)...));
    }

    Task<> LaunchAsync() override;

private:
    std::vector<std::shared_ptr<ICommand>> _commands;
};

/// All at once. It ends when all have ended, and then fails if one of them did.
class ParallelCommandPack : public ICommand {
public:
    ParallelCommandPack& AddParallel(std::shared_ptr<ICommand> command);

    template <std::derived_from<ICommand> T, class... Arguments>
    ParallelCommandPack& AddParallel(Arguments&&... arguments) {
        return AddParallel(std::make_shared<T>(std::forward<Arguments>(arguments)...));
    }

    Task<> LaunchAsync() override;

private:
    std::vector<std::shared_ptr<ICommand>> _parallelCommands;
};

}  // namespace Ombrel::Engine
