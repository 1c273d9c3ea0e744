/*
 * Filters the game's events down to those that one service wants and hands them to the journal
 * under the service's name. Listed game events that come before start-up is done are cached and
 * then replayed in order; custom events are heard only from start-up on. Derived adapters change
 * what is sent by overriding the hooks, whose default versions end in Send.
 */
#include "platform/engine/analytics/base_analytics_adapter.h"

#include "core/engine/debug_options.h"
#include "core/engine/utility/color_tags.h"
#include "net/engine/auth/auth_manager.h"
#include "platform/engine/analytics/analytics_journal.h"

namespace Ombrel::Engine {
namespace {

/// Services take texts and numbers only.
Value::Map ToParams(const OrderedMap<std::string, EventValue>& values) {
    Value::Map params;
    for (const auto& [name, value] : values) {
        if (const auto* text = std::get_if<std::string>(&value)) params.Set(name, *text);
        if (const auto* whole = std::get_if<int>(&value)) params.Set(name, *whole);
        if (const auto* number = std::get_if<float>(&value)) params.Set(name, *number);
    }
    return params;
}

}  // namespace

// The names are kept as views, so their text must outlive the adapter, as string literals do.
BaseAnalyticsAdapter::BaseAnalyticsAdapter(Service service, std::vector<std::string_view> registredEvents)
    : _service(service), _registredEvents(registredEvents.begin(), registredEvents.end()) {
    _subscriptions += _signals->On<GameEventSignal>([this](const GameEventSignal& signal) { OnGameEvent(signal); });
}

BootDependencies BaseAnalyticsAdapter::Dependencies() const { return DependsOn<AuthManager>(); }

Task<> BaseAnalyticsAdapter::InitializeAsync() {
    SetAppParams();
    SetUserParams();
    _subscriptions += _signals->On<AnalyticsCustomEventSignal>([this](const AnalyticsCustomEventSignal& signal) {
        if (MaySend()) SendCustomEvent(signal);
    });

    // Set before the replay, or OnGameEvent would put each event back into the cache. Permission
    // is asked again there, so events cached earlier are dropped if it has been withdrawn.
    _isInitialized = true;
    for (const GameEventSignal& signal : std::exchange(_cachedEvents, {})) OnGameEvent(signal);
    OnInitialized();
    return {};
}

// The journal puts this id on lines written from now on; earlier lines keep theirs.
void BaseAnalyticsAdapter::SetUserParams() { _journal->SetUserId(std::to_string(_identity->UserId())); }

bool BaseAnalyticsAdapter::MaySend() const { return IsAvailable() && _journal->IsAllowed(); }

// Every change of the warehouse comes here, so the cheapest test is the first.
void BaseAnalyticsAdapter::OnGameEvent(const GameEventSignal& signal) {
    // An event that may not be sent now is dropped, not cached.
    if (!_registredEvents.contains(signal.Eventname) || !MaySend()) return;

    // A deed that is half done must not be broken off over its statistics.
    if (_isInitialized) return void(Guarded("An analytics event was not sent", [&] { SendEvent(signal); }));

    Log::Message("Signal {0} add to cashe", signal.Eventname);
    _cachedEvents.push_back(signal);
}

void BaseAnalyticsAdapter::SendEvent(const GameEventSignal& signal) {
    Send(signal.Eventname, ToParams(signal.GetAllToString()));
}

void BaseAnalyticsAdapter::SendCustomEvent(const AnalyticsCustomEventSignal& signal) {
    Send(signal.EventName, ToParams(signal.GetAll()));
}

void BaseAnalyticsAdapter::Send(std::string_view event, Value::Map params) {
    _journal->Write(_service.Name, event, std::move(params));

    // The options may be absent, and then nothing extra is logged.
    const DebugOptions* options = _debugOptions.TryGet();
    if (options && options->ExtendedLogAnalytics)
        Log::Message(ColorTag(Format("{0} Event name - {1}", _service.Name, event), _service.Color));
}

}  // namespace Ombrel::Engine
