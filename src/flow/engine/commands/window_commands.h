// The commands that open and close windows, and show hints. None waits for a report that can no longer come.
#pragma once

#include "core/engine/i_command.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/inject.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class IWindowManager;

/// Ends when the window has closed; at once when it is not open.
class CloseWindowCommand : public ICommand {
public:
    explicit CloseWindowCommand(std::string name) : _name(std::move(name)) {}

    Task<> LaunchAsync() override;

private:
    std::string _name;
    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
};

/// Ends when the window is open, or when its request has come to nothing.
class OpenWindowCommand : public ICommand {
public:
    explicit OpenWindowCommand(std::string name, std::shared_ptr<BaseWindowParams> customParams = nullptr)
        : _request{std::move(name), std::move(customParams)} {}

    Task<> LaunchAsync() override;

private:
    OpenWindowSignal _request;
    Inject<IWindowManager> _windows;
};

/// Only asks for the window.
class OpenDailyBonusWindowCommand : public ICommand {
public:
    explicit OpenDailyBonusWindowCommand(std::string windowName) : _windowName(std::move(windowName)) {}

    Task<> LaunchAsync() override;

private:
    std::string _windowName;
    Inject<SignalBus> _signals;
};

/// Ends when the dialog's window has closed. A dialog that does not start is logged.
class OpenDialogCommand : public ICommand {
public:
    explicit OpenDialogCommand(int dialogId) : _dialogId(dialogId) {}

    /// Throws unless "dialogId" is a whole number, or the text of one.
    explicit OpenDialogCommand(const Value::Map& parameters);

    Task<> LaunchAsync() override;

private:
    int _dialogId = 0;
    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
};

/// Only asks for the hint.
class ShowHintsCommand : public ICommand {
public:
    ShowHintsCommand(std::string hintCloudId, HintParam param)
        : _request{.HintCloudId = std::move(hintCloudId), .Param = std::move(param)} {}

    Task<> LaunchAsync() override;

private:
    HintCloudSignal _request;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
