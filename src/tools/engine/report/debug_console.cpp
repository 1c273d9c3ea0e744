/*
 * Collects the lines of the log in memory, for readers that may be on other threads. The listener
 * passes each line to `Add`, and one mutex guards the entries in every method that touches them.
 * Entries are only appended or counted up, so an index keeps its meaning between calls.
 */
#include "tools/engine/report/debug_console.h"

namespace Ombrel::Engine {

std::string_view DebugConsole::NameOf(LogLevel level) {
    // The order must follow that of `LogLevel`, whose value is the index.
    static constexpr std::array<std::string_view, 4> Names{"Log", "Warning", "Error", "Exception"};
    return Names[std::to_underlying(level)];
}

std::vector<DebugConsole::Entry> DebugConsole::AllEntries() const {
    const std::scoped_lock lock(_lock);
    return _entries;
}

// `visit` runs under the lock, which is not recursive, so it must not call this console. A `first`
// beyond the end visits nothing.
void DebugConsole::VisitFrom(std::size_t first, FunctionRef<void(const Entry&)> visit) const {
    const std::scoped_lock lock(_lock);
    for (std::size_t index = first; index < _entries.size(); ++index) visit(_entries[index]);
}

std::size_t DebugConsole::Count() const {
    const std::scoped_lock lock(_lock);
    return _entries.size();
}

void DebugConsole::Add(LogLevel level, std::string_view text) {
    const std::scoped_lock lock(_lock);
    // Only the last entry is compared: the lines A, A, B, A become A twice, B once and A once,
    // which keeps their order.
    if (!_entries.empty() && _entries.back().Level == level && _entries.back().Message == text)
        ++_entries.back().Count;
    else
        _entries.push_back({level, std::string(text)});
}

}  // namespace Ombrel::Engine
