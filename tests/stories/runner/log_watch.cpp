#include "stories/runner/log_watch.h"

namespace Ombrel::Tuppet {
namespace {

// What anybody may bring about: a mistyped friend code, a login that is cancelled, and points for a fair that is over.
constexpr std::string_view PlayersDoings[] = {"There is no such player", "AddPoints failed! Error: 0",
                                              "ConnectFacebookWindow: "};

// After these the game tries again by itself. Where it has given up instead, the line is an error, and a fault.
constexpr std::string_view FailedTries[] = {
    "Status: 0",    "Status: 500",  "Status: 408",          "Status: 507",
    "Socket error", "partial file", "failed: OutOfService", "An immediate request failed"};

// Why a request on the socket came to nothing. Whoever asked may call that an error; the last names no reason.
constexpr std::string_view MissingAnswers[] = {"Not connected", "No answer in time",
                                               "Cannot recieve help from friend!!!"};

bool HasAny(std::string_view line, std::span<const std::string_view> parts) {
    return std::ranges::any_of(parts, [line](std::string_view part) { return line.contains(part); });
}

bool IsAboutNetwork(LogLevel level, std::string_view line) {
    return HasAny(line, MissingAnswers) || (level == LogLevel::Warning && HasAny(line, FailedTries));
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
    bool isExpected = HasAny(line, PlayersDoings) || (_forgivesNetwork && IsAboutNetwork(level, line));
    for (auto& [text, count] : _allowed) {
        if (!line.contains(text)) continue;
        ++count;
        isExpected = true;
    }
    if (!isExpected)
        _faults.push_back(Format("the log has {0}: {1}", level == LogLevel::Warning ? "a warning" : "an error", line));
}

}  // namespace Ombrel::Tuppet
