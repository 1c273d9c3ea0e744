#pragma once

#include "kit/base/date_time.h"
#include "kit/base/result.h"
#include "kit/base/wiring/event.h"
#include "stories/player/demand.h"

namespace Ombrel::Engine {
class GameEventSignal;
}

namespace Ombrel::Tuppet {

class GameDriver;
class Wishes;

/// What the patient player tells of its game: when each level came, what it brought, and what the player waited for.
/// The figures are for whoever tunes the balance.
class Diary {
public:
    /// Begins with the running game, which must not restart.
    explicit Diary(GameDriver& game);

    void NoteDeed();
    /// What a person takes longer than the story did.
    void NoteDelay(double seconds) { _delay += seconds; }
    /// For so many of these seconds nothing can be sold or collected.
    void NoteRest(double seconds, double idle, const Wishes& lacking);
    /// All of it since the last call. The caller lets the clock catch up.
    double TakeDelay();

    /// Prints what the level was like that ends now.
    void ReportLevel(int level);
    /// Prints where the game so far was slower, quicker or emptier than it should be. Fails for what chance has little
    /// part in: how soon the player is past the first lessons, and that there are quests in the first levels.
    Result<> ReportBars() const;
    /// Prints which buildings up to that level are open, which are still missing, and what was asked for.
    void ReportOpenings(int level);

    TimeSpan TimePlayed() const;
    TimeSpan TimeOnLevel() const { return TimePlayed() - _page.Began; }

private:
    using Amounts = std::map<std::string, double>;

    /// What is counted anew on each level.
    struct Page {
        TimeSpan Began{};
        int Deeds = 0;
        double Rested = 0;
        /// The rest since the last gain of any kind, and the longest that it has been.
        double Idle = 0, LongestIdle = 0;
        TimeSpan LastSale{}, LongestWithoutSale{};
        /// Customers who wanted the same good at once.
        int MostRivals = 0;
        std::optional<int> FewestQuests;
        /// By what was lacking, for how many seconds of rest it was.
        Amounts Lacked;
        /// By what has given or taken it.
        Amounts Experience, Earned, Spent;
    };

    void OnGameEvent(const Engine::GameEventSignal& signal);
    void HoldAgainstBars(int level, double times, const std::string& overdue);
    void Miss(std::string bar, bool isByChance);

    GameDriver& _game;
    Demand _demand;
    DateTime _start;
    double _delay = 0;
    Page _page;
    TimeSpan _lastLevelTook{};
    std::vector<std::string> _missed;
    /// The first of these that is no matter of chance.
    std::string _fault;
    Subscription _events;
};

}  // namespace Ombrel::Tuppet
