#include "stories/runner/log_watch.h"

namespace Ombrel::Tuppet {
namespace {

constexpr std::string_view NetworkFailures[] = {"Status: 0",   "Status: 500",  "Status: 408",
                                                "Status: 507", "Socket error", "partial file"};

bool IsAboutNetwork(LogLevel level, std::string_view line) {
    const auto isNamed = [line](std::string_view part) { return line.contains(part); };
    return level == LogLevel::Warning && std::ranges::any_of(NetworkFailures, isNamed);
}

}  // namespace

void LogWatch::Allow(std::string text) {
    const std::scoped_lock lock(_lock);
    _allowed.emplace(std::move(text), 0);
}

void LogWatch::ForgiveNetwork(bool isOn) {
    const std::scoped_lock lock(_lock);
    _forgivesNetwork = isOn;
}

std::string LogWatch::TakeFaults() {
    const std::scoped_lock lock(_lock);
    return Join(std::exchange(_faults, {}), "\n");
}

std::vector<std::string> LogWatch::Unused() const {
    const std::scoped_lock lock(_lock);
    std::vector<std::string> unused;
    for (const auto& [text, count] : _allowed)
        if (count == 0) unused.push_back(text);
    return unused;
}

void LogWatch::Hear(LogLevel level, std::string_view line) {
    if (level < LogLevel::Warning) return;
    const std::scoped_lock lock(_lock);
    // Anybody may mistype a friend code, and the socket warns of every refusal.
    bool isExpected = line.ends_with("There is no such player") || (_forgivesNetwork && IsAboutNetwork(level, line));
    for (auto& [text, count] : _allowed) {
        if (!line.contains(text)) continue;
        ++count;
        isExpected = true;
    }
    if (!isExpected)
        _faults.push_back(Format("the log has {0}: {1}", level == LogLevel::Warning ? "a warning" : "an error", line));
}

}  // namespace Ombrel::Tuppet
