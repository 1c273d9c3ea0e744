// The places on the map that belong to the timed events.
#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class EventManager;
class IEventObserver;

/// The site of an event that has a unit: it takes that unit's look for as long as the event runs, and opens its window.
class EventUnitBehaviour : public BaseUnitBehaviour {
public:
    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

protected:
    virtual Task<> CheckView();

    /// Null while no such event runs, and in a friend's town.
    IEventObserver* RunningWorker() const;

private:
    void Setup() final;

    Inject<EventManager> _events;
};

/// The notice board, with the calendar of events.
class EventNewsUnitBehaviour : public BaseUnitBehaviour {
public:
    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;
};

}  // namespace Ombrel::Engine
