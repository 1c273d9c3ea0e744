#pragma once

#include "events/engine/running_events.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Engine {

class BaseEventInfoHelper;
struct CompetitionEventConfigScheme;

/// Runs one kind of timed event, as the `EventManager` tells it to. Write one with `TypedEventObserver`, and bind it
/// as this interface. `id` is always a calendar id, and `eventId` the id of the event in the balance of its kind.
class IEventObserver : public IRunningEvents {
public:
    /// Once for each run.
    Event<RunningEvent> OnEventStarted;

    /// The kind, such as "questevents": also the data name of the model that holds its records.
    virtual std::string_view ObserverType() const = 0;
    /// The unit on the map that hosts the event; empty for a kind without one.
    virtual std::string UnitId() const = 0;

    /// Once, in the calendar's start-up.
    virtual void Initialize() = 0;

    /// All that were activated and are not deactivated yet, whatever their dates say.
    virtual const std::vector<RunningEvent>& GetRunnedEvents() const = 0;
    /// Both are harmless when they are repeated.
    virtual void Activate(int id, const EventPublicScheme& eventConfig) = 0;
    virtual void Deactivate(RunningEvent run) = 0;

    virtual void OpenWindow(RunningEvent run) = 0;
    virtual void OpenAnnounceWindow(RunningEvent run) = 0;
    virtual void OpenActivateWindow(RunningEvent run) = 0;
    /// Whether the two above wait for a turn on the screen by themselves. Else the calendar calls them in their turn.
    virtual bool PicksItsMoment() const { return false; }
    virtual bool IsSawAnnounce(RunningEvent run) const = 0;
    virtual bool IsSawActivate(RunningEvent run) const = 0;

    virtual int GetEventLevel(int eventId) const = 0;
    /// Whether the player may take part.
    virtual bool IsEventAvailable(int eventId) const = 0;
    /// Those that can't go on without a run of the event. They end with it, also while the game is closed.
    virtual std::vector<std::string> LessonsOf(int /*eventId*/) const { return {}; }
    /// Whether an event that runs now has this lesson. Several kinds may share one.
    virtual bool Teaches(const std::string& /*lesson*/) const { return false; }
};

/// The further side of an observer whose event is won with a currency that ordinary play earns.
class ICompetitionEventObserver {
public:
    virtual ~ICompetitionEventObserver() = default;

    virtual BaseEventInfoHelper& DataProvider() = 0;
    /// Null when the balance does not know the event.
    virtual const CompetitionEventConfigScheme* GetConfigScheme(int eventId) const = 0;
};

}  // namespace Ombrel::Engine
