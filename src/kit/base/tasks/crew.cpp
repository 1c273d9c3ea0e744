#include "kit/base/tasks/crew.h"

#include <sched.h>

#include <algorithm>
#include <system_error>

namespace Ombrel::Kit {
namespace {

/// Those that this program may use, which can be fewer than the machine has.
int CountProcessors() {
    cpu_set_t allowed;
    return sched_getaffinity(0, sizeof allowed, &allowed) == 0 ? CPU_COUNT(&allowed) : 1;
}

}  // namespace

Crew::~Crew() {
    const std::scoped_lock lock(_lock);
    _isStopping = true;
    _hasWork.notify_all();
}

void Crew::Share(int count, FunctionRef<void(int)> work) {
    if (count <= 1) {
        if (count == 1) work(0);
        return;
    }
    if (_helpers.empty()) Start();
    {
        const std::scoped_lock lock(_lock);
        _work = &work;
        _count = count;
        _next = 0;
    }
    _hasWork.notify_all();
    TakeParts();

    // Whoever wakes up from now on finds no part left, and does not begin.
    std::unique_lock lock(_lock);
    _isDone.wait(lock, [this] { return _busy == 0; });
}

void Crew::Start() {
    constexpr int Most = 8;
    static const int helpers = std::min(CountProcessors(), Most) - 1;
    try {
        for (int i = 0; i < helpers; ++i) _helpers.emplace_back([this] { Help(); });
    } catch (const std::system_error&) {
        // The system gives no more threads. Those that there are do all the work.
    }
}

void Crew::Help() {
    std::unique_lock lock(_lock);
    while (true) {
        _hasWork.wait(lock, [this] { return _isStopping || _next < _count; });
        if (_isStopping) return;
        ++_busy;
        lock.unlock();
        TakeParts();
        lock.lock();
        if (--_busy == 0) _isDone.notify_one();
    }
}

void Crew::TakeParts() {
    for (int part = _next++; part < _count; part = _next++) (*_work)(part);
}

}  // namespace Ombrel::Kit
