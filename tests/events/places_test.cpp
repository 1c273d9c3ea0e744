/*
 * Checks where a player's row lands in a table of points, and how a rating room ranks its members.
 * Text turns rows into "id:points " pieces, so that one string comparison covers order, ids and
 * points together. The rows go in as plain data, with no game started.
 */
#include "events/engine/leaderboards/tops_manager.h"
#include "events/game/rating/rating_room.h"
#include "kit/base/records/json.h"
#include "support/kit_test.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int Self = 9;

std::string Text(const std::vector<TopPlayer>& rows) {
    std::string text;
    for (const TopPlayer& row : rows) text += Format("{0}:{1} ", row.UserId, row.Points);
    return text;
}

struct Placing {
    const char* Name;
    std::vector<TopPlayer> Rows;
    int OwnPoints;
    int Capacity;
    const char* Expected;
};

TEST(Leaderboard, PutsThePlayerWhereTheirPointsBelong) {
    const std::vector<TopPlayer> full{{1, 100}, {2, 80}, {3, 60}};
    // In the first case 90 belongs between 100 and 80, and with a capacity of 3 the row with 60
    // drops out. The fourth case replaces the own row of 60 instead of adding a second.
    for (const Placing& placing : {
             Placing{"the weakest makes room", full, 90, 3, "1:100 9:90 2:80 "},
             Placing{"too few for a full table", full, 50, 3, "1:100 2:80 3:60 "},
             Placing{"a free seat", full, 50, 4, "1:100 2:80 3:60 9:50 "},
             Placing{"the own row moves", {{1, 100}, {2, 80}, {Self, 60}}, 120, 3, "9:120 1:100 2:80 "},
             Placing{"no points, no row", full, 0, 9, "1:100 2:80 3:60 "},
         }) {
        TopSchema data{.Top = {.Rows = placing.Rows}, .Points = placing.OwnPoints};
        TopsManager::PlaceInTop(data, {.UserId = Self}, placing.Capacity);
        EXPECT_EQ(Text(data.Top.Rows), placing.Expected) << placing.Name;
    }
}

TEST(RatingRoom, TakesPointsFromRelationsAndLeavesOutWhoHasNone) {
    // User 7 has two relations and keeps 50, not 10. User 5 has no profile and user 9 no relation,
    // so both are left out.
    const auto room = ParseJson<RatingRoom>(
        R"({"relations":[{"UserId":7,"Points":50},{"UserId":3,"Points":80},{"UserId":7,"Points":10},
            {"UserId":4,"Points":50},{"UserId":5,"Points":1}],
            "profiles":[{"UserId":7},{"UserId":4},{"UserId":3},{"UserId":9}]})");
    std::vector<TopPlayer> members;
    for (const RoomMember& member : room->GetProfiles()) members.push_back({member.UserId, member.Points});
    EXPECT_EQ(Text(members), "3:80 7:50 4:50 ");
}

}  // namespace
}  // namespace Ombrel::Tuppet
