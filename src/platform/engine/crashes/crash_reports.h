#pragma once

#include "kit/base/files.h"
#include "kit/base/log.h"
#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

/// Stands where a crash reporter would: it writes reports into the player's folder, and sends nothing anywhere. A
/// report holds the keys, the last lines that were logged here, and what went wrong with its stack trace. It holds no
/// more than the log did, and secrets are never logged.
///
/// Any thread may use it. Of several in one process, the one that was enabled last hears of a fatal signal.
class CrashReports {
public:
    /// Of the last fatal signal, and of the last error that the game survived.
    static constexpr auto FatalFileName = "crash-report.txt";
    static constexpr auto ErrorFileName = "error-report.txt";

    CrashReports() = default;
    CrashReports(const CrashReports&) = delete;
    ~CrashReports();

    /// Nothing is written before this.
    void EnableCollection(const Path& folder);

    void SetUserId(std::string userId) { SetCustomKey("user", std::move(userId)); }
    void SetCustomKey(std::string_view key, std::string value);
    void AddLogLine(std::string_view line);
    void RecordException(std::string_view message);

    /// Of the calling thread, a line for each call.
    static std::string StackTrace();

private:
    /// The newest bytes of a text. It never allocates, so that a signal's handler can read it.
    template <std::size_t Size>
    struct Tail {
        void Append(std::string_view text);
        void WriteTo(int file) const;

        std::array<char, Size> Bytes{};
        std::size_t Appended = 0;
    };

    static void OnFatalSignal(int signal);
    /// Opens a report and writes what all reports share. Gives its descriptor, or -1.
    int BeginReport(const std::string& file) const;

    std::string _fatalFile;
    std::string _errorFile;

    std::mutex _lock;
    OrderedMap<std::string, std::string> _keys;
    Tail<1 << 10> _keyLines;
    Tail<1 << 15> _logLines;
    std::optional<LogListener> _exceptions;
};

}  // namespace Ombrel::Engine
