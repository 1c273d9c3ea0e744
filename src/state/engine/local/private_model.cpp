/*
 * Moves one model's state between memory and its file. A read reports failure through its result,
 * while a failed write throws. `DelaySave` only queues the model with the scheduler, which calls
 * `SaveAsync` later. `_saveLock` keeps two writes of the same model apart, and the push signal
 * follows a finished write.
 */
#include "state/engine/local/private_model.h"

#include "assets/engine/cache/binary_parser.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/local/saving_scheduler.h"
#include "state/engine/local/saving_trace.h"

namespace Ombrel::Engine {
namespace {

/// Holds a flag up until the save ends, in whatever way.
class Locked {
public:
    explicit Locked(bool& lock) : _lock(lock) { _lock = true; }
    Locked(const Locked&) = delete;
    ~Locked() { _lock = false; }

private:
    bool& _lock;
};

}  // namespace

Task<bool> FileBackedModel::ReadAsync() {
    // Comes first, so that defaults are in place if the document cannot be read.
    LoadDefaults();
    const Result<Value> document =
        co_await _parser->DeserializeAsync(_config->PrivateDataPath(), std::string(FileName()));
    const Result<> loaded = LoadDocument(document);
    if (!loaded)
        Log::Message("Private data - {0}: Read binary fail with exception - {1}", AsModel().DataName(), loaded.error());
    co_return loaded.has_value();
}

Result<> FileBackedModel::LoadDocument(const Result<Value>& document) {
    if (!document) return Failure(document.error());
    try {
        Reading reading;
        Walk(*document, reading, [this](Reader& from) { Load(from); });
        return {};
    } catch (const std::runtime_error& error) {
        // Other kinds of exception pass on to whoever awaits the read.
        return Failure(error.what());
    }
}

Task<> FileBackedModel::SaveAsync(bool pushSignal) {
    if (!CanSave()) co_return;
    // The wait below is a loop because several saves may be waiting: the first to resume takes the
    // lock, and the others wait again.
    if (_saveLock) Trace("Data saved blocked for");
    while (_saveLock) co_await NextFrame();
    {
        const Locked locked(_saveLock);
        // Serialized only after the wait, so changes made in the meantime are written too.
        const Result<> written =
            co_await _parser->SerializeAsync(_config->PrivateDataPath(), FileName(), AsModel().Serialize());
        if (!written) throw std::runtime_error(written.error());
    }
    Trace("Data saved");
    if (pushSignal) _bus->Fire<PushDataSignal>();
}

void FileBackedModel::DelaySave() {
    Trace("Save request");
    _scheduler->Push(*this);
}

bool FileBackedModel::FileExists() { return _parser->FileExists(_config->PrivateDataPath(), FileName()); }

void FileBackedModel::Trace(std::string_view step) { TraceSaving(_debugOptions.TryGet(), step, AsModel().DataName()); }

}  // namespace Ombrel::Engine
