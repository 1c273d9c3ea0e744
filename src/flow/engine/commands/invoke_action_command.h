#pragma once

#include "core/engine/i_command.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {

/// Calls a function when its turn in the queue has come, and some game time after that.
class InvokeActionCommand : public ICommand {
public:
    explicit InvokeActionCommand(std::function<void()> action, float delay = 0)
        : _action(std::move(action)), _delay(delay) {}

    Task<> LaunchAsync() override {
        constexpr float Thousand = 1000;
        co_await Delay(static_cast<float>(RoundEven(_delay * Thousand)) / Thousand);
        _action();
    }

private:
    std::function<void()> _action;
    float _delay;
};

}  // namespace Ombrel::Engine
