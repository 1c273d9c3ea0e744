// Tutorials and triggers: those of the balance, and those that a story brings along.
#include "balance/engine/progress/triggers_public_model.h"
#include "balance/engine/progress/tutorials_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/flow_signals.h"
#include "features/quests/game/quests/missed_lessons.h"
#include "flow/engine/tutorial/tutorial_manager.h"
#include "kit/base/records/json.h"
#include "kit/scene/scene_object.h"
#include "state/engine/progress/triggers_model.h"
#include "state/engine/progress/tutorials_model.h"
#include "state/game/complex_analysis_private_model.h"
#include "stories/runner/story.h"
#include "stories/verbs/goods/balance.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Starts, ends and checks tutorials, and arms triggers, for a story that may bring its own scripts
// as JSON. A script is parsed, put into the balance under an id and then started by a signal, just
// like a tutorial that was there before. Scripts without a name share the id below. Further on,
// levels are prepared by playing the triggers' tutorials through in the models alone, and late
// triggers are brought back by undoing such traces.
constexpr auto OwnTutorial = "Story";

/// Leaves the screen to the player, until the tutorial is closed.
constexpr auto Standstill = R"({"command": "AwaitEventTutorialCommand",
                                "config": {"name": "never", "toogleClickBlocker": false, "timeout": 1000000}})";

// Turns a failed parse into an exception with the parser's message, so callers get a complete
// value or none.
template <class T>
T FromJson(std::string_view json) {
    Result<T> parsed = ParseJson<T>(json);
    if (!parsed) throw std::invalid_argument(parsed.error());
    return std::move(*parsed);
}

void StartTutorial(GameDriver& game, Words& words, const std::string& id) {
    // Checked before the option is touched, so an unknown id fails with a clear message and
    // changes nothing.
    if (!game.Get<TutorialsPublicModel>()[id]) throw std::runtime_error("there is no tutorial " + id);
    // A reference, so the exchange below switches the option itself. Skipping is off only while
    // the signal is fired, and the former value is back before the game runs on.
    bool& skips = game.Get<DebugOptions>().SkipsTutorials;
    const bool skipped = std::exchange(skips, false);
    game.Get<SignalBus>().Fire(StartTutorialSignal{id});
    skips = skipped;
    // With "briefly" the game runs a single frame, which leaves the start of the tutorial to be
    // watched; otherwise it settles.
    words.Take("briefly") ? game.RunFrames(1) : game.Settle();
}

void DefineScript(GameDriver& game, const std::string& id, std::string_view steps, bool isMain = false) {
    // The steps are parsed before the balance is touched. Being main affects only whether
    // analytics are sent.
    const TutorialPublicScheme tutorial{.Script = FromJson<std::vector<TutorialCommandScheme>>(steps),
                                        .SendAnalytics = isMain};
    AddToBalance<TutorialsPublicModel>(game, id, tutorial);
}

void Script(Story& story, Words& words) {
    // The optional words are looked for in a fixed order: "named" with its id, "main", "later",
    // and then the script.
    const std::string id = words.Take("named") ? words.Next("a tutorial's id") : OwnTutorial;
    const bool isMain = words.Take("main");
    const bool isForLater = words.Take("later");
    DefineScript(story.Game(), id, words.Next("a list of steps in JSON"), isMain);
    // With "later" the script is only defined, and can be started afterwards by its id.
    if (!isForLater) StartTutorial(story.Game(), words, id);
}
STORY_VERB("script", Script)

void EndTutorial(Story& story) {
    if (!story.Get<TutorialsModel>().IsRunning()) throw std::runtime_error("no tutorial is running");
    story.Get<TutorialManager>().CloseActiveTutorial();
    story.Game().Settle();
}

/// A lesson begins in the window that it is about, and waits for the end of any other.
std::string AboutOpenWindow(Story& story) {
    // May be null when no window is open; the command then gets an empty name.
    const IWindowController* top = story.Get<IWindowManager>().GetTopWindow();
    const Value::Map config{{"delay", 0}, {"window", top ? top->Object().Name() : std::string()}};
    return ToJson(Value::Map{{"command", "TutorialDelayCommand"}, {"config", config}});
}

void Tutorial(Story& story, Words& words) {
    if (words.Take("over")) return EndTutorial(story);
    // Without an id, the story's own tutorial is written anew: a delay bound to the window that is
    // open now, then the standstill that keeps it running.
    if (words.AtEnd())
        DefineScript(story.Game(), OwnTutorial, Format("[{0}, {1}]", AboutOpenWindow(story), Standstill));
    // Nothing has been read since the test above, so the same test picks the same case: the
    // tutorial just defined, or the id that follows.
    StartTutorial(story.Game(), words, words.AtEnd() ? OwnTutorial : words.Next("a tutorial's id"));
}
STORY_VERB("tutorial", Tutorial)

void Teach(Story& story, Words& words) {
    if (words.Take("ends")) return EndTutorial(story);
    // Opens the craft window of the given workshop as the first command, with the standstill after
    // it, so the lesson stays until it is ended.
    const Value opening = Value::Map{{"command", "OpenCraftWindowTutorialCommand"},
                                     {"config", Value::Map{{"unitId", words.Next("a workshop")}}}};
    DefineScript(story.Game(), OwnTutorial, Format("[{0}, {1}]", ToJson(opening), Standstill));
    StartTutorial(story.Game(), words, OwnTutorial);
    story.Game().Settle();
}
STORY_VERB("teach", Teach)

