#pragma once

#include "core/engine/signals/window_signals.h"
#include "kit/base/files.h"
#include "kit/base/tasks/completion.h"
#include "kit/base/wiring/container.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Tuppet {

/// One run of the game without anything to see: start-up, state, balance and network, on the current frame loop.
/// Windows are only noted.
class HeadlessClient {
public:
    /// `bindStandIns` runs first, so what it binds replaces the real thing.
    HeadlessClient(const Path& dataFolder, const std::string& serverUrl,
                   FunctionRef<void(Container&)> bindStandIns = NoStandIns);

    /// Begins the start-up; the frames that follow carry it out.
    void Start() { _container.Start(); }
    bool HasStarted() const { return _hasStarted; }

    template <class T>
    T& Get() {
        return _container.Get<T>();
    }

    std::vector<std::string> WindowNames() const;

    /// The parameters of the window that was asked for last.
    template <class Params>
    Params& LastWindow() const {
        return dynamic_cast<Params&>(*Windows.at(Windows.size() - 1).CustomParams);
    }

    SignalBus Signals;
    std::vector<OpenWindowSignal> Windows;
    /// The languages whose tables the last pull brought.
    std::vector<std::string> PulledLanguages;
    /// Whether those tables have reached the disk: yes, unless a test puts another completion here.
    Completion<bool> LanguagesCached;
    /// Successful pulls and pushes.
    int Syncs = 0;

private:
    static constexpr auto NoStandIns = [](Container&) {};

    void BindDevice(const Path& dataFolder);
    void BindGame(const std::string& serverUrl);

    bool _hasStarted = false;
    Container _container;
};

}  // namespace Ombrel::Tuppet
