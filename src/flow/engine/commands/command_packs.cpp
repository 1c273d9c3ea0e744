#include "flow/engine/commands/command_packs.h"

#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {

namespace {

// A command may throw before it has made its task, and that must not end those launched before it.
Task<> LaunchApart(ICommand& command) { co_await command.LaunchAsync(); }

}  // namespace

CommandPack& CommandPack::Add(std::shared_ptr<ICommand> command) {
    _commands.push_back(std::move(command));
    return *this;
}

Task<> CommandPack::LaunchAsync() {
    for (const auto& command : _commands) co_await command->LaunchAsync();
}

ParallelCommandPack& ParallelCommandPack::AddParallel(std::shared_ptr<ICommand> command) {
    _parallelCommands.push_back(std::move(command));
    return *this;
}

Task<> ParallelCommandPack::LaunchAsync() {
    std::vector<Task<>> tasks;
    for (const auto& command : _parallelCommands) tasks.push_back(LaunchApart(*command));
    Task<> all = WhenAll(std::move(tasks));
    co_await Until([&all] { return all.IsDone(); });
    all.TakeResult();
}

}  // namespace Ombrel::Engine
