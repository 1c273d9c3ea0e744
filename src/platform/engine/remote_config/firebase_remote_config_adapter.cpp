/*
 * Loads a JSON object of settings over HTTP during the start-up and answers lookups from it. A
 * fetch runs only when the connector is available, and its reply replaces the held values only if
 * it is a success with a JSON map as its body. Otherwise the earlier values stay, and lookups fall
 * back to empty text, the running version or false.
 */
#include "platform/engine/remote_config/firebase_remote_config_adapter.h"

#include "core/engine/main_config.h"
#include "kit/base/clock.h"
#include "kit/base/numbers.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/device_info.h"
#include "kit/device/network/http_client.h"
#include "net/engine/sync/sync_manager.h"
#include "platform/engine/firebase_connector.h"

namespace Ombrel::Engine {
namespace {

constexpr double PatienceSeconds = 10;
constexpr int TooManyRequests = 429;

}  // namespace

std::optional<AppVersion> AppVersion::Parse(std::string_view text) {
    AppVersion version;
    const std::vector<std::string> pieces = Split(text, '.');
    if (pieces.size() < 2 || pieces.size() > version.Numbers.size()) return std::nullopt;

    for (std::size_t index = 0; index < pieces.size(); ++index) {
        // Text that is no number becomes -1 and is refused below together with real negatives.
        // "1.4" fills the first two places and leaves 0 in the others, while "1.x" gives none.
        version.Numbers[index] = ParseInt(pieces[index]).value_or(-1);
        if (version.Numbers[index] < 0) return std::nullopt;
    }
    return version;
}

BootDependencies FirebaseRemoteConfigAdapter::Dependencies() const { return DependsOn<SyncManager>(); }

// The start-up has waited for the connector's check before it began.
Task<> FirebaseRemoteConfigAdapter::FetchAsync() {
    if (!_connector->IsAvailable()) co_return;

    HttpCall call;
    call.Address = _config->FilesUrl() + FilePath;
    Task<HttpReply> fetch = _http->SendAsync(std::move(call));
    // Only a reply within the wait is activated; a later one changes nothing, so the values cannot
    // switch in the middle of a session.
    if (co_await Until([&] { return fetch.IsDone(); }, PatienceSeconds))
        Activate(fetch.TakeResult());
    else
        Log::Message("Latest Fetch call still pending.");
}

void FirebaseRemoteConfigAdapter::Activate(const HttpReply& reply) {
    if (reply.Status == TooManyRequests)
        return Log::Error("Fetch throttled until {0}", reply.Headers.GetOr("retry-after", "later"));
    if (!reply.IsSuccess())
        return Log::Message("The remote configuration was not fetched. Status: {0} {1}", reply.Status, reply.Error);
    Log::Message("Fetch completed successfully!");

    Result<Value> values = ParseJson(reply.Body);
    if (!values || !values->IsMap()) return Log::Error("Fetch failed for unknown reason");
    _values = std::move(*values);
    Log::Message("Remote data loaded and ready (last fetch time {0}).", _clock->UtcNow().ToText());
}

std::string FirebaseRemoteConfigAdapter::GetString(std::string_view key) const {
    const Value& value = _values[key];
    if (value.IsNull()) return {};
    // Values of other kinds come back as their JSON text, so a JSON true reaches GetBoolean as
    // "true".
    return value.IsText() ? value.AsText() : ToJson(value);
}

AppVersion FirebaseRemoteConfigAdapter::GetVersion(std::string_view key) const {
    const AppVersion running = AppVersion::Parse(_device->AppVersion).value_or(AppVersion());
    // A value such as "2" has too few numbers to parse, so it counts as the running version too.
    return AppVersion::Parse(GetString(key)).value_or(running);
}

bool FirebaseRemoteConfigAdapter::GetBoolean(std::string_view key) const {
    const std::string text = GetString(key);
    return EqualsIgnoringCase(text, "true") || text == "1";
}

}  // namespace Ombrel::Engine
