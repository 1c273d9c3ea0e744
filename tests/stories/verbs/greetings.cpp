// What the game opens by itself when somebody comes to play.
#include "kit/device/input.h"
#include "stories/runner/story.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr double SecondsOfPeace = 6;
constexpr double SecondsToRead = 1;

/// Closes one window after the other until none comes any more.
void CloseGreetings(Story& story, Words& words) {
    GameDriver& game = story.Game();
    const IWindowManager& windows = game.Get<IWindowManager>();
    const int most = words.Integer();
    std::vector<std::string> names;
    while (game.RunUntil([&] { return windows.HasOpenWindow(); }, SecondsOfPeace)) {
        game.RunSeconds(SecondsToRead);
        const IWindowController* window = windows.GetTopWindow();
        if (!window) continue;
        names.push_back(window->Object().Name());
        if (std::ssize(names) > most)
            throw std::runtime_error(Format("more than {0} windows came by themselves: {1}", most, Join(names, ", ")));
        game.PressKey(Key::Back);
        game.Settle();
    }
}
STORY_VERB("greetings", CloseGreetings)

}  // namespace
}  // namespace Ombrel::Tuppet
