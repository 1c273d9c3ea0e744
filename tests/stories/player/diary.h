#pragma once

#include "kit/base/date_time.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Tuppet {

class GameDriver;
class Wishes;

/// What the patient player tells of its game: when each level came, what it brought, and what the player waited for.
/// The figures are for whoever tunes the balance.
class Diary {
public:
    /// Begins with the running game, which must not restart.
    explicit Diary(GameDriver& game);

    void NoteDeed() { ++_deeds; }
    void NoteRest(double seconds, const Wishes& lacking);

    /// Prints the new level, and what the one before was like.
    void ReportLevel();
    /// Prints which buildings up to that level are open, and which are still missing.
    void ReportOpenings(int level);

    TimeSpan TimePlayed() const;
    TimeSpan TimeOnLevel() const;

private:
    GameDriver& _game;
    DateTime _start, _levelBegan;
    int _deeds = 0;
    double _secondsRested = 0;
    /// By what was lacking, for how many seconds of rest it was.
    std::map<std::string, double> _lacked;
    /// By what has given it.
    std::map<std::string, int> _experience;
    Subscription _gains;
};

}  // namespace Ombrel::Tuppet
