/*
 * Runs one tutorial at a time and queues the others, and keeps a history of steps for each that
 * was opened. Open creates the history that SetStep and SetCompleted append to, so it has to come
 * first. The last entry of a history carries the meaning: it is the present step, or the mark of
 * completion.
 */
#include "state/engine/progress/tutorials_model.h"

#include "core/engine/utility/lists.h"

namespace Ombrel::Engine {

bool TutorialsModel::Open(std::string tutorialId) {
    if (IsRunning()) {
        Data().TutorialsQueue.push_back(std::move(tutorialId));
        SetKeyDirty(&Scheme::TutorialsQueue);
        return false;
    }
    // The id is used as the key here before the next line moves it away.
    Data().Steps.Set(tutorialId, {});
    Data().Active = std::move(tutorialId);
    SetKeysDirty(&Scheme::Active, &Scheme::Steps);
    return true;
}

std::optional<std::string> TutorialsModel::TryOpenNextTutotial() {
    if (TutorialsQueue().empty()) return std::nullopt;
    const std::string next = Dequeue(Data().TutorialsQueue);
    SetKeyDirty(&Scheme::TutorialsQueue);
    // Open puts the id back at the end if another tutorial runs: a queue of a, b becomes b, a, and
    // the result is empty.
    return Open(next) ? std::optional(next) : std::nullopt;
}

int TutorialsModel::Step() const {
    const std::vector<int>* steps = ActiveSteps();
    return steps && !steps->empty() ? steps->back() : 0;
}

void TutorialsModel::SetStep(int step) {
    if (!ActiveSteps()) return;
    Data().Steps.At(*Active()).push_back(step);
    SetKeyDirty(&Scheme::Steps);
}

bool TutorialsModel::HasStep(int step) const { return ActiveSteps() && Contains(*ActiveSteps(), step); }

void TutorialsModel::SetCompleted(const std::string& tutorialId) {
    if (IsCompleted(tutorialId)) return;
    // IsCompleted looks only at the last entry, so the mark has to be appended after the steps.
    // The history must exist already.
    Data().Steps.At(tutorialId).push_back(PastTheEnd);
    SetKeyDirty(&Scheme::Steps);
}

bool TutorialsModel::IsCompleted(std::string_view tutorialId) const {
    const std::vector<int>* history = Steps().Find(tutorialId);
    return history && !history->empty() && history->back() == PastTheEnd;
}

void TutorialsModel::Forget(FunctionRef<bool(const std::string&)> isUnknown) {
    if (Active() && isUnknown(*Active())) Data().Active.reset();
    std::erase_if(Data().TutorialsQueue, isUnknown);
    Data().Steps.RemoveIf([&](const auto& history) { return isUnknown(history.first); });
}

}  // namespace Ombrel::Engine
