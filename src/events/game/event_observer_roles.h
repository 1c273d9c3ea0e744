// What the icon of a kind of event asks of that kind's `IEventObserver` besides. The observer derives from both.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "events/engine/running_events.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Tuppet {

/// The big building, the challenge and the quest event: they can be finished before their time is up.
class ICompletableEventObserver {
public:
    virtual bool IsCompleted(RunningEvent run) const = 0;

protected:
    ~ICompletableEventObserver() = default;
};

class IBigBuildingEventObserver : public ICompletableEventObserver {
public:
    /// None beyond the last stage.
    virtual std::optional<int> GetNextStagePoints(RunningEvent run) const = 0;
    virtual bool ExistOrderReadyToComplete() const = 0;

protected:
    ~IBigBuildingEventObserver() = default;
};

class IChallengeEventObserver : public ICompletableEventObserver {
public:
    struct Stage {
        int Points = 0;
        int Index = 0;
        std::string RewardTemplate;
    };

    /// None beyond the last stage.
    virtual std::optional<Stage> GetNextReward(RunningEvent run) const = 0;
    /// The player gets what was shown.
    virtual ItemPairs RewardOf(RunningEvent run, const Stage& stage) = 0;

    /// A game event has been counted.
    Event<> OnAfterEvent;

protected:
    ~IChallengeEventObserver() = default;
};

class IRenovationEventObserver {
public:
    virtual void OpenListWindow() = 0;

    Event<> OnStageStatusUpdated;

protected:
    ~IRenovationEventObserver() = default;
};

}  // namespace Ombrel::Tuppet
