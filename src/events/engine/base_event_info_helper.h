#pragma once

#include "core/engine/signals/game_event_signal.h"

namespace Ombrel::Engine {

class IRunningEvents;
struct EventMissionScheme;

/// Tells how many points a game event earns in the competition that its owner observes. It changes nothing.
class BaseEventInfoHelper {
public:
    /// The owner outlives the helper.
    explicit BaseEventInfoHelper(const IRunningEvents& owner) : _owner(owner) {}
    virtual ~BaseEventInfoHelper() = default;

    /// The event's currency and how much of it; none when no event runs, or none of its missions counts the signal.
    std::optional<ItemPair> GetEventPoints(const GameEventSignal& signal);

    /// The running event's first mission that counts the signal; null when there is none.
    const EventMissionScheme* GetMissionForGameEvent(const GameEventSignal& signal) const;

    /// The worth of the items in the parameter that the mission names; 1 when that holds no items.
    virtual int GetMissionWeight(const EventMissionScheme& mission, const GameEventSignal::Params& eventParams);

    /// Of the running event.
    virtual const std::string& EventTemplate() const = 0;
    virtual const std::string& Currency() const = 0;

    /// Empty for an unknown event.
    virtual std::span<const EventMissionScheme> GetMissions(int eventId) const = 0;

    /// None for an unknown item. An empty formula stands for that of the running event.
    virtual std::optional<int> CalculateRewardPoints(std::string_view formula, std::string_view materialId,
                                                     int count) const = 0;

protected:
    const IRunningEvents& Owner() const { return _owner; }

private:
    const IRunningEvents& _owner;
};

}  // namespace Ombrel::Engine
