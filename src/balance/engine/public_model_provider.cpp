/*
 * Drives the balance models as a group: reads their caches, merges or parses pulled data into
 * them, and keeps an update time in the device's settings. The models come from the container on
 * first use and stay in a map by data name, through which loading, merging and parsing go. Loading
 * and merging go on past a model that fails, while parsing stops there.
 */
#include "balance/engine/public_model_provider.h"

#include "kit/base/clock.h"
#include "kit/base/log.h"
#include "kit/base/records/json.h"
#include "kit/base/wiring/container.h"
#include "kit/device/settings_store.h"

namespace Ombrel::Engine {
namespace {

// Names a value saved on devices: with another text here they would lose the time they remember.
constexpr auto LastUpdateTimeKey = "GameDataUpdateProvider_LastUpdateTime";

Task<> ReadModelAsync(IPublicModel& model) {
    Result<> read;
    try {
        read = co_await model.ReadAsync();
    } catch (const std::exception& error) {
        // Turns an exception into the same kind of failure that a read can return, so both reach
        // the log below and neither stops the other reads.
        read = Failure(error.what());
    }
    if (!read) Log::Error("Initializing model fail: {0}", read.error());
}

}  // namespace

Task<> PublicModelProvider::InitializeAsync() {
    std::vector<Task<>> reads;
    for (IPublicModel* model : Models().Values()) reads.push_back(ReadModelAsync(*model));
    return WhenAll(std::move(reads));
}

void PublicModelProvider::MergeDataFromPull(const ISuperPublicScheme& document) {
    for (IPublicModel* model : Models().Values()) Guarded(model->DataName(), [&] { model->Merge(document); });
}

Result<> PublicModelProvider::ParseDataFromPull(const Value::Map& contents) {
    for (const auto& [dataName, model] : Models()) {
        const Value* content = contents.Find(dataName);
        // A model whose data name is missing from the contents keeps what it had.
        if (!content) continue;
        // Models parsed before the failing one keep their new content; nothing is rolled back.
        if (const Result<> parsed = model->Parse(ToJson(*content)); !parsed) return parsed;
    }
    return {};
}

DateTime PublicModelProvider::GetLastUpdateTime() const {
    return DateTime::Parse(_settings->GetString(LastUpdateTimeKey)).value_or(DateTime());
}

void PublicModelProvider::SetLastUpdateTime() { _settings->SetString(LastUpdateTimeKey, _clock->UtcNow().ToText()); }

const OrderedMap<std::string, IPublicModel*>& PublicModelProvider::Models() {
    // An empty map means that the models are still to be collected. Once it has entries the
    // container is not asked again, so a model bound later stays unknown here.
    if (_models.empty())
        for (IPublicModel& model : _container->All<IPublicModel>()) _models.TryAdd(model.DataName(), &model);
    return _models;
}

}  // namespace Ombrel::Engine
