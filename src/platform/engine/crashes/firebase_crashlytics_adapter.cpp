/*
 * Feeds the crash reports from the log and from the game's signals. Log lines go through OnLog by
 * their level, and signals keep the player's level and id up to date as keys. The log is heard
 * only after the build's parameters are read, since OnLog depends on them.
 */
#include "platform/engine/crashes/firebase_crashlytics_adapter.h"

#include "core/engine/main_config.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/device/device_info.h"
#include "platform/engine/crashes/crash_reports.h"

namespace Ombrel::Engine {

void FirebaseCrashlyticsAdapter::Initialize() {
    _params = _config->BuildParams();
    // Without this the reports have no file to open; keys and lines are gathered all the same.
    if (_params.IsCollectCrashlytics) _reports->EnableCollection(_device->DataFolder);

    // This also looks the reports up, which only the main thread may do.
    _reports->SetCustomKey("version", _device->AppVersion);
    _log.emplace([this](LogLevel level, std::string_view text) { OnLog(level, text); });

    _subscriptions += _signals->On<LevelUpSignal>(
        [this](const LevelUpSignal& signal) { _reports->SetCustomKey("level", std::to_string(signal.Level)); });
    _subscriptions += _signals->On<PlayerAuthUpdateSignal>([this](auto& signal) { OnUserIdSuccessUpdated(signal.Id); });
}

void FirebaseCrashlyticsAdapter::Dispose() {
    _log.reset();
    _subscriptions.Clear();
}

void FirebaseCrashlyticsAdapter::OnUserIdSuccessUpdated(int idUser) { _reports->SetUserId(std::to_string(idUser)); }

void FirebaseCrashlyticsAdapter::OnLog(LogLevel level, std::string_view text) const {
    // Recorded whatever the build's flags say. Exceptions are not handled here because
    // CrashReports listens for those itself.
    if (level == LogLevel::Error)
        _reports->RecordException(Format("Exception: {0} \n StackTrace: {1}", text, CrashReports::StackTrace()));
    if (level == LogLevel::Warning && _params.IsWarningsSendToCrashlytics)
        _reports->AddLogLine(Format("Warning: {0}", text));
    if (level == LogLevel::Message && _params.IsRegularLogSendToCrashlytics)
        _reports->AddLogLine(Format("Log: {0}", text));
}

}  // namespace Ombrel::Engine
