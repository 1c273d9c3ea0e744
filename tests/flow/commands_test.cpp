/*
 * Queues commands by signal on a CommandManager and reads back the order in which they ran, then
 * covers window, dialog, hint and fade commands and the service that makes commands from string
 * keys. NotedCommand writes its start and end into the fixture's shared `notes`, so nesting and
 * overlap show as brackets. Registering a command does not run it: a test has to step or settle
 * the scene before it reads the notes, and Working tells whether the queue is still busy.
 */
#include "flow/engine/commands/command_manager.h"
#include "flow/engine/commands/command_packs.h"
#include "flow/engine/commands/command_service.h"
#include "flow/engine/commands/screen_fade_command.h"
#include "flow/engine/commands/window_commands.h"
#include "support/windows_test.h"
#include "ui/components/engine/hints/hint_params.h"

namespace Ombrel::Tuppet {

namespace {

using testing::HasSubstr;

/// Writes "(name" when it is launched and "name)" when it ends.
struct NotedCommand : ICommand {
    // The failure comes after the delay and before the closing note, so a failed command leaves
    // "(bad" without its "bad)". Without Seconds nothing suspends, and the command is over within
    // the call.
    Task<> LaunchAsync() override {
        *Notes += "(" + Name;
        if (During) During();
        if (Seconds > 0) co_await Delay(Seconds);
        if (Name == "bad") throw std::runtime_error("a bad command");
        *Notes += Name + ")";
    }

    std::string* Notes = nullptr;
    std::string Name;
    double Seconds = 0;
    std::function<void()> During;
};
REGISTER_TYPE(ICommand, NotedCommand, "NotedCommand")

class Commands : public WindowsTest {
protected:
    Commands() {
        container.Bind<CommandManager>();
        for (const char* name : {"A", "B", "DialogWindow"})
            templates.Define(Format("Windows/{0}", name),
                             R"({"BaseWindowController": {}, "children": [{"use": "Common/AnimatedWindow"}]})");
        Boot();
        templates.Instantiate("Windows/ScreenFade", root);
    }

    std::shared_ptr<NotedCommand> Noted(std::string name, double seconds = 0) {
        auto command = std::make_shared<NotedCommand>();
        command->Notes = &notes;
        command->Name = std::move(name);
        command->Seconds = seconds;
        return command;
    }

    void Queue(std::shared_ptr<ICommand> command, int weight = 0) {
        signals.Fire(RegisterCommandSignal{std::move(command), weight});
    }
    // After settling, Working stays true only if the command is still waiting for something.
    template <class T, class... Arguments>
    void Run(Arguments... arguments) {
        Queue(std::make_shared<T>(arguments...));
        Settle();
    }
    bool Working() { return container.Get<CommandManager>().Working(); }

