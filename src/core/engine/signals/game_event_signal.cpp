/*
 * Collects the parameters of an event and refuses to overwrite one. Both kinds of signal try to
 * insert a value and throw when the key is taken, so the first value stays.
 */
#include "core/engine/signals/game_event_signal.h"

namespace Ombrel::Engine {
namespace {

[[noreturn]] void RefuseRepeat(std::string_view event, std::string_view param) {
    throw std::logic_error(Format("The event {0} has the parameter {1} already", event, param));
}

}  // namespace

GameEventSignal& GameEventSignal::Add(EventParams param, EventValue value) {
    // A refused value leaves the event as it was; the message names the event and the key.
    if (!_params.TryAdd(param, std::move(value))) RefuseRepeat(Eventname, EnumText(param));
    return *this;
}

GameEventSignal& GameEventSignal::AddParams(const std::vector<Params::Entry>& params) {
    // Goes through `Add`, so a repeat throws midway, and the entries before it remain in the
    // event.
    for (const auto& [param, value] : params) Add(param, value);
    return *this;
}

const EventValue* GameEventSignal::GetFirstParam() const {
    // Points into this signal's own map, so it must not be used after the signal is gone.
    return _params.empty() ? nullptr : &_params.begin()->second;
}

OrderedMap<std::string, EventValue> GameEventSignal::GetAllToString() const {
    OrderedMap<std::string, EventValue> named;
    for (const auto& [param, value] : _params) named.Set(EnumText(param), value);
    return named;
}

void GameEventSignal::RefuseType(EventParams param) const {
    throw std::logic_error(Format("The parameter {0} of the event {1} has another type", EnumText(param), Eventname));
}

AnalyticsCustomEventSignal& AnalyticsCustomEventSignal::Add(std::string_view param, EventValue value) {
    if (!_params.TryAdd(param, std::move(value))) RefuseRepeat(EventName, param);
    return *this;
}

}  // namespace Ombrel::Engine
