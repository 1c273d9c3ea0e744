#pragma once

#include "stories/player/diary.h"
#include "stories/player/wishes.h"
#include "stories/runner/story.h"

namespace Ombrel::Engine {
class UnitController;
}

namespace Ombrel::Tuppet {

/// Plays the whole game as a person with much time and no money does: through its windows, by what can be pressed and
/// what the balance says. Like the monkey it only makes up lines and has the story play them.
///
/// A person takes time too: each deed counts for two seconds and each phrase of a lesson for three. While nothing can
/// be done, the clock is skipped.
class PatientPlayer {
public:
    /// Without a level, as a new player. `write` hears each line before it is played.
    PatientPlayer(Story& story, int seed, std::optional<int> from, std::function<void(const std::string&)> write);

    /// Up to that level, and on until every building that opens up to it stands and works.
    Result<> Play(int untilLevel);

    // ---- For errands

    template <class T>
    T& Get() {
        return _story.Get<T>();
    }

    /// What the player would like to have now.
    Wishes MakeWishes() { return Wishes(_story.Game()); }
    int Level();
    /// The player's level has reached that of the item.
    bool IsOpen(std::string_view itemId);

    bool Owns(const ItemPairs& items);

    /// Since the first time that it was asked about this order.
    TimeSpan KnownFor(int orderId);

    /// The building calls for the player, by the cloud above it.
    bool IsCalledBy(const UnitController& unit);

    /// Throws when the story fails at it.
    void Do(const std::string& line);
    /// Waits a moment for it to be free to press. Tells whether it has been pressed.
    bool Tap(const std::string& target);
    /// Waits for it up to ten seconds.
    bool CanTapSoon(const std::string& target);
    /// All three tell of this frame, and wait for nothing.
    bool CanTap(const std::string& target) { return IsFound(target, true); }
    bool CanSee(const std::string& target) { return IsFound(target, false); }
    /// In view, and so far from the screen's edges that a finger there does not move the map.
    bool CanReach(const std::string& target);
    bool TapIfSeen(const std::string& target);
    /// Turns the pages until that entry can be pressed. Tells whether it can. The list is what holds its arrows.
    bool TurnTo(const std::string& list, const std::string& entry);
    /// Brings it into view and taps it.
    bool Tap(const UnitController& unit);
    /// Back to the map.
    void CloseWindows();

    /// "unit field#3"
    std::string NameOf(const UnitController& unit);

private:
    bool IsFound(const std::string& target, bool isForPress);
    void PlayRound();
    bool AnswerWhatComes();
    void Read(std::string phrase);
    void Rest(bool hasWorked);

    Story& _story;
    int _seed;
    std::optional<int> _from;
    std::function<void(const std::string&)> _write;

    /// From the first start on.
    std::optional<Diary> _diary;
    std::map<int, DateTime> _knownSince;
    /// How often each was given since the map was free.
    std::map<std::string, int> _answers;
    std::string _lastPhrase, _lastLine;
    int _repeats = 0;
};

/// One kind of work. Tells whether it has done something. Errands run in the order of their names, again and again.
using Errand = bool (*)(PatientPlayer&);

}  // namespace Ombrel::Tuppet

#define PLAYER_ERRAND(name, function) STORY_REGISTER_(Errand, name, function)