    std::string notes;
};

TEST_F(Commands, TheHeaviestRunsFirstAndEqualOnesInTheirOrderAllInOneFrame) {
    const auto first = Noted("a");
    // Queues "d" while "a" is running. Its weight of 1 puts it before "b", which has been waiting
    // with weight 0.
    first->During = [this] { Queue(Noted("d"), 1); };
    Queue(first);
    Queue(Noted("b"));
    Queue(Noted("c"), 5);
    EXPECT_TRUE(Working());
    EXPECT_EQ(notes, "");

    // One step empties the queue: c with weight 5, then a, then the newly added d, then b.
    Step();
    EXPECT_EQ(notes, "(cc)(aa)(dd)(bb)");
    EXPECT_FALSE(Working());
}

TEST_F(Commands, AFailureEndsItsPackButNeitherItsParallelsNorTheQueue) {
    const auto row = std::make_shared<CommandPack>();
    row->Add(Noted("a", 0.1)).Add(Noted("bad")).Add(Noted("never"));
    const auto together = std::make_shared<ParallelCommandPack>();
    // All three start together. "bad" fails at 0.1 seconds, "short" ends at 0.2 and "long" at 0.5,
    // so the notes read (long(bad(shortshort)long).
    together->AddParallel(Noted("long", 0.5)).AddParallel(Noted("bad", 0.1)).AddParallel(Noted("short", 0.2));
    for (const auto& command : std::vector<std::shared_ptr<ICommand>>{
             row, together, std::make_shared<CommandPack>(), std::make_shared<ParallelCommandPack>(), Noted("z")})
        Queue(command);
    Settle();

    // In the first pack "bad" stops "never" from starting. The two empty packs end without a
    // trace, and "z" shows that the queue went on after both failures.
    EXPECT_EQ(notes, "(aa)(bad(long(bad(shortshort)long)(zz)");
    EXPECT_EQ(log.Errors(), "A command failed: a bad command\nA command failed: a bad command\n");
    EXPECT_FALSE(Working());
}

TEST_F(Commands, WindowCommandsEndWhenTheWindowHasOpenedOrClosed) {
    // An unnamed command puts the window stack between its brackets. As it waits in the same
    // queue, it sees the stack as the command before it left it.
    const auto look = [this] {
        const auto command = Noted("");
        command->During = [this] { notes += Stack(); };
        Queue(command);
    };
    Queue(std::make_shared<OpenWindowCommand>("A"));
    look();
    Queue(std::make_shared<CloseWindowCommand>("A"));
    look();
    Settle();
    EXPECT_EQ(notes, "(A)()");
}

TEST_F(Commands, NoneWaitsForAReportThatCannotCome) {
    // Closing a window that is not open, opening one that does not exist, a dialog that nobody
    // starts and a second opening of A must all end by themselves, or they would hold the queue
    // for good.
    Run<CloseWindowCommand>("A");
    Run<OpenWindowCommand>("Missing");
    Run<OpenDialogCommand>(7);
    EXPECT_THAT(log.Problems(), HasSubstr("The dialog 7 did not start"));
    Run<OpenWindowCommand>("A");
    Run<OpenWindowCommand>("A");
    EXPECT_FALSE(Working());

    // B waits behind A, until its request is cancelled.
    Run<OpenWindowCommand>("B");
    EXPECT_TRUE(Working());
    Close("B");
    Settle();
    EXPECT_FALSE(Working());
    EXPECT_EQ(Stack(), "A");
}

TEST_F(Commands, AHintAndTheDailyBonusAreOnlyAskedFor) {
    const Subscription hints = signals.On<HintCloudSignal>([this](auto& signal) { notes += signal.HintCloudId; });
    // Both launches are done on return, before the scene has settled, so neither waits for what it
    // asked for.
    EXPECT_TRUE(ShowHintsCommand("Cloud", DescriptionTextsHintParam{}).LaunchAsync().IsDone());
    EXPECT_TRUE(OpenDailyBonusWindowCommand("A").LaunchAsync().IsDone());
    Settle();
    EXPECT_EQ(notes + Stack(), "CloudA");
}

TEST_F(Commands, ADialogHoldsTheQueueUntilItsWindowCloses) {
    // Plays the part of the dialog system by opening the window for dialog 12. The id comes in as
    // the text "12" and has to be read as a number.
    signals.On<OpenDialogSignal>([this](auto& signal) { signal.DialogId == 12 ? Open("DialogWindow") : void(); })
        .Detach();
    Run<OpenDialogCommand>(Value::Map{{"dialogId", "12"}});
    EXPECT_TRUE(Working());
    Close("DialogWindow");
    Settle();
    EXPECT_FALSE(Working());

    // A missing id and one with a trailing letter are refused in the constructor, before anything
    // is queued.
    EXPECT_ANY_THROW(OpenDialogCommand(Value::Map{}));
    EXPECT_ANY_THROW(OpenDialogCommand(Value::Map{{"dialogId", "12b"}}));
}

TEST_F(Commands, AFadeMadeByItsKeyCoversHoldsAndUncovers) {
    CommandService service;
    const Value::Map config{{"prefabName", "Night"}, {"fadingDuration", 0.5}, {"fadingDelay", 1}};
    Task<int> fade = service.CreateTutorialCommandByKey("ScreenFadeCommand", {{"config", config}})->LaunchStepAsync();
    signals.Fire(FadingPartFinished{"Another"});
    // Covering takes 0.5 seconds, holding 1 and uncovering 0.5, which makes 2: the fade still runs
    // at 1.9 and is done at 2.2. The report about another prefab must not shorten it.
    Pass(1.9);
    EXPECT_FALSE(fade.IsDone());
    Pass(0.3);
    EXPECT_EQ(fade.TakeResult(), 1);

    EXPECT_NE(service.GetTutorialCommand<ScreenFadeCommand>(), nullptr);
    service.ClearActiveTutorialCommands();
    // NotedCommand is registered as a command but is no tutorial command: the tutorial call
    // answers null, whereas asking for a concrete type throws. Keys are case-sensitive, and none
    // of these failures may leave an active command behind.
    EXPECT_EQ(service.CreateTutorialCommandByKey("NotedCommand", {}), nullptr);
    EXPECT_THROW(service.CreateCommandByKey<ScreenFadeCommand>("NotedCommand"), std::bad_cast);
    EXPECT_ANY_THROW(service.CreateTutorialCommandByKey("ScreenFadeCommand", {{"config", nullptr}}));
    EXPECT_ANY_THROW(service.CreateTutorialCommandByKey("screenfadecommand", {{"config", config}}));
    EXPECT_THAT(log.Errors(), HasSubstr("Ключ команды screenfadecommand не найден."));
    EXPECT_EQ(service.GetTutorialCommand<ITutorialCommand>(), nullptr);
}

}  // namespace

}  // namespace Ombrel::Tuppet
