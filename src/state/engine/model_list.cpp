/*
 * Gathers the held models' changes into one push, and later hands each model its receipt, found by
 * data name. The list keeps no record of a push under way, so the caller must keep the
 * `StateChanges` until then.
 */
#include "state/engine/model_list.h"

#include "kit/base/log.h"

namespace Ombrel::Engine {

StateChanges ModelList::GetChangedDataToPush(std::span<const std::string> filter) const {
    StateChanges all;
    for (const IRuntimeModel* model : _models) {
        if (!filter.empty() && std::ranges::find(filter, model->DataName()) == filter.end()) continue;
        ModelChanges changes = model->GetChanges();
        if (changes.Data.empty()) continue;
        // Takes the values out before the next line moves the remainder into the receipts; the
        // order matters.
        all.Data.Set(model->DataName(), std::exchange(changes.Data, {}));
        all.Receipts.Set(model->DataName(), std::move(changes));
    }
    return all;
}

void ModelList::ChangesPushed(const StateChanges& pushed) {
    // A receipt whose model is no longer held is skipped.
    for (const auto& [dataName, receipt] : pushed.Receipts)
        if (IRuntimeModel* model = Find(dataName)) model->ChangesPushed(receipt);
}

void ModelList::Hold(IRuntimeModel& model) {
    // Compares addresses, not data names, so holding one model twice leaves a single entry.
    if (std::ranges::count(_models, &model) == 0) _models.push_back(&model);
}

IRuntimeModel* ModelList::Find(std::string_view dataName) const {
    const auto found = std::ranges::find(_models, dataName, &IRuntimeModel::DataName);
    return found == _models.end() ? nullptr : *found;
}

void ModelList::SetupAll() {
    for (IRuntimeModel* model : _models) model->Setup();
}

void ModelList::LogFailedStart(const IRuntimeModel& model) {
    Log::Error("Initializing model {0} fail. {1}", model.DataName(), MessageOf(std::current_exception()));
}

}  // namespace Ombrel::Engine
