#pragma once

#include "core/engine/game_events/event_params.h"

namespace Ombrel::Engine {

/// Something worth counting has happened. Quests, triggers, timed events and analytics know it by its name, one of
/// `BaseGameEvents` or of the game's own.
///
///     signals.Fire(GameEventSignal(BaseGameEvents::ItemGet).Add(EventParams::ID, id).Add(EventParams::Amount, 3));
class GameEventSignal {
public:
    using Params = OrderedMap<EventParams, EventValue>;

    explicit GameEventSignal(std::string_view eventname) : Eventname(eventname) {}

    /// A key that is there already throws `std::logic_error`.
    GameEventSignal& Add(EventParams param, EventValue value);
    GameEventSignal& AddParams(const std::vector<Params::Entry>& params);

    /// The default of `T` for an absent key. A value of another type throws `std::logic_error`.
    template <class T>
    T GetParam(EventParams param) const {
        const EventValue* value = _params.Find(param);
        if (!value) return T();
        if (!std::holds_alternative<T>(*value)) RefuseType(param);
        return std::get<T>(*value);
    }

    /// Null when there are none.
    const EventValue* GetFirstParam() const;
    const Params& GetAll() const { return _params; }
    /// The same under the names of the keys.
    OrderedMap<std::string, EventValue> GetAllToString() const;

    std::string Eventname;

private:
    [[noreturn]] void RefuseType(EventParams param) const;

    Params _params;
};

/// An event for the analytics adapters alone.
class AnalyticsCustomEventSignal {
public:
    explicit AnalyticsCustomEventSignal(std::string_view eventName) : EventName(eventName) {}

    /// A key that is there already throws `std::logic_error`.
    AnalyticsCustomEventSignal& Add(std::string_view param, EventValue value);
    const OrderedMap<std::string, EventValue>& GetAll() const { return _params; }

    std::string EventName;

private:
    OrderedMap<std::string, EventValue> _params;
};

}  // namespace Ombrel::Engine