Finding IsTutorialRunning(Story& story, Words& words) {
    const TutorialsModel& model = story.Get<TutorialsModel>();
    bool holds = model.IsRunning();
    // The id is optional. A next word of "step" or "within" is not taken for one, so either can
    // follow directly.
    if (!words.AtEnd() && words.Peek() != "step" && words.Peek() != "within")
        holds &= model.Active() == words.Next("a tutorial's id");
    // The comparison stands before HasStep, and &= does not cut evaluation short, so its words are
    // read even when the answer is already no. A number that matches still fails if the tutorial
    // has no such step.
    if (words.Take("step")) holds &= words.Compared().Holds(model.Step()) && model.HasStep(model.Step());
    // The active tutorial is dereferenced only while one is running.
    return {holds, model.IsRunning() ? Format("{0} is at step {1}", *model.Active(), model.Step()) : "none is running"};
}
STORY_CONDITION("tutorial", IsTutorialRunning)

Finding WasTaught(Story& story, Words& words) {
    const std::string id = words.Next("a tutorial's id");
    const TutorialManager& manager = story.Get<TutorialManager>();
    // A tutorial that was completed before but is being played again does not count as over.
    const bool isOver = manager.TutorialCompleted(id) && !manager.IsActiveTutorial(id);
    return {isOver, id + (isOver ? " has been played to its end" : " has not been played to its end")};
}
STORY_CONDITION("taught", WasTaught)

void ArmTrigger(Story& story, Words& words) {
    const int id = words.Integer();
    // The definition is optional; with the id alone, a trigger of the balance is armed.
    if (!words.AtEnd())
        AddToBalance<TriggersPublicModel>(story.Game(), id, FromJson<TriggerPublicScheme>(words.Next("a trigger")));
    // Looked up after a definition may have been added, so a trigger brought by the story is found
    // here too.
    const TriggerPublicScheme* trigger = story.Get<TriggersPublicModel>()[id];
    if (!trigger) throw std::runtime_error("there is no such trigger");
    story.Get<TriggersModel>().Activate(id, *trigger);
}
STORY_VERB("trigger", ArmTrigger)

/// The player passed their level before the game had these triggers, and what they bring. Now it is updated.
void AddLateTriggers(Story& story, Words& words) {
    // Works on a separate copy of the saved analysis, made through its serialised form; the model
    // changes only when Replace is called below.
    auto analysis = FromValue<ComplexAnalysisPrivateScheme>(story.Get<ComplexAnalysisPrivateModel>().Serialize());
    while (!words.AtEnd()) {
        const int id = words.Integer();
        // Clears what the trigger left behind: its own record, the lessons named by its items, and
        // the analysis blocks whose items are numbers.
        story.Get<TriggersModel>().Remove(id);
        for (const TriggerEntity& entity : story.Get<TriggersPublicModel>()[id]->Entities) {
            story.Get<TutorialsModel>().Forget([&](const std::string& lesson) { return lesson == entity.Item; });
            if (const auto block = ParseInt(entity.Item)) analysis.Content.Remove(*block);
        }
    }
    story.Get<ComplexAnalysisPrivateModel>().Replace(analysis);
    // Comes last, so that the lessons are searched for with all the traces already gone.
    story.Get<MissedLessons>().ReviveTriggers();
}
STORY_VERB("late", AddLateTriggers)

/// The triggers of all levels up to this one have fired, and their tutorials are over.
void PrepareTutorials(GameDriver& game, int level) {
    TutorialsModel& tutorials = game.Get<TutorialsModel>();
    auto& analysis = game.Get<ComplexAnalysisPrivateModel>();
    for (const auto& [id, trigger] : game.Get<TriggersPublicModel>().Content()) {
        // The level itself is included: for level 5, triggers of levels 1 to 5 are dealt with and
        // those of 6 are not.
        if (trigger.Level > level) continue;
        game.Get<TriggersModel>().Remove(id);
        for (const TriggerEntity& entity : trigger.Entities) {
            if (entity.Collection == analysis.DataName()) {
                // The block is switched on and then off again, so it ends up inactive. Items of
                // this collection have to be numbers, as the parsed value is dereferenced
                // untested.
                analysis.Activate(*ParseInt(entity.Item));
                analysis.Deactivate(*ParseInt(entity.Item), false);
            }
            if (entity.Collection != "tutorials") continue;
            // Follows the order of a real run: open, go to the last step, complete, close. Steps
            // count from 0, so a script of five commands is left at step 4.
            tutorials.Open(entity.Item);
            tutorials.SetStep(static_cast<int>(game.Get<TutorialsPublicModel>()[entity.Item]->Script.size()) - 1);
            tutorials.SetCompleted(entity.Item);
            tutorials.Close();
        }
    }
}
PREPARED_PART("40 tutorials", PrepareTutorials)

}  // namespace
}  // namespace Ombrel::Tuppet
