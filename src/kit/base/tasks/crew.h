#pragma once

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <thread>
#include <vector>

#include "kit/base/function_ref.h"

namespace Ombrel::Kit {

/// Threads that help with work which must be done within a frame and falls into many parts. They start at the first
/// need, one for each further processor.
class Crew {
public:
    ~Crew();

    /// Calls `work`, which may not throw, with each number below `count`, several at once. Returns when all is done.
    void Share(int count, FunctionRef<void(int part)> work);

private:
    void Start();
    void Help();
    void TakeParts();

    std::mutex _lock;
    std::condition_variable _hasWork;
    std::condition_variable _isDone;
    const FunctionRef<void(int)>* _work = nullptr;
    int _count = 0;
    std::atomic<int> _next = 0;
    int _busy = 0;
    bool _isStopping = false;
    std::vector<std::jthread> _helpers;
};

}  // namespace Ombrel::Kit
