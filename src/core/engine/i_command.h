// A scripted action. Whoever wants one done makes it and hands it to the queue, and never launches it:
//
//     _signals->Fire(RegisterCommandSignal{std::make_shared<CloseWindowCommand>("ShopContentWindow")});
//
// One that a script may name needs a constructor without arguments, and one line in its source file:
//
//     REGISTER_TYPE(ICommand, ScreenFadeCommand, ScreenFadeCommand::Key)
#pragma once

#include "kit/base/records/value.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

class ICommand {
public:
    virtual ~ICommand() = default;

    /// For a command that was made by its key, before its launch. A step of the tutorial gets "config" and "flow".
    /// Throws when they won't do.
    virtual void SetParameters(const Value::Map& /*parameters*/) {}

    /// Called once. The task must end, however things turn out: the queue waits for it.
    virtual Task<> LaunchAsync() = 0;
};

/// A step of the tutorial. It can be queued as well.
class ITutorialCommand : public ICommand {
public:
    /// Tells by how many steps the script moves on.
    virtual Task<int> LaunchStepAsync() = 0;

    Task<> LaunchAsync() final { co_await LaunchStepAsync(); }
};

}  // namespace Ombrel::Engine
