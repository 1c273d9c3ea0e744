#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace Ombrel::Kit {

/// Threads for work that would hold up a frame, started as they are needed. Use it through `OnPool`.
class ThreadPool {
public:
    using Job = std::move_only_function<void()>;

    /// Finishes all jobs, also those that have not begun.
    ~ThreadPool();

    void Add(Job job);

    /// Blocks until no job is left.
    void WaitUntilIdle();

private:
    void Work();

    std::mutex _lock;
    std::condition_variable _hasWork;
    std::condition_variable _isIdle;
    std::deque<Job> _jobs;
    std::size_t _unfinished = 0;
    bool _isStopping = false;
    std::vector<std::jthread> _threads;
};

}  // namespace Ombrel::Kit
