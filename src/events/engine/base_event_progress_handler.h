#pragma once

#include "core/engine/signals/game_event_signal.h"
#include "state/engine/events/running_event.h"

namespace Ombrel::Engine {

class BaseEventObserver;
class ICompetitionEventObserver;
struct EventMissionScheme;

/// Hands each game event to the missions that wait for it, in the running events of one observer.
class BaseEventProgressHandler {
public:
    /// The owner outlives the handler.
    explicit BaseEventProgressHandler(const BaseEventObserver& owner) : _owner(owner) {}
    virtual ~BaseEventProgressHandler() = default;

    virtual void OnEvent(const GameEventSignal& signal);

protected:
    /// None drops the game event altogether, also for the later runs and the hook.
    virtual std::optional<std::span<const EventMissionScheme>> GetMissions(int eventId) const = 0;
    virtual bool IsEventAvailable(int eventId) const;

    /// It may not activate or deactivate an event.
    virtual void OnImplementMission(const EventMissionScheme& mission, RunningEvent run,
                                    const GameEventSignal& signal) = 0;
    virtual void AfterOnEventHook(const GameEventSignal& /*signal*/) {}

private:
    const BaseEventObserver& _owner;
};

/// Competitions count no missions: whoever rewards the player pays their currency too. See `EventsPointAggregator`.
class CompetitionEventProgressHandler : public BaseEventProgressHandler {
public:
    template <class Observer>
    explicit CompetitionEventProgressHandler(Observer& owner) : BaseEventProgressHandler(owner), _competition(owner) {}

protected:
    std::optional<std::span<const EventMissionScheme>> GetMissions(int eventId) const override;
    void OnImplementMission(const EventMissionScheme&, RunningEvent, const GameEventSignal&) override {}

private:
    ICompetitionEventObserver& _competition;
};

}  // namespace Ombrel::Engine
