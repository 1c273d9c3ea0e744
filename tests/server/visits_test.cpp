#include "server/visits.h"

namespace Ombrel::Server {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;

class ServerVisits : public testing::Test {
protected:
    Visit& Open(std::string name, std::string address, int account) {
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
    Open("ann 3", "a", 2);
    EXPECT_THAT(left, ElementsAre("eve 1"));
    Open("cleo", "c", 8);
    EXPECT_THAT(left, ElementsAre("eve 1", "ann 1"));
}

TEST_F(ServerVisits, WhoMakesTheServerKeepMostIsHungUpOn) {
    Visit& ben = Open("ben", "b", 7);
    const Visits::Waiting town(visits, ben, 4 << 20);
    std::deque<Visits::Waiting> unread;
    for (const char* name : {"eve 1", "eve 2", "eve 3"}) unread.emplace_back(visits, Open(name, "a", 1), 3 << 20);
    EXPECT_THAT(left, ElementsAre("eve 1"));
}

TEST_F(ServerVisits, WhoKeepsTheServerBusyRestsAsLong) {
    const auto start = Visits::Clock::now();
    visits.AddWork("a", start, start + 20ms);
    EXPECT_LE(visits.RestOf("a", start + 20ms), 0ms);
    visits.AddWork("a", start + 20ms, start + 10s);
    EXPECT_GT(visits.RestOf("a", start + 10s), 5s);
    EXPECT_LE(visits.RestOf("a", start + 20s), 0ms);
    EXPECT_LE(visits.RestOf("b", start + 10s), 0ms);
}

}  // namespace
}  // namespace Ombrel::Server
