/*
 * Reads the game's balance document once and answers from it which competition a calendar id
 * stands for and which cycle a leaderboard is in. The first question loads and parses the
 * document, and later ones use the kept result. The runs and leaderboards handed out point into
 * that result, so they must not outlive the calendar. Dates become Unix seconds on the way out.
 */
#include "server/competitions/calendar.h"

#include "kit/base/date_time.h"
#include "kit/base/numbers.h"
#include "kit/base/records/json.h"
#include "server/api.h"

namespace Ombrel::Server {
namespace {

constexpr auto CompetitionKind = "ratingevents";

struct EntryEvent {
    std::string Collection;
    int Item = 0;
};
RECORD_KEYS(EntryEvent, (Collection, "collection"), (Item, "item"))

struct Entry {
    std::vector<EntryEvent> Event;
    DateTime Start;
    DateTime End;
};
RECORD_KEYS(Entry, (Event, "event"), (Start, "startdate"), (End, "enddate"))

struct Board {
    DateTime Start;
    int Duration = 0;
    bool IsCyclic = false;
    int Capacity = 0;
    int PointsPerHour = std::numeric_limits<int>::max();
    std::vector<PrizeBand> Groups;
};
RECORD_KEYS(Board, (Start, "datestart"), (Duration, "duration"), (IsCyclic, "cyclic"), (Capacity, "capacity"),
            (PointsPerHour, "pointsperhour"), Groups)

}  // namespace

struct CompetitionCalendar::Content {
    OrderedMap<int, Entry> Events;
    OrderedMap<int, Competition> Competitions;
    OrderedMap<std::string, Board> Tops;
};
RECORD_KEYS(CompetitionCalendar::Content, (Events, "events"), (Competitions, "ratingevents"), (Tops, "tops"))

double TimeSpanOf::ShareAt(std::int64_t now) const {
    // An empty or reversed span counts as over, which also keeps the line below from dividing by
    // zero.
    if (End <= Start) return 1;
    return std::clamp(static_cast<double>(now - Start) / static_cast<double>(End - Start), 0.0, 1.0);
}

Leaderboard Leaderboard::Earlier(int cycles) const {
    // Two cycles back from cycle 5 with the span 1000 to 1100 is cycle 3 with 800 to 900.
    const std::int64_t span = cycles * (Time.End - Time.Start);
    return {Capacity, PointsPerHour, Cycle - cycles, {Time.Start - span, Time.End - span}, Prizes};
}

const CompetitionCalendar::Content& CompetitionCalendar::Read() {
    if (_content) return *_content;
    constexpr auto File = "gamedata/game.json";
    const Result<std::string> json = _api.Content().Read(File);
    // A failure throws before anything is kept, so the next call reads the document again.
    if (!json) throw std::runtime_error(json.error());
    Result<Content> content = ParseJson<Content>(*json, File);
    if (!content) throw std::runtime_error(content.error());
    _content = std::make_shared<const Content>(std::move(*content));
    return *_content;
}

std::optional<CompetitionRun> CompetitionCalendar::FindRun(int calendarId, std::optional<int> joinedEventId) {
    const Entry* entry = Read().Events.Find(calendarId);
    // Only the first event of an entry counts, and only if it is of the right kind.
    if (!entry || entry->Event.empty() || entry->Event[0].Collection != CompetitionKind) return std::nullopt;
    const int eventId = joinedEventId.value_or(entry->Event[0].Item);
    const Competition* rules = Read().Competitions.Find(eventId);
    if (!rules) return std::nullopt;
    return CompetitionRun{eventId, {entry->Start.UnixSeconds(), entry->End.UnixSeconds()}, rules};
}

std::optional<Leaderboard> CompetitionCalendar::FindLeaderboard(std::string_view topId) {
    const Board* board = Read().Tops.Find(topId);
    const std::int64_t now = _api.Now();
    if (!board || now < board->Start.UnixSeconds()) return std::nullopt;

    const std::int64_t start = board->Start.UnixSeconds();
    // With a start of 1000 and a duration of 100, the time 1250 lies in cycle 2, from 1200 to
    // 1300. Without a duration the cycle stays 0 and its span is empty.
    const std::int64_t cycle = board->Duration > 0 ? (now - start) / board->Duration : 0;
    // A board that does not repeat has cycle 0 and no other.
    if (cycle > 0 && !board->IsCyclic) return std::nullopt;
    const std::int64_t cycleStart = start + cycle * board->Duration;
    return Leaderboard{board->Capacity,
                       board->PointsPerHour,
                       ClampToInt(cycle),
                       {cycleStart, cycleStart + board->Duration},
                       &board->Groups};
}

std::vector<std::string> CompetitionCalendar::LeaderboardIds() { return Read().Tops.Keys(); }

}  // namespace Ombrel::Server
