// One line of a tutorial's script. A new kind of step is a class and one line in its source file:
//
//     class WaveCommand : public BaseTutorialCommand {
//         void Configure() override { _times = Optional("times", 1); }
//         Task<int> RunAsync() override {
//             _subscriptions += _signals->On<WavedSignal>([this] { isCompleted = true; });
//             co_await CompletionAsync();
//             co_return SuccessExit();
//         }
//         void CleanUp() override { ... }
//     };
//     REGISTER_TYPE(ICommand, WaveCommand, "Wave")
//
// A step that can't go on throws, and the runner decides what follows.
#pragma once

#include "core/engine/i_command.h"
#include "kit/base/geometry.h"
#include "kit/base/records/record.h"
#include "kit/base/records/type_register.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

/// Is made for one run, and kept until its tutorial closes. A tutorial that is closed from outside ends the running
/// step at whatever it waits for.
class BaseTutorialCommand : public ITutorialCommand {
public:
    /// By how many lines the script moves on.
    struct Flow {
        int SuccessExit = 1;
        /// For a check that comes out negative. An error is no such case.
        int FailExit = 1;
        /// Kept for the scripts; no step reads them.
        std::optional<std::vector<int>> ConditionExits;

        std::string ToText() const;
    };

    /// Takes null for the usual exits. Throws for anything else but an object, and for exits that are no numbers.
    static Flow CreateFlow(const Value& exits);

    void SetParameters(const Value::Map& parameters) final;
    Task<int> LaunchStepAsync() final;

protected:
    /// Reads the settings when a script makes the step, and throws when they won't do.
    virtual void Configure() {}
    virtual Task<int> RunAsync() = 0;
    /// Runs once after `RunAsync`: when that has returned, has thrown, or was ended at a wait.
    virtual void CleanUp() {}

    int SuccessExit() const { return flow.SuccessExit; }
    int FailExit() const { return flow.FailExit; }

    /// Waits for `isCompleted`.
    Task<> CompletionAsync();
    /// The same, but throws `timeoutText` after so many seconds.
    Task<> CompletionAsync(double seconds, std::string timeoutText);

    // ---- The settings. Numbers, flags and numeric texts convert to each other; what does not convert throws.

    /// Null when the script has no such key.
    const Value* Setting(std::string_view key) const { return config ? config->Find(key) : nullptr; }

    template <class T>
    T Required(std::string_view key) const {
        return Convert<T>(RequiredValue(key), key);
    }
    template <class T>
    T Optional(std::string_view key, T otherwise) const {
        const Value* value = Setting(key);
        return value ? Convert<T>(*value, key) : otherwise;
    }
    /// None for a value that is no text.
    std::optional<std::string> TextSetting(std::string_view key) const;
    /// Throws for a missing value, and for one that is no text.
    std::string RequiredText(std::string_view key) const;
    /// None for anything but a list of two numbers.
    std::optional<Vec2> PositionSetting(std::string_view key) const;
    /// All settings as one record.
    template <class T>
    T ConfigAs() const {
        return Convert<T>(RequiredConfig(), "config");
    }
    const Value::Map& RequiredConfig() const;

    /// None for a step that code has made.
    std::optional<Value::Map> config;
    Flow flow;
    bool isCompleted = false;
    bool isFailed = false;

    Inject<SignalBus> _signals;
    /// These two are emptied just before `CleanUp`.
    Subscriptions _subscriptions;
    TaskScope _tasks;

private:
    template <class T>
    static T Convert(const Value& value, std::string_view key) {
        Reading reading{std::string(key)};
        T result{};
        ReadValue(value, result, reading);
        if (!reading.Problems.empty()) throw std::runtime_error(reading.Report());
        return result;
    }

    const Value& RequiredValue(std::string_view key) const;
};

}  // namespace Ombrel::Engine
