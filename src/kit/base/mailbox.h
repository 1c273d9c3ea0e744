#pragma once

#include <atomic>
#include <functional>
#include <mutex>
#include <vector>

namespace Ombrel::Kit {

/// Carries work from any thread to the thread of a frame loop.
class Mailbox {
public:
    using Letter = std::move_only_function<void()>;

    /// From any thread. Letters are run in the order of posting; after `Close` they are dropped.
    void Post(Letter letter);

    /// Runs what has been posted so far.
    void Deliver();

    void Close();

private:
    std::vector<Letter> TakeAll();

    std::mutex _lock;
    std::vector<Letter> _letters;
    std::atomic<bool> _hasLetters = false;
    bool _isClosed = false;
};

}  // namespace Ombrel::Kit
