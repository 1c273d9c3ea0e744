/*
 * Runs queued jobs on at most eight threads, which share one queue and one lock. `_unfinished`
 * counts a job from `Add` until it has returned, and so decides both when a thread is added and
 * when `WaitUntilIdle` returns.
 */
#include "kit/base/tasks/thread_pool.h"

#include "kit/base/log.h"

namespace Ombrel::Kit {

ThreadPool::~ThreadPool() {
    const std::scoped_lock lock(_lock);
    _isStopping = true;
    // The lock is released at the end of this body; only then do the `jthread` members join, once
    // `Work` finds the queue empty.
    _hasWork.notify_all();
}

void ThreadPool::Add(Job job) {
    static const std::size_t mostThreads = std::clamp(std::thread::hardware_concurrency(), 2u, 8u);
    const std::scoped_lock lock(_lock);
    _jobs.push_back(std::move(job));
    if (++_unfinished > _threads.size() && _threads.size() < mostThreads) _threads.emplace_back([this] { Work(); });
    _hasWork.notify_one();
}

void ThreadPool::WaitUntilIdle() {
    std::unique_lock lock(_lock);
    _isIdle.wait(lock, [this] { return _unfinished == 0; });
}

void ThreadPool::Work() {
    std::unique_lock lock(_lock);
    while (true) {
        _hasWork.wait(lock, [this] { return _isStopping || !_jobs.empty(); });
        if (_jobs.empty()) return;
        Job job = std::move(_jobs.front());
        _jobs.pop_front();

        lock.unlock();
        // `job` is moved into a temporary, so what it captured is gone before it counts as
        // finished.
        Guarded("Work on a pool thread failed", std::exchange(job, nullptr));
        lock.lock();
        if (--_unfinished == 0) _isIdle.notify_all();
    }
}

}  // namespace Ombrel::Kit
