/*
 * Plays scripted tutorials in a running game and compares the events they fire, joined into one
 * line, with the expected course. Define puts a script into the balance, Start asks for it by
 * signal, and Heard lets game time pass before it returns and clears what was noted. TestStep
 * announces its own start, so a line shows both which steps ran and what the manager reported
 * about them. The tests cover exits, queueing, closing from outside, failures, and resuming from
 * saved progress.
 */
#include "flow/engine/tutorial/tutorial_manager.h"

#include "balance/engine/progress/tutorials_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/records/json.h"
#include "kit/device/input.h"
#include "state/engine/progress/tutorials_model.h"
#include "support/game_test.h"
#include "tutorial_steps/engine/base_tutorial_command.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// Fires the game event "does", and "cleans" at its end. It may wait for ever, or throw "error".
class TestStep : public BaseTutorialCommand {
    // The start is announced before the step can fail or wait, so every attempt is heard, even one
    // that throws.
    Task<int> RunAsync() override {
        _signals->Fire(GameEventSignal("does").Add(EventParams::ID, RequiredText("name")));
        if (Setting("error")) throw std::runtime_error(RequiredText("error"));
        if (Setting("waits")) co_await CompletionAsync();
        co_return SuccessExit();
    }

    void CleanUp() override {
        // Only waiting steps announce their cleaning, which keeps the other expected lines short.
        if (Setting("waits")) _signals->Fire(GameEventSignal("cleans"));
    }
};
REGISTER_TYPE(ICommand, TestStep, "TestStep")

class Tutorials : public GameTest {
protected:
    Tutorials() {
        StartGame();
        // With skipping on, the scripts below would not be played.
        Get<DebugOptions>().SkipsTutorials = false;
        Get<SignalBus>().On<GameEventSignal>([this](auto& event) { Note(event); }).Detach();
    }

    /// Steps without a command are `TestStep`s, which are called by their index.
    void Define(const std::string& id, std::string_view steps, bool isMain = true) {
        TutorialPublicScheme tutorial{.Script = ParseJson<std::vector<TutorialCommandScheme>>(steps).value(),
                                      .SendAnalytics = isMain};
        for (int index = 0; TutorialCommandScheme & step : tutorial.Script) {
            if (step.Command.empty()) step.Command = "TestStep";
            // Every step gets its index as its name, which is what TestStep announces; a step with
            // another command is given one too.
            step.Config.Set("name", std::to_string(index++));
        }
        const auto balance = std::make_shared<TutorialsPublicScheme>(Get<TutorialsPublicModel>().Content());
        balance->Set(id, tutorial);
        Get<TutorialsPublicModel>().Update(balance);
    }

    void Start(std::string id) { Get<SignalBus>().Fire(StartTutorialSignal{std::move(id)}); }

    /// The events so far, when all that can go on by itself has.
    std::string Heard(double seconds = 2) {
        // Steps and retries need game time, so a line holds only what happened within these
        // seconds. Slow retries need more than the default.
        RunSeconds(seconds);
        return Join(std::exchange(_heard, {}), ", ");
    }

    TutorialManager& Runner() { return Get<TutorialManager>(); }
    TutorialsModel& Saved() { return Get<TutorialsModel>(); }

    std::string reportedError;

private:
    void Note(const GameEventSignal& event) {
        using enum EventParams;
        const std::string& name = event.Eventname;
        // A running game fires many other events; only those of the steps and the tutorials are
        // kept.
        if (name != "does" && name != "cleans" && !name.contains("tutorial")) return;
        std::string note = name + (event.GetAll().Contains(ID) ? " " + event.GetParam<std::string>(ID) : "");
        for (const EventParams number : {TutorialStep, Stage})
            if (event.GetAll().Contains(number)) note += Format(" {0}", event.GetParam<int>(number));
        // The error text is kept apart, since it may be hundreds of characters long.
        if (event.GetAll().Contains(State)) reportedError = event.GetParam<std::string>(State);
        _heard.push_back(note);
    }

    std::vector<std::string> _heard;
};

