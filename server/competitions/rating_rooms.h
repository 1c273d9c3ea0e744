#pragma once

#include <expected>

#include "server/competitions/calendar.h"
#include "server/competitions/point_caps.h"
#include "server/competitions/rivals.h"
#include "server/socket_events.h"

namespace Ombrel::Server {

class Database;

/// The rooms in which players compete during a rating event. Who has a room keeps it to the event's end, with the size
/// and the prizes of that event. The game's own characters take the seats that no player wants.
///
/// The first id of each deed is the one who does it, and has been checked by the caller; all others come from outside.
class RatingRooms {
public:
    using Outcome = std::expected<Value, SocketError>;

    explicit RatingRooms(Api& api);

    /// In the event that the calendar names, whichever the player believes it to be: their prizes differ. The same room
    /// for a player who asks again.
    Outcome Assign(int userId, int calendarId, int level);
    /// Also for a short time after the end, until the player is told the place: a game that was closed or cut off tells
    /// of its last points when it comes back. The outcome is false when not all of them were counted.
    Outcome AddPoints(int userId, const std::string& roomId, int calendarId, int points);
    /// Between the end and the answer that tells the place, players only see themselves.
    Outcome Info(int userId, const std::string& roomId);

    /// Tells the place once the event is over; until then it is 0. A place that was told stays, whoever else comes
    /// late. A reward that was taken is told again: a client that lost its last moments has lost the reward with them,
    /// and it alone knows.
    Outcome Reward(int userId, int calendarId);
    Outcome TakeReward(int userId, int calendarId);

    /// Tells the members of rooms whose time is over, once for each room.
    void AnnounceResults();
    void Forget(int userId);

private:
    struct Room {
        std::int64_t Id = 0;
        int CalendarId = 0;
        int EventId = 0;
        int Level = 0;
        int BestRival = 0;
    };

    std::optional<Room> FindRoom(int userId, int calendarId);
    std::int64_t FreeRoom(int calendarId, int eventId, int level, int size);
    std::vector<Standing> StandingsOf(const Room& room, const CompetitionRun& run);
    /// None, and forgotten, where the event still runs: a wrong clock had ended it.
    std::optional<int> ToldPlace(int userId, const Room& room, const CompetitionRun& run);
    Value RewardOf(int userId, const Room& room, const CompetitionRun& run, bool tellsPlace);

    Api& _api;
    Database& _database;
    CompetitionCalendar _calendar{_api};
    PointCaps _caps{_database};
};

}  // namespace Ombrel::Server
