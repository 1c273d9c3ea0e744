// measures [FILTER] [--no-bars]: prints a row for each measure whose name holds FILTER, and fails when one takes
// longer than its bar allows. With --no-bars it fails only when a measure does not run. A FILTER that fits none is
// refused.
#include "measure.h"

#include <cstdio>

#include "kit/base/child_process.h"
#include "kit/base/numbers.h"
#include "kit/base/text.h"

namespace Ombrel {
namespace {

using Kit::Format;

struct Row {
    std::string Name;
    double Factor;
    double ExtraSeconds = 0;
    Unit In = Unit::Seconds;
    /// Null for what is timed.
    Figures (*Find)() = nullptr;
};

std::vector<Row>& Rows() {
    static std::vector<Row> rows;
    return rows;
}

void Register(Row row, Measure::Subject ours, Measure::Subject peer, Measure::Runs runs) {
    for (const auto& [side, subject] : {std::pair{"/ours", ours}, {"/peer", peer}}) {
        auto* timed = benchmark::RegisterBenchmark((row.Name + side).c_str(), subject);
        runs == Measure::Runs::Once ? timed->Iterations(1) : timed->MinTime(0.1);
    }
    Rows().push_back(std::move(row));
}

/// Keeps the best time of all runs that it is told of: other work on the machine only ever adds time.
class BestTime : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context&) override { return true; }

    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            if (run.error_occurred)
                std::fprintf(stderr, "%s: %s\n", run.benchmark_name().c_str(), run.error_message.c_str());
            else
                Seconds = std::min(Seconds, run.real_accumulated_time / static_cast<double>(run.iterations));
        }
    }

    double Seconds = std::numeric_limits<double>::infinity();
};

std::string TimeText(double seconds) {
    if (seconds < 1e-6) return Format("{0:0.0} ns", seconds * 1e9);
    if (seconds < 1e-3) return Format("{0:0.0} us", seconds * 1e6);
    return Format("{0:0.0} ms", seconds * 1e3);
}

std::string TextOf(Unit unit, double amount) {
    return unit == Unit::Seconds ? TimeText(amount) : Format("{0:0.0} MB", amount);
}

void Print(const std::array<std::string, 6>& cells) {
    std::printf("%-40s %10s %10s %6s %11s %s\n", cells[0].c_str(), cells[1].c_str(), cells[2].c_str(), cells[3].c_str(),
                cells[4].c_str(), cells[5].c_str());
    std::fflush(stdout);
}

constexpr Figures Unknown{std::numeric_limits<double>::infinity(), std::numeric_limits<double>::infinity()};

bool IsWithin(const Row& row, const Figures& figures) {
    return std::isfinite(figures.Peer) && figures.Ours <= figures.Peer * row.Factor + row.ExtraSeconds;
}

/// Takes turns between ours and the peer, and goes on for longer while the bar is missed.
Figures Time(const Row& row, bool hasBars) {
    constexpr int LeastRounds = 3;
    constexpr int MostRounds = 10;
    BestTime ours, peer;
    const auto best = [&] { return Figures{ours.Seconds, peer.Seconds}; };
    for (int round = 0; round < LeastRounds || (hasBars && round < MostRounds && !IsWithin(row, best())); ++round) {
        benchmark::RunSpecifiedBenchmarks(&ours, "^" + row.Name + "/ours");
        benchmark::RunSpecifiedBenchmarks(&peer, "^" + row.Name + "/peer");
    }
    return best();
}

constexpr auto FindOption = "--find";

/// In the process that `AskProcess` starts.
int Answer(std::string_view name) try {
    const Figures found = std::ranges::find(Rows(), name, &Row::Name)->Find();
    std::printf("\n%.9g %.9g\n", found.Ours, found.Peer);
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s: %s\n", name.data(), error.what());
    return 1;
}

Figures AskProcess(const Row& row) {
    Kit::ChildProcess process({std::filesystem::canonical("/proc/self/exe"), FindOption, row.Name});
    Figures found = Unknown;
    while (const std::optional<std::string> line = process.ReadLine())
        if (Figures read; std::sscanf(line->c_str(), "%lg %lg", &read.Ours, &read.Peer) == 2) found = read;
    return process.Wait() == 0 ? found : Unknown;
}

/// Other work on the machine can only make a figure worse, so a bar that is missed gets two more tries.
Figures Find(const Row& row, bool hasBars) {
    Figures best = AskProcess(row);
    for (int tries = 2; hasBars && tries > 0 && !IsWithin(row, best); --tries) {
        const Figures found = AskProcess(row);
        if (!(best.Ours / best.Peer <= found.Ours / found.Peer)) best = found;  // also when none was found before
    }
    return best;
}

bool Holds(const Row& row, bool hasBars) {
    const Figures found = row.Find ? Find(row, hasBars) : Time(row, hasBars);
    const bool isWithin = IsWithin(row, found);
    Print({row.Name, TextOf(row.In, found.Ours), TextOf(row.In, found.Peer),
           Format("{0:0.00}", found.Ours / found.Peer),
           row.ExtraSeconds > 0 ? "+" + TimeText(row.ExtraSeconds) : Format("{0:0.00}", row.Factor),
           isWithin ? "" : "OVER"});
    return hasBars ? isWithin : std::isfinite(found.Ours + found.Peer);
}

}  // namespace

Measure::Measure(std::string name, Subject ours, Subject peer, Times bar) {
    Register({std::move(name), bar.Factor}, ours, peer, Runs::Many);
}
Measure::Measure(std::string name, Subject ours, Subject peer, Plus bar, Runs runs) {
    Register({std::move(name), 1, bar.Seconds}, ours, peer, runs);
}
Measure::Measure(std::string name, Unit unit, Figures (*find)(), Times bar) {
    Rows().push_back({std::move(name), bar.Factor, 0, unit, find});
}

}  // namespace Ombrel

int main(int count, char** arguments) {
    using namespace Ombrel;
    if (count == 3 && arguments[1] == std::string_view(FindOption)) return Answer(arguments[2]);

    std::string_view filter;
    bool hasBars = true;
    for (int index = 1; index < count; ++index) {
        if (std::string_view(arguments[index]) == "--no-bars")
            hasBars = false;
        else
            filter = arguments[index];
    }
    int onlyTheName = 1;
    benchmark::Initialize(&onlyTheName, arguments);

    std::erase_if(Rows(), [&](const Row& row) { return !row.Name.contains(filter); });
    if (Rows().empty()) {
        std::fprintf(stderr, "No measure's name holds \"%s\"\n", filter.data());
        return 1;
    }
    Print({"name", "ours", "peer", "ratio", "bar", ""});
    std::ranges::sort(Rows(), {}, &Row::Name);
    bool allHold = true;
    for (const Row& row : Rows()) allHold &= Holds(row, hasBars);
    return allHold ? 0 : 1;
}
