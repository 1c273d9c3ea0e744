#pragma once

#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <vector>

namespace Ombrel::Kit {

/// Carries work from any thread to the thread of a frame loop.
class Mailbox {
public:
    using Letter = std::move_only_function<void()>;

    /// Announces a letter that another thread is going to post, so that `WaitForAnnounced` can wait for it.
    class Envelope {
    public:
        explicit Envelope(std::shared_ptr<Mailbox> mailbox);
        Envelope(Envelope&&) = default;
        /// One that was never posted is no longer waited for.
        ~Envelope() { Post(nullptr); }

        /// Once, from any thread.
        void Post(Letter letter);

    private:
        std::shared_ptr<Mailbox> _mailbox;
        std::uint64_t _number;
    };

    /// From any thread. Letters are run in the order of posting; after `Close` they are dropped.
    void Post(Letter letter);

    /// Blocks until every announced letter is there, and puts them into the order in which they were announced. What
    /// is delivered next then no longer depends on the speed of any thread.
    void WaitForAnnounced();

    /// Runs what has been posted so far.
    void Deliver();

    void Close();

private:
    struct Posted {
        std::uint64_t Number;
        Letter Work;
    };

    std::vector<Posted> TakeAll();

    std::mutex _lock;
    std::condition_variable _arrived;
    std::vector<Posted> _letters;
    std::uint64_t _lastNumber = 0;
    int _outstanding = 0;
    std::atomic<bool> _hasLetters = false;
    bool _isClosed = false;
};

}  // namespace Ombrel::Kit
