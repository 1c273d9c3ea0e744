// queue open A then fade and close B then fail
//
// Each such line is one request to the command queue: "then" makes a pack of commands in a row, and "and", which binds
// closer, one of commands side by side. The game runs on only with the next line that waits.
#include "flow/engine/commands/command_manager.h"
#include "flow/engine/commands/command_packs.h"
#include "flow/engine/commands/screen_fade_command.h"
#include "flow/engine/commands/window_commands.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

struct FailingCommand : ICommand {
    Task<> LaunchAsync() override { throw std::runtime_error("the story's command fails"); }
};

std::shared_ptr<ICommand> ReadCommand(Words& words) {
    if (words.Take("open")) return std::make_shared<OpenWindowCommand>(words.Next("a window"));
    if (words.Take("close")) return std::make_shared<CloseWindowCommand>(words.Next("a window"));
    if (words.Take("fade"))
        return std::make_shared<ScreenFadeCommand>(ScreenFadeParams{"Story", 0.5f, {0, 0, 0, 1}, 1});
    words.Require("fail");
    return std::make_shared<FailingCommand>();
}

void QueueCommands(Story& story, Words& words) {
    const auto inARow = std::make_shared<CommandPack>();
    do {
        const auto sideBySide = std::make_shared<ParallelCommandPack>();
        do sideBySide->AddParallel(ReadCommand(words));
        while (words.Take("and"));
        inARow->Add(sideBySide);
    } while (words.Take("then"));
    story.Get<SignalBus>().Fire(RegisterCommandSignal{inARow});
}
STORY_VERB("queue", QueueCommands)

Finding AreCommandsRunning(Story& story, Words&) {
    const bool isWorking = story.Get<CommandManager>().Working();
    return {isWorking, isWorking ? "the command queue is busy" : "the command queue is idle"};
}
STORY_CONDITION("commands", AreCommandsRunning)

}  // namespace
}  // namespace Ombrel::Tuppet
