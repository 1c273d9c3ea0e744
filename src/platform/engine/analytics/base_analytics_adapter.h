#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/game_event_signal.h"
#include "kit/base/records/value.h"

namespace Ombrel::Engine {

class AnalyticsJournal;
class IPlayerIdentity;
struct DebugOptions;

/// Passes on to one analytics service what that wants to know. Features never call an adapter: they fire
/// `GameEventSignal`, of which each adapter takes the names on its list, or `AnalyticsCustomEventSignal`.
///
/// Nothing is passed on while the service is not available, or statistics are not allowed.
class BaseAnalyticsAdapter : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() final;

protected:
    struct Service {
        std::string_view Name;
        /// Of its lines in the log.
        std::string_view Color;
    };

    /// `registredEvents` are the names of the game events that it takes.
    BaseAnalyticsAdapter(Service service, std::vector<std::string_view> registredEvents);

    virtual bool IsAvailable() const = 0;
    /// Events are passed on from now on.
    virtual void OnInitialized() {}
    virtual void SetAppParams() {}
    virtual void SetUserParams();

    /// Unless they are overridden, both send an event of the same name with its parameters.
    virtual void SendEvent(const GameEventSignal& signal);
    virtual void SendCustomEvent(const AnalyticsCustomEventSignal& signal);

    bool IsInitialized() const { return _isInitialized; }
    void Send(std::string_view event, Value::Map params);

private:
    bool MaySend() const;
    void OnGameEvent(const GameEventSignal& signal);

    Inject<AnalyticsJournal> _journal;
    Inject<IPlayerIdentity> _identity;
    Inject<DebugOptions> _debugOptions;

    Service _service;
    std::unordered_set<std::string_view> _registredEvents;
    std::vector<GameEventSignal> _cachedEvents;
    bool _isInitialized = false;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