TEST_F(Tutorials, FollowTheExitsOfTheirStepsAndReportEachOnce) {
    // Step 0 goes to 2, step 2 goes back by one to 1, and the huge number at step 1 ends the
    // tutorial, so the order is 0, 2, 1. Step 0 is reported a second time under its analytics
    // number, 70.
    Define("A", R"([{"flow": {"success": "2"}, "sendToAnalytics": true, "analyticsStepID": 70},
                    {"flow": {"success": 2147483647}}, {"flow": {"success": -1}}])",
           false);
    // Sampled while a step runs, starting from true, so a false afterwards shows that multi-touch
    // was off during the tutorial. It must be on again at the end.
    bool isMultiTouch = true;
    const Subscription steps = Get<SignalBus>().On<GameEventSignal>([&](const GameEventSignal& event) {
        if (event.Eventname == "does") isMultiTouch = Get<Input>().IsMultiTouch();
    });
    Start("Unknown");
    Start("A");

    EXPECT_EQ(Heard(),
              "tutorial_opened A, anal_sec_tutorial_opened A, does 0, tutorial_step A 0, anal_sec_tutorial_step A 70, "
              "does 2, tutorial_step A 2, does 1, tutorial_step A 1, tutorial_completed A");
    EXPECT_FALSE(isMultiTouch);
    EXPECT_THAT(Saved().Steps().At("A"), ElementsAre(0, 2, 1));
    // A tutorial defined with isMain false does not count as completed even after its last step,
    // unlike B in the next test.
    EXPECT_FALSE(Runner().TutorialCompleted("A"));
    EXPECT_TRUE(Get<Input>().IsMultiTouch());
    EXPECT_FALSE(Get<IGameManager>().IsTutorialState());
    EXPECT_TRUE(Runner().HudController);
}

TEST_F(Tutorials, EndTheirStepWhenClosedFromOutsideAndMakeWayForTheNext) {
    Define("A", R"([{"config": {"waits": true}}, {}])");
    Define("B", "[{}]");
    Start("A");
    Start("B");
    Start("B");
    EXPECT_EQ(Heard(), "tutorial_opened A, does 0");
    Get<SignalBus>().Fire<OnLoadingScreenClosedSignal>();
    // Neither entity may close A: B is only waiting, and the other entity has A's id but another
    // type.
    Get<SignalBus>().Fire(InvokeTriggerSignal{{{"tutorials", "B"}, {"others", "A"}}, TriggerState::CLOSE});
    EXPECT_EQ(Heard(), "");

    Get<SignalBus>().Fire(InvokeTriggerSignal{{{"tutorials", "A"}}, TriggerState::CLOSE});
    const std::string b = ", tutorial_opened B, does 0, tutorial_step B 0, tutorial_completed B";
    // Closing A ends its waiting step and skips the next one, with no report for either. B was
    // asked for twice while A was running, so it plays twice.
    EXPECT_EQ(Heard(), "cleans, tutorial_completed A" + b + b);
    EXPECT_TRUE(Runner().TutorialCompleted("B"));

    // Before it has a layer, and then with nothing to close.
    Start("A");
    Runner().CloseActiveTutorial();
    Runner().CloseActiveTutorial();
    EXPECT_EQ(Heard(), "tutorial_completed A");

    // From inside its own step.
    const Subscription closer = Get<SignalBus>().On<GameEventSignal>([this](auto& event) {
        // The close comes from within the step's own signal, so the completion is reported before
        // the step has come to clean up.
        if (event.Eventname == "does") Runner().CloseActiveTutorial();
    });
    Start("A");
    EXPECT_EQ(Heard(), "tutorial_opened A, does 0, tutorial_completed A, cleans");
}

