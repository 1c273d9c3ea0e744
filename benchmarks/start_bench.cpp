// The real program from its first instruction to its last, beside one that only opens a window.
#include <spawn.h>
#include <sys/wait.h>

#include "kit/base/files.h"
#include "measure.h"
#include "stories/runner/game_driver.h"

namespace Ombrel::Tuppet {
namespace {

// Starts whole programs as child processes and times them from spawn to exit. TimeProgram does the
// work: it finds the program beside this one, passes its words and waits for it. The callers
// choose the program and its data folder, which is kept between runs or emptied before each,
// outside the timed part. OpenEmptyWindow is the peer of all three measures.
enum class Folder { Kept, Emptied };

Path DataFolder() { return ContentFolder().parent_path() / "measured-player"; }

/// Runs a program that was built beside this one to its end, with a window that nobody sees.
void TimeProgram(benchmark::State& state, std::string_view name, std::vector<std::string> words,
                 Folder folder = Folder::Kept) {
    words.insert(words.begin(), std::filesystem::canonical("/proc/self/exe").replace_filename(name));
    // These point into the strings of words, which must not change from here on. The list ends
    // with a null, as posix_spawn requires.
    std::vector<char*> arguments;
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    char video[] = "SDL_VIDEODRIVER=dummy", audio[] = "SDL_AUDIODRIVER=dummy";
    char* environment[] = {video, audio, nullptr};
    for (auto _ : state) {
        if (folder == Folder::Emptied) {
            state.PauseTiming();
            std::filesystem::remove_all(DataFolder());
            state.ResumeTiming();
        }
        pid_t id = 0;
        // Starting at 1 makes a failed spawn count as a failed program.
        int status = 1;
        if (posix_spawn(&id, arguments[0], nullptr, nullptr, arguments.data(), environment) == 0)
            waitpid(id, &status, 0);
        if (status != 0) return state.SkipWithError("The program failed");
    }
}

void OpenEmptyWindow(benchmark::State& state) { TimeProgram(state, "empty_window", {}); }

void DrawFirstFrame(benchmark::State& state) {
    TimeProgram(state, "tuppet", {"--frames", "1", "--data", DataFolder()});
}

void MeetNewPlayer(benchmark::State& state) {
    TimeProgram(state, "start_to_town", {"--data", DataFolder()}, Folder::Emptied);
}

void MeetPlayerOfLevel25(benchmark::State& state) {
    GameDriver driver;
    driver.StartPrepared(25);
    // The driver quits first, so that the timed program does not share the data folder with a
    // running game.
    driver.Quit();
    TimeProgram(state, "start_to_town", {"--data", driver.options.DataFolder});
}

const Measure firstFrame("start/to-first-frame", DrawFirstFrame, OpenEmptyWindow, Plus{0.3});
const Measure newPlayer("start/new-player-to-town", MeetNewPlayer, OpenEmptyWindow, Plus{0.5});
const Measure knownPlayer("start/level-25-to-town", MeetPlayerOfLevel25, OpenEmptyWindow, Plus{0.8});

}  // namespace
}  // namespace Ombrel::Tuppet
