/*
 * Gathers the models of the player's state, sets them up for a new player and merges pulled data
 * into them. A merge first initializes the models, then lets each entry of the data go to the
 * model of that name, and last awaits FinishMerge on those that got data. An error in a merge is
 * thrown on with the model's name.
 */
#include "state/engine/runtime_model_provider.h"

#include "kit/base/records/reader.h"
#include "state/engine/player_identity.h"

namespace Ombrel::Engine {
namespace {

/// Call while handling the error.
[[noreturn]] void FailMerge(const IRuntimeModel& model) {
    throw std::runtime_error(
        Format("Merge model {0} fail with: {1}", model.DataName(), MessageOf(std::current_exception())));
}

}  // namespace

BootDependencies RuntimeModelProvider::Dependencies() const { return DependsOn<IPlayerIdentity>(); }

Task<> RuntimeModelProvider::InitializeAsync() {
    for (IRuntimeModel& model : _container->All<IRuntimeModel>()) Hold(model);
    if (_identity->IsNewUser()) SetupAll();
    co_return;
}

Task<> RuntimeModelProvider::MergeDataFromPull(Reader& data) {
    InitAll();
    for (IRuntimeModel* model : MergeAll(data)) {
        try {
            co_await model->FinishMerge();
        } catch (...) {
            FailMerge(*model);
        }
    }
}

Task<> RuntimeModelProvider::MergeDataFromPull(const Value& data) {
    Reading reading;
    Task<> merging;
    // The reader is there only during this callback, so MergeAll has to be through with it before
    // the call returns its task.
    Walk(data, reading, [&](Reader& from) { merging = MergeDataFromPull(from); });
    return merging;
}

void RuntimeModelProvider::InitAll() {
    for (IRuntimeModel* model : Models()) {
        try {
            model->Initialize();
        } catch (...) {
            // A model that fails here is logged and the others still start, whereas a failed merge
            // stops everything.
            LogFailedStart(*model);
        }
    }
}

std::vector<IRuntimeModel*> RuntimeModelProvider::MergeAll(Reader& data) {
    // Null passes as data without entries; other data that is not a map throws before a model is
    // touched.
    if (!data.ExpectMap() && !data.IsNull()) throw std::runtime_error(data.Session().Report());

    std::vector<IRuntimeModel*> merged;
    data.ForEach([&](Reader& entry) {
        IRuntimeModel* model = Find(entry.Key());
        if (!model) return;
        try {
            model->Merge(entry);
        } catch (...) {
            // The first failure ends the loop, but models merged before it keep their new state.
            FailMerge(*model);
        }
        merged.push_back(model);
    });
    return merged;
}

}  // namespace Ombrel::Engine