TEST_F(Tutorials, RetryAFailingStepSlowlyAndThenGiveUpOrAtOnceWhenSecondary) {
    const std::string longError(300, 'x');
    Define("Main",
           Format(R"([{{"command": "Nonsense", "flow": {{"fail": 2}}}}, {{}}, {{"config": {{"error": "{0}"}}}}, {{}}])",
                  longError));
    Start("Main");
    // The unknown command at step 0 fails at once and its fail exit leads to 2. Step 2 is run five
    // times in all, but its failure is reported just once, and then the tutorial ends without step
    // 3. The retries are spread out, hence the ten seconds.
    EXPECT_EQ(Heard(10),
              "tutorial_opened Main, main_tutorial_exception Main 0, tutorial_step Main 0, "
              "does 2, main_tutorial_exception Main 2, tutorial_step Main 2, does 2, does 2, does 2, does 2, "
              "tutorial_completed Main");
    EXPECT_THAT(Saved().Steps().At("Main"), ElementsAre(0, 2));
    // The reported error is cut to 254 characters, while the log has all 300.
    EXPECT_EQ(reportedError, longError.substr(0, 254));
    EXPECT_THAT(log.Errors(),
                HasSubstr("Exception in command TestStep. TutorialID: Main. CommandIndex: 2 \n " + longError));
    EXPECT_FALSE(Runner().TutorialCompleted("Main"));

    Get<SignalBus>().Fire(OpenWindowSignal{"StockWindow"});
    Settle();
    Define("Side", R"([{"command": "SimulateClickCommand"}, {}])", false);
    Start("Side");
    // An open window holds the tutorial back, and it starts once the window has closed. A
    // secondary tutorial then ends at its first failure, with no retry and no step 1.
    EXPECT_EQ(Heard(), "");
    Get<SignalBus>().Fire(CloseWindowSignal{"StockWindow"});
    EXPECT_EQ(Heard(),
              "tutorial_opened Side, anal_sec_tutorial_opened Side, second_tutorial_exception Side 0, "
              "tutorial_step Side 0, tutorial_completed Side");
    log.Clear();
}

TEST_F(Tutorials, ResumeAtTheLastSafeStepAfterWhatItDependsOn) {
    struct Case {
        const char* Steps;
        int Reached;
        const char* Played;
    };
    // Play resumes at the last safe step that was reached, or at 0 if there is none. In the second
    // case 2 was reached, so it goes back to 1, and only step 3 is new and reported. A saved step
    // past the end, 9, still falls back to the safe step 1. Dependencies are offsets: from step 2,
    // -1 and -2 play 1 and 0 first, and -7 points before the start and is passed over.
    const Case cases[] = {
        {R"([{}, {"safe": true}, {}, {"safe": true}])", 3, "does 3"},
        {R"([{}, {"safe": true}, {}, {"safe": true}])", 2, "does 1, does 2, does 3, tutorial_step A 3"},
        {R"([{}, {}])", 1, "does 0, does 1"},
        {R"([{}, {"safe": true}])", 9, "does 1"},
        {R"([{}, {"flow": {"success": 9}}, {"safe": true, "dependency": [-1, -2, -7]}])", 2, "does 1, does 0, does 2"},
    };
    for (const auto& [steps, reached, played] : cases) {
        Define("A", steps);
        Saved().Open("A");
        // Records every step up to the one reached, as if it had been played. The signal after it
        // resumes the tutorial, which is not reported as opened again.
        for (int step = 0; step <= reached; ++step) Saved().SetStep(step);
        Get<SignalBus>().Fire<OnLoadingScreenClosedSignal>();
        EXPECT_EQ(Heard(), Format("{0}, tutorial_completed A", played)) << steps;
    }

    // A launch that is under way is not doubled.
    Define("A", "[{}]");
    Start("A");
    Get<SignalBus>().Fire<OnLoadingScreenClosedSignal>();
    EXPECT_EQ(Heard(), "tutorial_opened A, does 0, tutorial_step A 0, tutorial_completed A");
}

TEST_F(Tutorials, ThatTheBalanceHasDroppedAreForgottenAndHoldNoneUp) {
    // A copy, so the id outlives the balance of the first start. Any tutorial that the balance has
    // will do.
    const std::string known = Get<TutorialsPublicModel>().Content().Keys().front();
    // The two unknown ids are opened first, so the known one waits behind them. After the restart
    // it must be the active one, with no trace of the others in the steps or the queue.
    for (const std::string id : {"Gone", "AlsoGone", known.c_str()}) Saved().Open(id);
    StartGame();
    EXPECT_EQ(Saved().Active(), known);
    EXPECT_THAT(Saved().Steps().Keys(), ElementsAre(known));
    EXPECT_THAT(Saved().TutorialsQueue(), ElementsAre());
}

}  // namespace
}  // namespace Ombrel::Tuppet
