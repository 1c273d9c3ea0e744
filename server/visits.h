#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "server/budget.h"

namespace Ombrel::Server {

/// One open connection, as the budget sees it.
struct Visit {
    static constexpr int Stranger = 0;

    /// Of the guest, as `Visits` tells guests apart.
    std::string Address;
    /// The account of the token that was shown last.
    int Account = Stranger;
    std::int64_t WaitingBytes = 0;
    /// Must not touch the visits.
    std::function<void()> HangUp;
};

/// Who is connected, what waits in memory for each, and for how long each has kept the server busy. It hangs up where
/// the budget runs out.
class Visits {
public:
    using Clock = std::chrono::steady_clock;

    /// Bytes that wait for as long as this lives.
    class Waiting {
    public:
        Waiting(Visits& visits, Visit& visit, std::int64_t bytes) : _visit(visit), _bytes(bytes) {
            visits.AddWaiting(visit, bytes);
        }
        Waiting(const Waiting&) = delete;
        ~Waiting() { _visit.WaitingBytes -= _bytes; }

    private:
        Visit& _visit;
        std::int64_t _bytes;
    };

    explicit Visits(const Budget& budget) : _budget(budget) {}

    /// The visit ends with the last of its pointers.
    std::shared_ptr<Visit> Open(std::string address, std::function<void()> hangUp);
    /// It has spoken, so others have now been silent for longer.
    void Hear(const std::shared_ptr<Visit>& visit, std::string address, int account);
    void AddWaiting(Visit& visit, std::int64_t bytes);
    void HangUpAll();

    /// How long its next request has to wait. An address that keeps the server busy gets half of its time at most, and
    /// everybody else is heard in between. The players at that address then share its half.
    Clock::duration RestOf(const Visit& visit, Clock::time_point now) const;
    void AddWork(const Visit& visit, Clock::time_point start, Clock::time_point end);
    /// Written to the log or to players so far, whoever was the cause.
    std::int64_t LinesForOthers = 0;

private:
    using Share = std::int64_t (*)(const Visit&);

    std::vector<std::shared_ptr<Visit>> Present() const;
    static std::int64_t Total(const std::vector<std::shared_ptr<Visit>>& visits, Share share);
    void HangUpGreediest(std::vector<std::shared_ptr<Visit>> visits, Share share);

    const Budget& _budget;
    /// The one that has been silent longest comes first.
    std::vector<std::weak_ptr<Visit>> _visits;
    /// When each account at each address will have rested for its work, and `AllThere` for that of all together.
    std::map<std::pair<std::string, int>, Clock::time_point> _rested;
};

}  // namespace Ombrel::Server
