/*
 * Gathers events as lines of JSON in memory and moves them to the file in batches: every second,
 * at a pause signal and on disposal. Write asks for permission and never touches the disk. Append
 * adds to the end of the file, or rewrites it with only its newest lines when it would grow too
 * large.
 */
#include "platform/engine/analytics/analytics_journal.h"

#include <fstream>

#include "core/engine/adapter_configs.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/time_signals.h"
#include "kit/base/clock.h"
#include "kit/base/records/json.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/device_info.h"
#include "platform/engine/analytics/tracking_consent.h"

namespace Ombrel::Engine {
namespace {

/// The last whole lines that fit into so many bytes.
std::string_view LastLines(std::string_view lines, std::size_t mostBytes) {
    if (lines.size() <= mostBytes) return lines;
    // The search starts one byte before the part that fits, so a line that begins exactly there is
    // kept: of aa, bb and cc, 9 bytes with their line ends, a limit of 6 searches from index 2 and
    // keeps bb and cc.
    return lines.substr(lines.find('\n', lines.size() - mostBytes - 1) + 1);
}

}  // namespace

void AnalyticsJournal::Initialize() {
    _subscriptions += _signals->On<EverySecondSignal>([this] { Flush(); });
    _subscriptions += _signals->On<OnApplicationPauseSignal>([this] { Flush(); });
}

bool AnalyticsJournal::IsAllowed() const {
    return _config->BuildParams().StatisticSendingMode != StatisticSendingMode::None && _consent->IsAllowed();
}

void AnalyticsJournal::Write(std::string_view service, std::string_view event, Value::Map params) {
    if (!IsAllowed()) return;
    Value::Map line;
    line.Reserve(5);
    line.Set("time", _clock->UtcNow().ToText());
    line.Set("service", service);
    line.Set("user", _userId);
    line.Set("event", event);
    line.Set("params", std::move(params));
    _unwritten += ToJson(std::move(line));
    _unwritten += '\n';
}

// Statistics are worth no warning: what cannot be written is dropped.
void AnalyticsJournal::Flush() {
    if (_unwritten.empty()) return;
    if (const Result<> written = Append(_device->DataFolder / FileName, std::exchange(_unwritten, {})); !written)
        Log::Message("Analytics events were lost: {0}", written.error());
}

Result<> AnalyticsJournal::Append(const Path& file, std::string_view lines) const {
    std::error_code isMissing;
    const std::uintmax_t size = std::filesystem::file_size(file, isMissing);
    // Cutting to half the limit leaves room, so that the file is not rewritten at each flush. A
    // missing file counts as empty.
    if (isMissing || size + lines.size() > _mostBytes)
        return _files->Write(file, LastLines(_files->Read(file).value_or("").append(lines), _mostBytes / 2));

    std::ofstream end(file, std::ios::app | std::ios::binary);
    // Flushed here, since an error on closing the stream would go unseen.
    if (!(end << lines << std::flush)) return Failure(file.string() + " cannot be written");
    return {};
}

}  // namespace Ombrel::Engine
