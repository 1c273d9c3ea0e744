#pragma once

#include <mutex>

#include "kit/base/log.h"

namespace Ombrel::Engine {

/// Remembers what the log has said since the program started, for the debug panel and its reports.
class DebugConsole {
public:
    struct Entry {
        LogLevel Level = LogLevel::Message;
        std::string Message;
        /// How often it came in a row.
        int Count = 1;
    };

    /// "Log", "Warning", "Error" or "Exception".
    static std::string_view NameOf(LogLevel level);

    std::vector<Entry> AllEntries() const;
    /// Calls `visit` for the entries from that place on, the oldest first, while the log waits.
    void VisitFrom(std::size_t first, FunctionRef<void(const Entry&)> visit) const;
    std::size_t Count() const;

private:
    void Add(LogLevel level, std::string_view text);

    mutable std::mutex _lock;
    std::vector<Entry> _entries;
    LogListener _listener{[this](LogLevel level, std::string_view text) { Add(level, text); }};
};

}  // namespace Ombrel::Engine
