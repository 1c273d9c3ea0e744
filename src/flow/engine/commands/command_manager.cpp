/*
 * Queues the commands that arrive by signal and works through them in one task. OnRegisterCommand
 * starts that task only when none is at work; otherwise the running one finds the new request,
 * because it asks TakeNext again after each command until the queue is empty.
 */
#include "flow/engine/commands/command_manager.h"

#include "core/engine/i_command.h"
#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {

void CommandManager::Initialize() {
    _registered = _signals->On<RegisterCommandSignal>([this](auto& signal) { OnRegisterCommand(signal); });
}

void CommandManager::OnRegisterCommand(const RegisterCommandSignal& signal) {
    if (!signal.Command) throw std::logic_error("The request holds no command");
    _commandQueue.push_back(signal);
    if (!_working) _tasks.Start(WorkAsync());
}

Task<> CommandManager::WorkAsync() {
    _working = true;

    // So that all requests of this frame compete by weight.
    co_await NextFrame();
    while (const std::shared_ptr<ICommand> command = TakeNext()) {
        try {
            co_await command->LaunchAsync();
        } catch (...) {
            // An error that escaped the loop would leave _working true, and no later request would
            // start the work again.
            Log::Exception("A command failed", std::current_exception());
        }
    }
    _working = false;
}

std::shared_ptr<ICommand> CommandManager::TakeNext() {
    // Of equal weights max_element gives the first: with 1, 5, 5 queued, the second entry goes
    // next.
    const auto next = std::ranges::max_element(_commandQueue, {}, &RegisterCommandSignal::Weight);
    if (next == _commandQueue.end()) return nullptr;
    std::shared_ptr<ICommand> command = std::move(next->Command);
    _commandQueue.erase(next);
    return command;
}

}  // namespace Ombrel::Engine
