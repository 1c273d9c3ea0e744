// What a player of level 25 feels: the town with its traffic while all kinds of events and offers run.
#include <malloc.h>

#include <fstream>

#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/pictures/bitmap.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"
#include "measure.h"
#include "state/engine/town/units_model.h"
#include "stories/runner/monkey.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int SecondsToSettle = 10;

void Play(Story& story, std::string_view line) {
    if (const Result<> done = story.PlayLine(line); !done) throw std::runtime_error(done.error());
}

/// The large town, in the middle of a day.
struct LargeTown {
    LargeTown() {
        Play(Told, "start level 25 with events and offers");
        Told.Game().RunSeconds(SecondsToSettle);
    }

    Application& Game() { return *Told.Game().game; }
    Stage& GetStage() { return Told.Get<Stage>(); }

    Story Told{StoryOptions()};
};

// ---- Frames

template <bool IsDrawn>
void RunFrames(benchmark::State& state) {
    LargeTown town;
    town.GetStage().SetDrawing(IsDrawn);
    // The first frames bring the pictures into the renderer.
    town.Told.Game().RunFrames(10);
    for (auto _ : state) {
        if (IsDrawn) town.GetStage().MarkChanged();
        town.Game().RunFrame();
    }
}

const Measure undrawn("town/undrawn-frame", RunFrames<false>, RunFrames<true>, Times{0.05});

/// The least that drawing without a graphics card can cost.
void FillScreen(benchmark::State& state) {
    Bitmap screen(1280, 720);
    for (auto _ : state) {
        std::ranges::fill(screen.Pixels(), Pixel{0, 0, 0, 255});
        benchmark::DoNotOptimize(screen);
    }
}

constexpr double SixtiethOfASecond = 1.0 / 60;
const Measure drawn("town/drawn-frame", RunFrames<true>, FillScreen, Plus{SixtiethOfASecond});

/// The longest frame since `Longest` was last set. It counts what this thread did, so that a busy machine makes no
/// frame longer. Of work that several threads share, this one has its part until the end.
class FrameWatch {
public:
    FrameWatch() {
        _frames += FrameLoop::Current().On(Phase::Input, [this] { _began = Now(); });
        _frames += FrameLoop::Current().On(Phase::Cleanup, [this] { Longest = std::max(Longest, Now() - _began); });
    }

    double Longest = 0;

private:
    static double Now() {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
    }

    double _began = 0;
    Subscriptions _frames;
};

/// Opens and closes each window: those of the buildings by a tap, the others by their names. What needs to be told more
/// does not open, but it too is made and prepared.
void OpenEveryWindow(LargeTown& town, bool isDrawn, FunctionRef<void(const std::string& what)> hasOpened) {
    constexpr int FramesToOpen = 20;
    constexpr std::string_view Folder = "Windows/";
    // Many complain that they were told nothing.
    Log::PrintFrom(LogLevel{std::to_underlying(LogLevel::Exception) + 1});
    SignalBus& signals = town.Told.Get<SignalBus>();
    const auto finish = [&](const std::string& what) {
        town.Told.Game().RunFrames(FramesToOpen);
        hasOpened(what);
        town.GetStage().SetDrawing(false);
        signals.Fire(CloseAllWindowsSignal{true});
        town.Told.Game().Settle();
        town.GetStage().SetDrawing(isDrawn);
    };

    std::set<std::string> buildings;
    for (const auto& unit : town.Told.Get<UnitsModel>().GetAllUnits()) buildings.insert(unit->Id);
    for (const std::string& id : buildings) {
        std::ignore = town.Told.PlayLine("look at unit " + id);
        std::ignore = town.Told.PlayLine("tap unit " + id + " briefly");
        finish(id);
    }
    for (const std::string& key : town.Told.Get<ViewTemplates>().Keys()) {
        if (!key.starts_with(Folder) || key.find('/', Folder.size()) != key.npos) continue;
        signals.Fire(OpenWindowSignal{key.substr(Folder.size())});
        finish(key);
    }
}

/// Beside the time between two pictures on a screen that shows sixty in a second.
Figures FindLongestOpening() {
    LargeTown town;
    town.GetStage().SetDrawing(true);
    town.Told.Game().RunFrames(10);

    FrameWatch watch;
    std::map<double, std::string> openings;
    OpenEveryWindow(town, true, [&](const std::string& what) { openings[std::exchange(watch.Longest, 0)] = what; });
    const auto& [longest, where] = *openings.rbegin();
    std::fprintf(stderr, "The longest frame came with %s.\n", where.c_str());
    return {longest, SixtiethOfASecond};
}

const Measure opening("town/longest-first-opening", Unit::Seconds, FindLongestOpening, Times{2});

// ---- Memory

/// `getrusage` would also count the process that started this one.
double PeakMegabytes() {
    constexpr std::string_view Title = "VmHWM:";
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with(Title)) return std::stod(line.substr(Title.size())) / 1024;
    throw std::runtime_error("The system does not tell the peak of memory");
}

Figures FindPeak() {
    constexpr double Allowed = 300;
    LargeTown town;
    OpenEveryWindow(town, false, [](const std::string&) {});
    return {PeakMegabytes(), Allowed};
}

const Measure peak("memory/every-window-opened", Unit::Megabytes, FindPeak, Times{1});

/// What the heap holds, without the gaps that large pictures open and close again.
double UsedMegabytes() {
    const struct mallinfo2 heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / (1 << 20);
}

Figures FindGrowthByVisits() {
    LargeTown town;
    auto visitUntil = [&town, visits = 0](int count) mutable {
        for (; visits < count; ++visits) {
            Play(town.Told, "visit bot");
            Play(town.Told, "visit home");
        }
        return UsedMegabytes();
    };
    const double few = visitUntil(10);
    return {visitUntil(100), few};
}

const Measure visits("memory/100-visits-against-10", Unit::Megabytes, FindGrowthByVisits, Times{1.1});

double MedianOf(std::span<double> figures) {
    const auto middle = figures.begin() + std::ssize(figures) / 2;
    std::ranges::nth_element(figures, middle);
    return *middle;
}

/// One step may find a large window open and the next a game that has just ended, so the median of each half counts.
Figures FindGrowthByMonkey() {
    constexpr int Steps = 20'000;
    Story story{StoryOptions()};
    int lines = 0;
    std::vector<double> used;
    const auto count = [&](const std::string&) {
        if (++lines % 50 == 0) used.push_back(UsedMegabytes());
    };
    if (const Result<> played = Monkey(story, {.Steps = Steps, .Level = 12}, count).Play(); !played)
        throw std::runtime_error(played.error());
    const std::span all(used);
    return {MedianOf(all.subspan(all.size() / 2)), MedianOf(all.first(all.size() / 2))};
}

const Measure monkey("memory/20000-random-steps-against-10000", Unit::Megabytes, FindGrowthByMonkey, Times{1.05});

}  // namespace
}  // namespace Ombrel::Tuppet
