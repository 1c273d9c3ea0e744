/*
 * Holds the connections to the budget and works out how long a busy guest must wait. `_visits` has
 * weak pointers in the order in which the visits last spoke; `Hear` keeps that order, and each
 * decision works on the living ones from `Present`. Too many connections or waiting bytes end in
 * `HangUpGreediest`. Apart from that, `AddWork` books time in `_rested`, which `RestOf` reads.
 */
#include "server/visits.h"

#include <algorithm>

namespace Ombrel::Server {
namespace {

using namespace std::chrono_literals;

/// Far more than a game needs to start, which asks for much at once.
constexpr auto WorkWithoutRest = 1s;
/// No account has this number.
constexpr int AllThere = -1;

std::int64_t One(const Visit&) { return 1; }
std::int64_t WaitingBytes(const Visit& visit) { return visit.WaitingBytes; }

/// Keeps those whose `key` has the largest share in all.
template <class Key>
void KeepGreediest(std::vector<std::shared_ptr<Visit>>& visits, Key Visit::* key, std::int64_t (*share)(const Visit&)) {
    std::map<Key, std::int64_t> shares;
    for (const auto& visit : visits) shares[(*visit).*key] += share(*visit);
    // At a tie the smallest key wins, as the map is sorted and the first maximum is taken.
    const auto greediest = std::ranges::max_element(shares, {}, [](const auto& entry) { return entry.second; });
    std::erase_if(visits, [&](const auto& visit) { return (*visit).*key != greediest->first; });
}

}  // namespace

std::shared_ptr<Visit> Visits::Open(std::string address, std::function<void()> hangUp) {
    auto visit = std::make_shared<Visit>();
    // Set before `Hear`, which may already hang up this very visit.
    visit->HangUp = std::move(hangUp);
    Hear(visit, std::move(address), Visit::Stranger);
    return visit;
}

void Visits::Hear(const std::shared_ptr<Visit>& visit, std::string address, int account) {
    visit->Address = std::move(address);
    visit->Account = account;
    // Taking the visit out and adding it at the back keeps the longest silent in front. Without
    // the expired ones, the size below counts living visits only.
    std::erase_if(_visits, [&](const auto& known) { return known.expired() || known.lock() == visit; });
    _visits.push_back(visit);

    std::vector<std::shared_ptr<Visit>> own = Present();
    std::erase_if(own, [account](const auto& other) { return other->Account != account; });
    if (account != Visit::Stranger && std::ssize(own) > _budget.ConnectionsOfPlayer)
        HangUpGreediest(std::move(own), One);
    // Checked after the player's own limit, whose hang-up may already have made room. One is
    // enough, since each call adds one visit at most.
    if (std::ssize(_visits) > _budget.Connections) HangUpGreediest(Present(), One);
}

void Visits::AddWaiting(Visit& visit, std::int64_t bytes) {
    visit.WaitingBytes += bytes;
    // `Present` is asked again each round, because the visit hung up has left the list and its
    // bytes no longer count.
    for (auto visits = Present(); Total(visits, WaitingBytes) > Megabytes(_budget.WaitingMegabytes); visits = Present())
        HangUpGreediest(std::move(visits), WaitingBytes);
}

void Visits::HangUpAll() {
    for (const auto& visit : Present()) visit->HangUp();
}

std::vector<std::shared_ptr<Visit>> Visits::Present() const {
    std::vector<std::shared_ptr<Visit>> present;
    for (const auto& known : _visits)
        if (auto visit = known.lock()) present.push_back(std::move(visit));
    return present;
}

std::int64_t Visits::Total(const std::vector<std::shared_ptr<Visit>>& visits, Share share) {
    std::int64_t total = 0;
    for (const auto& visit : visits) total += share(*visit);
    return total;
}

// Of equal ones the first goes, which has been silent longest.
void Visits::HangUpGreediest(std::vector<std::shared_ptr<Visit>> visits, Share share) {
    // Narrows from address to account to visit. If A has three connections of player 1 and one of
    // player 2, and B has three, then A's player 1 loses one. The list must not be empty.
    KeepGreediest(visits, &Visit::Address, share);
    KeepGreediest(visits, &Visit::Account, share);
    const auto greediest = *std::ranges::max_element(visits, {}, [share](const auto& visit) { return share(*visit); });
    // Removed before the call, so it is not chosen again while others still hold its pointer.
    std::erase_if(_visits, [&](const auto& known) { return known.lock() == greediest; });
    greediest->HangUp();
}

Visits::Clock::duration Visits::RestOf(const Visit& visit, Clock::time_point now) const {
    const auto restOf = [&](int account) {
        const auto rested = _rested.find({visit.Address, account});
        return rested == _rested.end() ? Clock::duration() : rested->second - WorkWithoutRest - now;
    };
    const Clock::duration rest = restOf(AllThere);
    // An account's own debt counts only while its address as a whole must rest. Zero or less means
    // no wait.
    return rest > 0s ? std::max(rest, restOf(visit.Account)) : rest;
}

void Visits::AddWork(const Visit& visit, Clock::time_point start, Clock::time_point end) {
    std::set<int> accounts;
    for (const auto& other : Present())
        if (other->Address == visit.Address) accounts.insert(other->Account);

    // These owe nothing any more, and a missing entry counts from `start` just the same.
    std::erase_if(_rested, [start](const auto& entry) { return entry.second < start; });
    for (const auto& [account, sharers] : {std::pair{AllThere, std::size_t{1}}, {visit.Account, accounts.size()}}) {
        Clock::time_point& rested = _rested[{visit.Address, account}];
        // 100 ms of work puts the address 200 ms further on. With three accounts there, the one
        // that caused it moves by 600 ms.
        rested = std::max(rested, start) + 2 * sharers * (end - start);
    }
}

}  // namespace Ombrel::Server
