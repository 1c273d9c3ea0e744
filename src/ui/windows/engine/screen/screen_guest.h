#pragma once

namespace Ombrel::Engine {

/// Whatever takes the screen by itself, in the order in which they come when several wait.
///
/// All of these wait for their turn, unless it says otherwise. What they show has been saved or credited before, so a
/// game that ends while they wait loses nothing.
enum class ScreenGuest {
    /// The new level that a running lesson asks for. Of those that wait, only this one comes while a lesson runs.
    LessonLevelUp,
    /// The saved queue of lessons keeps it over a restart. One that deals with the open window goes on in that.
    Lesson,
    /// The one that also comes in a friend's town, as it is about the visit.
    VisitLesson,
    /// Comes again as long as the experience suffices.
    LevelUp,
    /// Whether the player likes the game, or joins its group. A game that ends before leaves it to a later level.
    Question,
    /// Saved until it is played. It comes over any window, as it may be about that one, but never into a lesson.
    Dialog,
    /// A character hands over what a quest gives. The quest stays open until then, and each start offers it.
    QuestReward,
    /// The warehouse grows before the player's eyes.
    TownGrowth,
    /// The chest with what the museum has found. Its pieces are the player's already.
    MuseumFind,
    /// Due until the day's present is taken.
    DailyBonus,
    /// The operators' gifts and notices. Each start brings those that are not taken.
    Gift,
    /// How an event has ended for the player. What it gives is recorded before.
    EventResult,
    /// An event is announced or begins. It is left out when that is over meanwhile, and else comes at a later start.
    EventNews,
    /// The season announces itself at each start until it has been seen.
    Season,
    /// A sale that a new level has brought. It leaves the player alone for a moment after any window, and is left out
    /// when it has ended meanwhile, or the player has looked at it.
    Offer,
    /// Waits in the queue of toasts.
    Toast,
    /// The tap that a new building gives itself. It never waits: with a window on the screen it is left out.
    NewBuilding,
    /// The offer of what the player has just lacked. It never waits: its icon stays in the HUD.
    TimelyOffer,
    /// Advice for the moment. It never waits either, and the next occasion brings it.
    Hint,
};

/// Something besides windows and lessons that can have the screen, such as a visit to a friend. Whoever is bound as one
/// is asked before a guest comes.
class IScreenHolder {
public:
    virtual ~IScreenHolder() = default;

    virtual bool KeepsOut(ScreenGuest guest) const = 0;
};

}  // namespace Ombrel::Engine
