#pragma once

#include "kit/base/files.h"
#include "kit/base/wiring/inject.h"
#include "state/engine/runtime_model.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class BinaryParser;
class IMainConfig;
class SavingScheduler;
struct DebugOptions;

/// A model that also lives in an enciphered file on the device. Write one with `BasePrivateModel`.
class IPrivateModel {
public:
    virtual ~IPrivateModel() = default;

    /// Its side towards the server.
    virtual IRuntimeModel& AsModel() = 0;

    /// Tells whether the file could be read; if not, the model has its default state.
    virtual Task<bool> ReadAsync() = 0;

    /// Waits for a save that is under way, then writes the state with its dirty keys. A failed write throws.
    virtual Task<> SaveAsync(bool pushSignal) = 0;

    /// Saves, and asks for a push, when no further change has come for a few frames.
    virtual void DelaySave() = 0;

    /// Whether a save is writing the file.
    virtual bool SaveLock() const = 0;
};

/// The half of `BasePrivateModel` that does not depend on the scheme's type.
class FileBackedModel : public IPrivateModel {
public:
    Task<bool> ReadAsync() override;
    Task<> SaveAsync(bool pushSignal) override;
    void DelaySave() override;
    bool SaveLock() const override { return _saveLock; }

    virtual std::string_view FileName() { return AsModel().DataName(); }
    bool FileExists();

protected:
    /// Nobody waits for it; a failure is logged.
    void StartSaving(bool pushSignal) { _tasks.Start(SaveAsync(pushSignal)); }

    virtual bool CanSave() const = 0;
    /// These two change the state without saving it.
    virtual void LoadDefaults() = 0;
    virtual void Load(Reader& from) = 0;

private:
    Result<> LoadDocument(const Result<Value>& document);
    void Trace(std::string_view step);

    Inject<IMainConfig> _config;
    Inject<BinaryParser> _parser;
    Inject<SavingScheduler> _scheduler;
    Inject<SignalBus> _bus;
    Inject<DebugOptions> _debugOptions;
    bool _saveLock = false;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
