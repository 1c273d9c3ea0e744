// What the server has to know of the balance to run competitions. It reads the document that it serves to the clients.
#pragma once

#include <limits>
#include <optional>

#include "kit/base/records/ordered_map.h"
#include "kit/base/records/record.h"

namespace Ombrel::Server {

class Api;

/// The prize for a band of places, both ends included.
struct PrizeBand {
    std::string Title;
    int StartPlace = 0;
    int EndPlace = 0;
    std::string Reward;
};
RECORD_KEYS(PrizeBand, (Title, "title"), (StartPlace, "startplace"), (EndPlace, "endplace"), (Reward, "reward"))

struct Competition {
    int RoomSize = 0;
    int QualityPoints = 0;
    /// The most that a player may claim; more than anybody earns.
    int PointsPerHour = std::numeric_limits<int>::max();
    std::vector<PrizeBand> Groups;
};
RECORD_KEYS(Competition, (RoomSize, "roomsize"), (QualityPoints, "qualitypoints"), (PointsPerHour, "pointsperhour"),
            Groups)

/// Times are Unix seconds; the end does not belong to the span any more.
struct TimeSpanOf {
    std::int64_t Start = 0;
    std::int64_t End = 0;

    bool Contains(std::int64_t now) const { return Start <= now && now < End; }
    /// From 0 to 1.
    double ShareAt(std::int64_t now) const;
};

struct CompetitionRun {
    int EventId = 0;
    TimeSpanOf Time;
    const Competition* Rules = nullptr;
};

struct Leaderboard {
    int Capacity = 0;
    int PointsPerHour = std::numeric_limits<int>::max();
    int Cycle = 0;
    TimeSpanOf Time;
    /// Their rewards are lists of items.
    const std::vector<PrizeBand>* Prizes = nullptr;

    /// As it was so many cycles ago.
    Leaderboard Earlier(int cycles) const;
};

class CompetitionCalendar {
public:
    struct Content;

    explicit CompetitionCalendar(Api& api) : _api(api) {}

    /// None for a calendar id that names no competition. The rules are those of the event that a player has joined,
    /// whichever the calendar names since an update, or else of the one that it names.
    std::optional<CompetitionRun> FindRun(int calendarId, std::optional<int> joinedEventId = {});
    /// In its present cycle; none for an unknown one, and for one that does not run.
    std::optional<Leaderboard> FindLeaderboard(std::string_view topId);
    std::vector<std::string> LeaderboardIds();

private:
    const Content& Read();

    Api& _api;
    std::shared_ptr<const Content> _content;
};

}  // namespace Ombrel::Server
