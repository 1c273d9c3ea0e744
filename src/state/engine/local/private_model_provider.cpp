/*
 * Fills the models at start and merges later pulls into them by data name. A new user's models are
 * set up without reading files; otherwise each model tries its file, then the server's copy, then
 * `Setup`. The readings are awaited together, and each handles its own failure, so one model's
 * error does not stop the rest.
 */
#include "state/engine/local/private_model_provider.h"

#include "kit/base/records/reader.h"
#include "state/engine/local/i_stored_model_source.h"
#include "state/engine/local/private_model.h"
#include "state/engine/player_identity.h"

namespace Ombrel::Engine {
namespace {

void MergeInto(IRuntimeModel& model, const Value& document) {
    Reading reading{std::string(model.DataName())};
    Walk(document, reading, [&](Reader& from) { model.Merge(from); });
}

}  // namespace

BootDependencies PrivateModelProvider::Dependencies() const { return DependsOn<IPlayerIdentity>(); }

Task<> PrivateModelProvider::InitializeAsync() {
    const auto models = _container->All<IPrivateModel>();
    // Holding comes before the branch, because `SetupAll` goes through the held models.
    for (IPrivateModel& model : models) Hold(model.AsModel());
    if (_identity->IsNewUser()) co_return SetupAll();

    std::vector<Task<>> readings;
    for (IPrivateModel& model : models) readings.push_back(ReadModelAsync(model));
    co_await WhenAll(std::move(readings));
}

Task<> PrivateModelProvider::ReadModelAsync(IPrivateModel& local) {
    IRuntimeModel& model = local.AsModel();
    try {
        if (co_await local.ReadAsync()) co_return;
        Log::Warning("Direct pull {0}", model.DataName());
        const Value::Map copy = co_await _sync->PullPrivateModelAsync(std::string(model.DataName()));
        // In a `BasePrivateModel` either branch also starts a save, so the state that replaces the
        // unread file is written to the device.
        if (copy.empty())
            model.Setup();
        else
            MergeInto(model, copy);
    } catch (...) {
        LogFailedStart(model);
    }
}

void PrivateModelProvider::MergeDataFromPull(const Value::Map& data) {
    for (const auto& [dataName, document] : data)
        if (IRuntimeModel* model = Find(dataName)) Guarded("A merge failed", [&] { MergeInto(*model, document); });
}

}  // namespace Ombrel::Engine
