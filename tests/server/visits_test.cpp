/*
 * Checks how the number of connections and the memory kept for them are bounded, and how long a
 * busy visitor has to rest. The fixture opens visits under a name, an address and an account, and
 * notes the names of those that are hung up on, in order. Times are passed in, so no test has to
 * sleep.
 */
#include "server/visits.h"

namespace Ombrel::Server {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;

class ServerVisits : public testing::Test {
protected:
    Visit& Open(std::string name, std::string address, int account) {
        // The address is known on opening, the account only from the Hear that follows. `open`
        // shares ownership, so the returned reference stays valid when the vector grows.
        open.push_back(visits.Open(address, [this, name] { left.push_back(name); }));
        visits.Hear(open.back(), address, account);
        return *open.back();
    }

    Budget budget{.Connections = 5, .ConnectionsOfPlayer = 3, .WaitingMegabytes = 10};
    Visits visits{budget};
    std::vector<std::shared_ptr<Visit>> open;
    std::vector<std::string> left;
};

TEST_F(ServerVisits, TheGreediestAddressAndPlayerMakeRoom) {
    Open("ben", "b", 7);
    for (const char* name : {"eve 1", "eve 2"}) Open(name, "a", 1);
    for (const char* name : {"ann 1", "ann 2"}) Open(name, "a", 2);
    EXPECT_THAT(left, IsEmpty());
    // This is the sixth connection where five are allowed. Five of the six come from address a,
    // whose oldest one goes.
    Open("ann 3", "a", 2);
    EXPECT_THAT(left, ElementsAre("eve 1"));
    Open("cleo", "c", 8);
    EXPECT_THAT(left, ElementsAre("eve 1", "ann 1"));
}

TEST_F(ServerVisits, WhoMakesTheServerKeepMostIsHungUpOn) {
    Visit& ben = Open("ben", "b", 7);
    const Visits::Waiting town(visits, ben, 4 << 20);
    std::deque<Visits::Waiting> unread;
    // 4 + 3 + 3 megabytes just fit the budget of 10; the third makes 13. Eve's visits keep 9
    // together, so she loses one, though Ben's is the largest single one.
    for (const char* name : {"eve 1", "eve 2", "eve 3"}) unread.emplace_back(visits, Open(name, "a", 1), 3 << 20);
    EXPECT_THAT(left, ElementsAre("eve 1"));
}

TEST_F(ServerVisits, WhoKeepsTheServerBusyRestsAsLong) {
    const auto start = Visits::Clock::now();
    const Visit &eve = Open("eve", "a", 1), &ben = Open("ben", "b", 7);
    visits.AddWork(eve, start, start + 20ms);
    EXPECT_LE(visits.RestOf(eve, start + 20ms), 0ms);
    visits.AddWork(eve, start + 20ms, start + 10s);
    EXPECT_GT(visits.RestOf(eve, start + 10s), 5s);
    EXPECT_LE(visits.RestOf(eve, start + 20s), 0ms);
    EXPECT_LE(visits.RestOf(ben, start + 10s), 0ms);
}

// Eve plays under several names, each of which always has another request waiting.
TEST_F(ServerVisits, AtOneAddressEachPlayerHasATurn) {
    const Visit& ann = Open("ann", "a", 1);
    std::vector<const Visit*> eves;
    for (int account = 2; account < 5; ++account) eves.push_back(&Open("eve", "a", account));

    int turnsOfAnn = 0;
    auto now = Visits::Clock::now();
    const auto restOf = [&](const Visit* visit) { return visits.RestOf(*visit, now); };
    for (int turn = 0; turn < 50; ++turn) {
        const Visit* next = std::ranges::min(eves, {}, restOf);
        if (restOf(&ann) < restOf(next)) ++turnsOfAnn;
        // Time jumps to the end of the rest of the readiest Eve, so she is always busy again at
        // once.
        now += std::max(restOf(next), Visits::Clock::duration());
        visits.AddWork(*next, now, now + 100ms);
        now += 100ms;
    }
    EXPECT_GT(turnsOfAnn, 5);
}

}  // namespace
}  // namespace Ombrel::Server
