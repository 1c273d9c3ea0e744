#pragma once

#include "state/engine/events/base_event_scheme.h"

namespace Ombrel::Engine {

/// The player's records of one kind of timed event, for those who need not know the kind. A closed one counts as none.
class IEventModel {
public:
    virtual ~IEventModel() = default;

    virtual std::string_view DataName() const = 0;

    /// Null when there is none.
    virtual std::shared_ptr<BaseEventScheme> GetEventByCalendarId(int id) const = 0;

    /// By calendar id. The map is a copy; the records are not.
    virtual OrderedMap<int, std::shared_ptr<BaseEventScheme>> Events() const = 0;
    /// Those that `Events` leaves out.
    virtual OrderedMap<int, std::shared_ptr<BaseEventScheme>> ClosedEvents() const = 0;
};

}  // namespace Ombrel::Engine
