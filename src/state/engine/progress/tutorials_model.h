#pragma once

#include <optional>

#include "state/engine/base_runtime_model.h"

namespace Ombrel::Engine {

struct TutorialsScheme {
    std::vector<std::string> TutorialsQueue;
    std::optional<std::string> Active;
    OrderedMap<std::string, std::vector<int>> Steps;
};
RECORD(TutorialsScheme, TutorialsQueue, Active, Steps)

/// The one tutorial that runs, those that wait for it, and the steps that each has reached.
class TutorialsModel : public BaseRuntimeModel<TutorialsScheme> {
public:
    std::string_view DataName() const override { return "tutorials"; }

    const std::vector<std::string>& TutorialsQueue() const { return Data().TutorialsQueue; }
    const std::optional<std::string>& Active() const { return Data().Active; }
    const OrderedMap<std::string, std::vector<int>>& Steps() const { return Data().Steps; }
    bool IsRunning() const { return Active() && !Active()->empty(); }

    /// Starts it from its beginning, or queues it and says no while another one runs.
    bool Open(std::string tutorialId);
    void Close() { Set(&Scheme::Active, std::nullopt); }

    /// Opens the first that waits, and gives its id if it runs now. If another runs, it goes to the end of the queue.
    std::optional<std::string> TryOpenNextTutotial();

    /// The last step that the running tutorial stored; 0 when there is none.
    int Step() const;
    void SetStep(int step);
    bool HasStep(int step) const;

    /// Notes that a tutorial was played to its end, however long its script will be by the next version.
    void SetCompleted(const std::string& tutorialId);
    bool IsCompleted(std::string_view tutorialId) const;

    /// Drops all traces of the tutorials that the balance no longer has, and marks nothing.
    void Forget(FunctionRef<bool(const std::string& tutorialId)> isUnknown);

private:
    /// Follows the last step of a completed tutorial.
    static constexpr int PastTheEnd = 9999;

    const std::vector<int>* ActiveSteps() const { return Active() ? Steps().Find(*Active()) : nullptr; }
};

}  // namespace Ombrel::Engine
