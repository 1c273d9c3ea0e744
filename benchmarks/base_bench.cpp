/*
 * Times four basic tools of the kit. Three stand beside the barest code for the same job: a signal
 * beside a list of functions, a task beside its raw coroutine handle, and an injected service
 * beside a `unique_ptr`. The fourth compares a frame with 10 000 sleeping tasks to a frame with
 * one.
 */
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/container.h"
#include "kit/base/wiring/signal_bus.h"
#include "measure.h"

namespace Ombrel::Kit {
namespace {

constexpr int ListenerCount = 16;

struct CountSignal {
    int Amount = 1;
};

void FireSignal(benchmark::State& state) {
    SignalBus signals;
    Subscriptions subscriptions;
    std::array<int, ListenerCount> totals{};
    // Each listener keeps a reference to its own total; the array never moves, so the references
    // stay good.
    for (int& total : totals)
        subscriptions += signals.On<CountSignal>([&total](CountSignal& signal) { total += signal.Amount; });
    for (auto _ : state) signals.Fire(CountSignal{});
    benchmark::DoNotOptimize(totals);
}

void CallFunctions(benchmark::State& state) {
    std::vector<std::function<void(CountSignal&)>> functions;
    std::array<int, ListenerCount> totals{};
    for (int& total : totals) functions.emplace_back([&total](CountSignal& signal) { total += signal.Amount; });
    for (auto _ : state) {
        // Made anew each time, because the other side fires a new signal each time too.
        CountSignal signal;
        for (const auto& function : functions) function(signal);
    }
    benchmark::DoNotOptimize(totals);
}

const Measure fire("signals/fire-to-16", FireSignal, CallFunctions, Times{1.5});

Task<> CountForEver(int& count) {
    // Suspends on each turn and never ends, so it can be resumed as often as the benchmark likes.
    for (;; ++count) co_await std::suspend_always();
}

void ResumeTask(benchmark::State& state) {
    int count = 0;
    const Task<> task = CountForEver(count);
    for (auto _ : state) task.State()->Resume();
}

void ResumeHandle(benchmark::State& state) {
    int count = 0;
    const Task<> task = CountForEver(count);
    using Promise = Task<>::promise_type;
    // Gets the handle back from the promise, so that the peer resumes the same coroutine without
    // going through the task's state.
    auto handle = std::coroutine_handle<Promise>::from_promise(static_cast<Promise&>(*task.State()));
    // Hides the handle's origin from the compiler, which might otherwise resolve the resume at
    // compile time.
    benchmark::DoNotOptimize(handle);
    for (auto _ : state) handle.resume();
}

const Measure resume("tasks/resume", ResumeTask, ResumeHandle, Times{3});

Task<> Sleep(double seconds) { co_await Delay(seconds); }

template <int Sleepers>
void StepFrames(benchmark::State& state) {
    FrameLoop loop;
    TaskScope scope;
    // A frame passes a thirtieth of a second, so sleeps of 1e9 seconds and more do not end during
    // the measure. Each differs by a second, so no two are of equal length.
    for (int index = 0; index < Sleepers; ++index) scope.Start(Sleep(1e9 + index));
    for (auto _ : state) loop.Step(1.0 / 30);
}

const Measure sleepers("tasks/frame-with-10000-asleep", StepFrames<10000>, StepFrames<1>, Times{1.2});

struct Counter {
    // Must stay a real call, or the additions could be folded together and the cost of the pointer
    // would vanish.
    [[gnu::noinline]] void Add() { ++Total; }
    long Total = 0;
};

template <class Pointer>
void CallThrough(benchmark::State& state, Pointer& counter) {
    for (auto _ : state) {
        // Makes the compiler assume that memory has changed, so the pointer is read again for each
        // call.
        benchmark::DoNotOptimize(&counter);
        counter->Add();
    }
}

void CallThroughInject(benchmark::State& state) {
    Container container;
    container.Bind<Counter>();
    Inject<Counter> counter;
    CallThrough(state, counter);
}

void CallThroughPointer(benchmark::State& state) {
    auto counter = std::make_unique<Counter>();
    CallThrough(state, counter);
}

const Measure inject("container/call-through-inject", CallThroughInject, CallThroughPointer, Times{1.5});

}  // namespace
}  // namespace Ombrel::Kit
