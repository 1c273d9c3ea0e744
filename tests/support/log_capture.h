#pragma once

#include "kit/base/log.h"

namespace Ombrel::Kit {

/// Keeps what is logged while it lives, a line for each entry.
class LogCapture {
public:
    std::string All() const { return From(LogLevel::Message); }
    /// Warnings and worse.
    std::string Problems() const { return From(LogLevel::Warning); }
    /// Errors and exceptions.
    std::string Errors() const { return From(LogLevel::Error); }

    void Clear() {
        const std::scoped_lock lock(_lock);
        _entries.clear();
    }

private:
    std::string From(LogLevel least) const {
        const std::scoped_lock lock(_lock);
        std::string lines;
        for (const auto& [level, text] : _entries)
            if (level >= least) lines += text + '\n';
        return lines;
    }

    mutable std::mutex _lock;
    std::vector<std::pair<LogLevel, std::string>> _entries;
    LogListener _listener{[this](LogLevel level, std::string_view text) {
        const std::scoped_lock lock(_lock);
        _entries.emplace_back(level, text);
    }};
};

}  // namespace Ombrel::Kit
