#pragma once

#include <benchmark/benchmark.h>

#include <string>

namespace Ombrel {

/// One row of `./bench`: something of ours, timed beside a peer in the same run. A measure registers itself:
///
///     void FireSignal(benchmark::State& state) { for (auto _ : state) ...; }
///     const Measure fire("signals/fire-16", FireSignal, CallFunctions, Times{1.5});
class Measure {
public:
    using Subject = void (*)(benchmark::State&);

    /// Ours may take so many times as long as the peer.
    struct Times {
        double Factor;
    };

    /// Ours may take so much longer than the peer.
    struct Plus {
        double Seconds;
    };

    /// `Once` is for what happens only the first time, and so needs a long preparation for each run.
    enum class Runs { Many, Once };

    /// Two figures that no timed loop gives, such as memory or the longest of many frames.
    struct Figures {
        double Ours;
        double Peer;
    };
    enum class Unit { Seconds, Megabytes };

    Measure(std::string name, Subject ours, Subject peer, Times bar);
    Measure(std::string name, Subject ours, Subject peer, Plus bar, Runs runs = Runs::Many);

    /// `find` is called once in a process of its own: what was measured before leaves no trace in its memory. It throws
    /// where there is nothing to measure.
    Measure(std::string name, Unit unit, Figures (*find)(), Times bar);
};

using Times = Measure::Times;
using Plus = Measure::Plus;
using Figures = Measure::Figures;
using Unit = Measure::Unit;

}  // namespace Ombrel
