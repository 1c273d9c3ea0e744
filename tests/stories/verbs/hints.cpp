// The blocks of the situation analysis.
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/flow_signals.h"
#include "flow/game/analysis/complex_analysis_manager.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

/// Of each block since the story switched it on; a restart ends the counting.
struct Reports {
    // Keyed by the block's id. Looking up an id that is not there adds it with zero, so asking
    // about a block that never reported gives 0.
    std::map<int, int> Counts;
    // Shared by all blocks: it is the item of the latest report, whichever block sent it.
    std::string LastItem;
    Subscription Listening;
} reports;

void Analyse(Story& story, Words& words) {
    const TriggerState state = words.Take("preparing") ? TriggerState::ACTIVATE : TriggerState::OPEN;
    const int id = words.Integer();
    // Only this block starts again from zero; the counts of the others stay as they are.
    reports.Counts[id] = 0;
    // Listens before the trigger is fired below, so that a report sent while the signal is being
    // handled is not missed. The handler uses only the global reports and so depends on no local
    // of this verb.
    reports.Listening = story.Get<SignalBus>().On<GameEventSignal>([](const GameEventSignal& signal) {
        if (signal.Eventname != BaseGameEvents::CSA_Triggered) return;
        ++reports.Counts[signal.GetParam<int>(EventParams::ID)];
        reports.LastItem = signal.GetParam<std::string>(EventParams::ItemsGet);
    });
    story.Get<SignalBus>().Fire(InvokeTriggerSignal{{{"csanalysis", std::to_string(id)}}, state});
}
STORY_VERB("analyse", Analyse)

Finding Analysing(Story& story, Words& words) {
    const bool runs = story.Get<ComplexAnalysisManager>().IsRunning(words.Integer());
    return {runs, runs ? "the block runs" : "the block does not run"};
}
STORY_CONDITION("analysing", Analysing)

Finding Hinted(Story&, Words& words) {
    const int count = reports.Counts[words.Integer()];
    // The number must match exactly. With "of", the latest item must match too; without it the
    // count alone decides.
    const bool holds = count == words.Integer() && (!words.Take("of") || words.Next("an item") == reports.LastItem);
    return {holds, Format("it has reported {0} times; the last item is \"{1}\"", count, reports.LastItem)};
}
STORY_CONDITION("hinted", Hinted)

}  // namespace
}  // namespace Ombrel::Tuppet
