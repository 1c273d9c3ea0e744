#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// What the player's record of a timed event of any kind starts with.
struct BaseEventScheme {
    /// The id of the event in the balance of its kind.
    int EventId = 0;
    /// The kind, such as "renovationevents".
    std::string Type = {};
    /// Which of its windows the player has seen: the announcement, the start, the main one.
    bool AnounceViewed = false;
    bool ActivateViewed = false;
    bool WindowOpened = false;
    /// Whether the work of its start was done. An announcement makes the record long before that.
    bool Activated = false;
    /// The run has ended, and its rewards are given. If the clock was wrong, it comes back, and goes on from here.
    bool IsOver = false;
    /// The event's currency in the warehouse is this run's. What it had left when another took its place, or when it
    /// ended, waits here for its return.
    bool HoldsPoints = false;
    int PointsLeft = 0;
};
RECORD(BaseEventScheme, EventId, Type, AnounceViewed, ActivateViewed, WindowOpened, Activated,
       (IsOver, "IsOver", OmittedWhenFalse), (HoldsPoints, "HoldsPoints", OmittedWhenFalse),
       (PointsLeft, "PointsLeft", OmittedWhenFalse))

/// What was drawn for a stage, kept so that the player gets what was shown.
struct SavedRewardData {
    int Index = 0;
    ItemPairs Rewards;
};
RECORD(SavedRewardData, Index, Rewards)

/// The record of an event whose formulas go by the level at which the player joined it.
struct BaseCompetitionEventScheme : BaseEventScheme {
    /// What a save is read into. Older ones lack `Activated`: theirs are taken as running.
    BaseCompetitionEventScheme() : BaseEventScheme{.EventId = -1, .Activated = true} {}
    BaseCompetitionEventScheme(int eventId, std::string type, int startedLevel)
        : BaseEventScheme{eventId, std::move(type)}, StartedLevel(startedLevel) {}

    int StartedLevel = 0;
};
RECORD_DERIVED(BaseCompetitionEventScheme, BaseEventScheme, StartedLevel)

}  // namespace Ombrel::Engine
