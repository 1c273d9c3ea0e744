// The blocks of the situation analysis.
#include "core/engine/signals/flow_signals.h"
#include "flow/game/analysis/complex_analysis_manager.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Triggers a block of the analysis by its number and checks whether it runs. The trigger goes out
// as a signal, in the state ACTIVATE after `preparing` and OPEN otherwise, while the check asks
// the manager directly.
void Analyse(Story& story, Words& words) {
    const TriggerState state = words.Take("preparing") ? TriggerState::ACTIVATE : TriggerState::OPEN;
    const int id = words.Integer();
    story.Get<SignalBus>().Fire(InvokeTriggerSignal{{{"csanalysis", std::to_string(id)}}, state});
}
STORY_VERB("analyse", Analyse)

Finding Analysing(Story& story, Words& words) {
    const bool runs = story.Get<ComplexAnalysisManager>().IsRunning(words.Integer());
    return {runs, runs ? "the block runs" : "the block does not run"};
}
STORY_CONDITION("analysing", Analysing)

}  // namespace
}  // namespace Ombrel::Tuppet
