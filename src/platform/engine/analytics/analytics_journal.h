#pragma once

#include "kit/base/files.h"
#include "kit/base/records/value.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"

namespace Ombrel::Kit {
class Clock;
class SignalBus;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class IAnalyticsConfig;
class TrackingConsent;

/// Stands where analytics services would: one file in the player's folder, with a line of JSON for each event. Nothing
/// leaves the machine. Lines reach the disk once a second, and the oldest go when the file outgrows its limit.
///
///     {"time":"2027-01-04T12:00:00Z","service":"Firebase","user":"7","event":"level_up","params":{"Level":3}}
class AnalyticsJournal : public IInitializable, public IDisposable {
public:
    static constexpr auto FileName = "analytics.jsonl";

    explicit AnalyticsJournal(std::size_t mostBytes = 1 << 20) : _mostBytes(mostBytes) {}

    void Initialize() override;
    void Dispose() override { Flush(); }

    /// False when the build sends no statistics or the player has refused them. Then nothing is written.
    bool IsAllowed() const;

    void SetUserId(std::string userId) { _userId = std::move(userId); }
    void Write(std::string_view service, std::string_view event, Value::Map params = {});
    void Flush();

private:
    Result<> Append(const Path& file, std::string_view lines) const;

    Inject<IAnalyticsConfig> _config;
    Inject<TrackingConsent> _consent;
    Inject<SignalBus> _signals;
    Inject<Clock> _clock;
    Inject<Files> _files;
    Inject<DeviceInfo> _device;

    std::size_t _mostBytes;
    std::string _userId;
    std::string _unwritten;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
